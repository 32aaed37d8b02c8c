#pragma once
#include "ui/base/UIDialog.h"
#include "ui/cells/UIEntitySlot.h"
#include "ui/lists/UIListContentBase.h"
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

/// The creature book as a pop-up of its own.
class UIZibbetBookDlg : public UIDialog {
public:
    static constexpr const char* kPath = "UI/Dlg/UIZibbetBookDlg";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override;
    void ResetData() override { m_rows.Fill(); }

private:
    Ref<SceneObject> attach;
    SpeciesRows m_rows;
};

/// The creature book as a page of UIBookDlg.
class UIEntityListContent : public UIListContentBase {
public:
    void OnCreate() override { m_rows.Init(attach); }
    void Open() override;
    void Close() override;
    void ResetData() override;

private:
    SpeciesRows m_rows;
};
