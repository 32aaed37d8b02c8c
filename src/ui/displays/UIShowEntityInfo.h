#pragma once
#include <memory>

#include "ui/base/UIBase.h"

class EntitySaveData;
class UIImgSelect;
class UIShowExp;
struct EntityRecord;

/// Who a creature is: its name, form, grade, level, attribute, family, role and combat power. A template may
/// leave out any widget.
class UIShowEntityInfo : public UIBase {
public:
    void Widgets(Binder& bind) override;

    using UIBase::Open;
    virtual void Open(const std::shared_ptr<EntitySaveData>& creature);
    /// A species has no grade, experience or combat power.
    virtual void Open(const EntityRecord* record, int level);
    void OpenSample() override;

    Ref<Text> textGradeName, textName, textTotalAtk, textAttri, textPosition, textType, textlv, textEvolution;
    Ref<Image> imgAttri, imgPosition, imgType;
    Ref<UIShowExp> showExp;
    Ref<SceneObject> imgBack;  ///< shown for an owned creature only
    Ref<UIImgSelect> grade;

private:
    void ShowSpecies(const EntityRecord& record, int level);
};
