#pragma once
#include <set>

#include "base/SaveList.h"
#include "screens/lobby/UILobbyDlg.h"
#include "ui/cells/UIItemSlot.h"
#include "ui/lists/RecycleScrollList.h"

/// The inventory. The player looks items up, sells them, dresses tamers and takes equipment apart.
class UIInvenDlg : public UILobbyDlg {
public:
    static constexpr const char* kPath = DlgPath::kInven;
    enum class eTAB_TYPE { equip, piece, material, tamerequip };
    enum class eSORT_TYPE { none = -1, atk, def, hp, set };

    static bool IsEnableTabType(eTAB_TYPE tab, const ItemRecord& record);
    /// Every item must have a record. What the sort leaves equal is ordered by id, the highest first.
    static void SortList(SaveList<ItemSaveData>& items, eSORT_TYPE sort);

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void Open() override { Open(0); }
    virtual void Open(int tabIdx);
    void UpdateLogic() override;
    /// Also ends the decomposition mode.
    void ResetData() override { SetDecomposition(false); }

    eTAB_TYPE getCurType() const;

private:
    std::shared_ptr<Command> ReopenCommand() override;
    void SetDecomposition(bool on);
    void ResetSlotList();
    void ChangeValueItem(int index, UIItemSlot* slot);
    void Select(std::shared_ptr<ItemSaveData> item);
    void ResetButtons();

    void OnInvenChanged();
    void OnClickTab();
    void OnClickSortTab();
    void OnClickSlot(UIItemSlot* slot);
    void ToggleCheck(UIItemSlot& slot);
    void OnClick_Info();
    void OnClick_Sell();
    void OnClick_cancel();
    void OnClick_DecompositionComplete();
    void OnDecomposition();
    void OnClick_TamerEquip();
    void OnClick_TamerEquipClear();
    void SendPacket_TamerItemEquip(bool isEquip);
    void OnResult_TamerEquip(eRESULT result);

    Ref<Text> textEmpty, textCnt, textChoice;
    Ref<SceneObject> attachSlot, empty, sortTab, imgDecomposition;
    Ref<UITabGroup> tabGroup, sortTabGroup;
    Ref<ScrollView> scrollRt;
    Ref<Button> btnDecomposition, btnDecompositionComplete, btnSell, btnInfo, btnTamerEquip,
        btnTamerEquipClear;

    RecycleScrollList<UIItemSlot> m_slotList;
    SaveList<ItemSaveData> m_itemList;
    std::shared_ptr<ItemSaveData> m_select;  ///< an item, not a cell: cells change their items when scrolled
    eSORT_TYPE m_sort = eSORT_TYPE::none;
    bool m_isDecomposition = false;
    SaveList<ItemSaveData> m_decomposList;  ///< in the order of ticking
    /// These items have been seen, but keep their "new" mark until they are scrolled out of view.
    std::set<int64_t> m_markedNew;
};
