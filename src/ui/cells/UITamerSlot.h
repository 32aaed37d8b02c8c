#pragma once
#include "ui/lists/UISlot.h"

struct TamerRecord;

/// A tamer's picture and name in a list of tamers.
class UITamerSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    using UISlot::Open;
    /// Clears the in-use mark and the look of a tamer that is not owned.
    virtual void Open(const TamerRecord* record);
    void OpenSample() override;

    void SetUse(bool isUse) { SetImgActive(imgUse, isUse); }
    bool isUse() const { return imgUse && imgUse->IsActive(); }
    /// Shows a tamer that the player does not own.
    void SetUnLock();
    const TamerRecord* getRecord() const { return m_tamerRecord; }

    Ref<SceneObject> imgUse;
    Ref<Text> textName;

private:
    const TamerRecord* m_tamerRecord = nullptr;
};
