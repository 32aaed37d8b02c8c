#pragma once
#include "screens/lobby/UILobbyDlg.h"

class EntitySaveData;
class UIEntityDlg;
class UIEntityListSortDlg;
class UIEntitySlot;
class UIZibbetEquipDlg;
struct EntityRecord;

/// One layout of the roster's creature list. It folds away for the next one.
class UIEntityDlg_SlotList : public UIDialog {
public:
    void Widgets(Binder& bind) override;
    void OnCreate() override;
    using UIDialog::Open;
    /// Highlights that creature. Without one the first cell is tapped.
    virtual void Open(const EntityRecord* record, UIEntityDlg* dlg);
    void ResetData() override;

    void PlayFoldTween(bool isOpen);
    bool IsPlayFoldTween() const;

    // These tell of the selected cell, and return null without one.
    std::shared_ptr<EntitySaveData> getSaveData() const;
    const EntityRecord* getRecord() const;

    int getSlotIdx() const { return m_slotIdx; }
    void SetIndex(int index) { m_slotIdx = index; }

private:
    void OnClick_EntitySlot(const UIEntitySlot& cell);
    void OnClickSwap();

    Ref<UIEntityListSortDlg> listDlg;
    Ref<Button> btnSwap;
    Ref<Tween> foldTween;
    Ref<UIEntityDlg> m_dlg;
    int m_slotIdx = 0;
};

/// The roster: all species of the game, beside the detail of the chosen one.
class UIEntityDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = "UI/Lobby/UIZibbetDlg_Renew";

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Shows the first creature of the list.
    void Open() override;
    /// Highlights that creature. The detail keeps the one that it showed before.
    virtual void Open(const std::shared_ptr<EntitySaveData>& saveData);
    void ResetData() override;
    void UpdateLogic() override;
    /// On a growth page it only leads back to the info page.
    void OnClick_Close() override;

    void ShowEntityInfo(const std::shared_ptr<EntitySaveData>& saveData);
    void ShowEntityInfo(const EntityRecord* record);
    void PlaySwapSlotTween() { m_swapListCommand.Execute(); }

private:
    class Command_PlaySlotListTween;
    class Command_SwapSlotList;

    void OpenFirstSlotList(const EntityRecord* record);
    void OpenSlotList(int openIdx, const EntityRecord* record);
    void HideSlotList(bool isHide);
    void SwapSlotList();
    void OnInvenChanged();

    Ref<UIZibbetEquipDlg> entityInfo;
    std::vector<Ref<UIEntityDlg_SlotList>> slotList;
    Ref<SceneObject> leftUI;  ///< shown with the first panel only
    Ref<UIEntityDlg_SlotList> m_curSlotList;
    FlowCommand m_swapListCommand;
};
