#pragma once
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UISlotList.h"

struct EntityGroupData;

/// A species with all its forms. Those that the player has not reached are locked.
class UIZibbetBookSlot : public UISlot {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UISlot::Open;
    virtual void Open(const EntityGroupData* group);
    void OpenSample() override;
    void ResetData() override;

    const EntityGroupData* getEntityGroup() const { return m_entityGroup; }

private:
    Ref<SceneObject> attach;
    UISlotList<UIEntitySlot> m_slotList;
    const EntityGroupData* m_entityGroup = nullptr;
};

/// The rows of the creature book. A tap on one opens the forms of its species.
class SpeciesRows {
public:
    void Init(SceneObject* attach);
    void Fill();
    void Close() { m_slotList.CloseSlotList(); }

private:
    void OnClick_Slot(const UIZibbetBookSlot& row);

    UISlotList<UIZibbetBookSlot> m_slotList;
    Ref<UIDialog> m_curEntityDlg;
};
