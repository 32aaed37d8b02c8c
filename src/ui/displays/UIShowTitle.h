#pragma once
#include <memory>

#include "ui/cells/UITitleSlot.h"
#include "ui/lists/UISlotList.h"

class Effect;

/// The options of a piece of equipment, a cell for each.
class UIShowTitle : public UIBase {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;

    using UIBase::Open;
    virtual void Open(const std::shared_ptr<ItemSaveData>& item);
    /// Shows the options that a new roll proposes.
    virtual void Open(const std::vector<ItemTitleData>& options);
    void OpenSample() override;

    /// Plays one of "changeEffect0", "changeEffect1", ... on each option that is not locked.
    void PlayChangeEffect();

    std::string slotPath = "UI/Slot/UITitleSlot";
    Ref<SceneObject> attachSlot;
    std::vector<Ref<Effect>> changeEffectList;

private:
    void CloseEffects();

    UISlotList<UITitleSlot> m_slotList;
};
