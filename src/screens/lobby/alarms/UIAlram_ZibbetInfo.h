#pragma once
#include <memory>

#include "ui/base/UIBase.h"

class EntitySaveData;

/// The red dots "imgAlarm", "imgAlarm0", ... that tell of a way in which one creature can grow now.
class UIAlram_ZibbetInfo : public UIBase {
public:
    enum class eALRAM_TYPE { skillUp, evole, gradeUp };

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIBase::Open;
    virtual void Open(std::shared_ptr<EntitySaveData> creature);
    void ResetData() override { SetImgActive(Alram, IsShowAlram()); }
    bool IsShowAlram() const;

    std::vector<Ref<SceneObject>> Alram;
    eALRAM_TYPE AlramType = eALRAM_TYPE::skillUp;
    std::shared_ptr<EntitySaveData> entitySaveData;
};
