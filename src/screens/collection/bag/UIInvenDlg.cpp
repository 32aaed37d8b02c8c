/*
 * Shows the inventory by tabs, and lets the player sort, inspect, sell, salvage and equip from it.
 * ResetSlotList filters and sorts the saved items into m_itemList, and the scrolling list then
 * asks ChangeValueItem to fill a slot for an index of it. A tap either moves m_select or, in
 * salvage mode, ticks an item in m_decomposList, and ResetButtons derives the buttons and the text
 * from those. Requests go out after a question where one is needed, and a change of the inventory
 * comes back through OnInvenChanged, which rebuilds the list.
 */
#include "screens/collection/bag/UIInvenDlg.h"

#include <map>

#include "base/Stat.h"
#include "net/requests/ItemRequests.h"
#include "net/requests/TamerRequests.h"
#include "screens/collection/bag/UIGetDlg.h"
#include "screens/collection/bag/UISellDlg.h"
#include "screens/collection/equipment/Equipment.h"
#include "screens/collection/equipment/UIEquipItemInfoDlg.h"
#include "screens/collection/tamer/UIEquipTamerInfoDlg.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextSalvage = 298;
constexpr int32_t kTextSalvageIsFinal = 1213;
constexpr int32_t kTextAskSalvage = 1248;
constexpr int32_t kTextTooManyTicks = 1260;
constexpr int32_t kTextAskReplace = 1382;
constexpr int32_t kTextAskMeetTamer = 1383;
constexpr int32_t kTextAskTakeOff = 1384;
constexpr int32_t kTextChooseItem = 41100;
constexpr int32_t kTextTicked = 41101;
constexpr int32_t kTextsEmptyTab[] = {1262, 1263, 1264, 1376};          // by eTAB_TYPE
// The order must follow eSORT_TYPE, whose value is the index. The types set and none have no entry
// here and must be handled before the lookup.
constexpr eSTAT kSortStats[] = {eSTAT::atk, eSTAT::def, eSTAT::maxHp};  // by eSORT_TYPE
constexpr Vec2 kSpacing{5, 5};

const Registered<UIInvenDlg> registered;

/// Sorts by the keys that `keyOf` gives, the highest first. It works each key out once.
template <class KeyOf>
void SortDescending(SaveList<ItemSaveData>& items, KeyOf keyOf) {
    using Entry = std::pair<std::invoke_result_t<KeyOf, ItemSaveData&>, std::shared_ptr<ItemSaveData>>;
    std::vector<Entry> entries;
    for (const auto& item : items) entries.emplace_back(keyOf(*item), item);
    // Only the keys are compared, and items with equal keys keep the order they came in.
    std::ranges::stable_sort(entries, std::greater(), &Entry::first);
    for (size_t i = 0; i < items.size(); ++i) items[i] = std::move(entries[i].second);
}

/// Inside a start grade the pieces of a set stand together, and the set with the highest id comes first.
void SortBySet(SaveList<ItemSaveData>& items) {
    // Keyed by start grade and set. An unseen pair starts at 0, so the lambda below serves for
    // both writing and reading.
    std::map<std::pair<int32_t, int32_t>, int32_t> highestIds;
    const auto highestId = [&](const ItemRecord& record) -> int32_t& {
        return highestIds[{record.startGrade, record.setInfo}];
    };
    // The first pass must be complete before the sort, as each piece needs the highest id of its
    // whole group.
    for (const auto& item : items)
        highestId(*item->getRecord()) = std::max(highestId(*item->getRecord()), item->tableIdx);
    SortDescending(items, [&](const ItemSaveData& item) {
        const ItemRecord& record = *item.getRecord();
        // The socket is negated so that low sockets come first in a descending sort. If one set
        // has the ids 101 and 105 and another of the same grade has 103, both pieces of the first
        // carry 105 and stand before 103.
        return std::array{record.startGrade, highestId(record), -record.socket, record.index};
    });
}

bool IsWornByAnyone(const ItemSaveData& item) {
    return SaveData_Entity::Instance()->IsEquipItem(item.slot) ||
           SaveData_Tamer::Instance()->IsEquipItem(item.slot);
}

/// Returns the tamer that the item is made for, or null if the player does not own that one.
std::shared_ptr<TamerSaveData> TamerFor(const ItemSaveData& item) {
    return SaveData_Tamer::Instance()->GetTamerData(item.getRecord()->tamerIdx);
}
}  // namespace

bool UIInvenDlg::IsEnableTabType(eTAB_TYPE tab, const ItemRecord& record) {
    const eITEM_TYPE type = record.itemType;
    switch (tab) {
        case eTAB_TYPE::equip:
            return type == eITEM_TYPE::equip;
        case eTAB_TYPE::piece:
            return type == eITEM_TYPE::piece;
        case eTAB_TYPE::material:
            // Name tickets and gift boxes have no tab of their own and are listed among the
            // materials.
            return type == eITEM_TYPE::material || type == eITEM_TYPE::namecard ||
                   type == eITEM_TYPE::packagebox;
        case eTAB_TYPE::tamerequip:
            return type == eITEM_TYPE::tamerEquip;
    }
    // A tab without a case above takes every item.
    return true;
}

void UIInvenDlg::SortList(SaveList<ItemSaveData>& items, eSORT_TYPE sort) {
    if (sort == eSORT_TYPE::set) return SortBySet(items);
    SortDescending(items, [sort](const ItemSaveData& item) {
        // The two zeros give this tuple the same type as the one below, which a lambda with two
        // returns needs. The table id alone then decides, the highest first.
        if (sort == eSORT_TYPE::none) return std::tuple(0.f, 0, item.tableIdx);
        const float stat = item.GetStat(kSortStats[static_cast<int>(sort)]);
        // Of two pieces with equal attack, the one with the higher socket comes first, and after
        // that the one with the higher table id.
        return std::tuple(stat, item.getRecord()->socket, item.tableIdx);
    });
}

void UIInvenDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("textEmpty", textEmpty)("empty", empty)("textCnt", textCnt)("textChoice", textChoice);
    bind("tabGroup", tabGroup)("sortTabGroup", sortTabGroup)("sortTab", sortTab);
    bind("scrollRt", scrollRt)("attachSlot", attachSlot)("imgDecomposition", imgDecomposition);
    bind("btnDecomposition", btnDecomposition)("btnDecompositionComplete", btnDecompositionComplete);
    bind("btnSell", btnSell)("btnInfo", btnInfo);
    bind("btnTamerEquip", btnTamerEquip)("btnTamerEquipClear", btnTamerEquipClear);
    bind.Handler("OnClick_cancel", [this] { OnClick_cancel(); });
}

void UIInvenDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    Watch<SaveData_Inven>([this] { OnInvenChanged(); });
    tabGroup->clickTab = [this](UITabBtn*) { OnClickTab(); };
    sortTabGroup->clickTab = [this](UITabBtn*) { OnClickSortTab(); };
    // The second callback fills a slot for an index. Slots are reused while scrolling, so what
    // must outlast that is kept in the dialog and not in the slot.
    m_slotList = {nullptr,
                  attachSlot,
                  "UI/Slot/UIItemSlot_Inven",
                  [this](UIItemSlot* slot) { OnClickSlot(slot); },
                  scrollRt,
                  [this](int index, UIItemSlot* slot) { ChangeValueItem(index, slot); },
                  kSpacing};
    SetBtn(btnDecomposition, [this] { SetDecomposition(true); });
    SetBtn(btnDecompositionComplete, [this] { OnClick_DecompositionComplete(); });
    SetBtn(btnSell, [this] { OnClick_Sell(); });
    SetBtn(btnInfo, [this] { OnClick_Info(); });
    SetBtn(btnTamerEquip, [this] { OnClick_TamerEquip(); });
    SetBtn(btnTamerEquipClear, [this] { OnClick_TamerEquipClear(); });
}

void UIInvenDlg::Open(int tabIdx) {
    UILobbyDlg::Open();
    tabGroup->SetSelect(tabIdx, false);
    // Called by hand to do the full work of a change of tab, including the reset of the sort order
    // and the new marks.
    OnClickTab();
}

void UIInvenDlg::UpdateLogic() {
    m_slotList.UpdateLogic();
}

UIInvenDlg::eTAB_TYPE UIInvenDlg::getCurType() const {
    return static_cast<eTAB_TYPE>(tabGroup->getSelect());
}

std::shared_ptr<Command> UIInvenDlg::ReopenCommand() {
    // Only the tab is remembered. Selection, ticks and sort order are not part of the way back.
    return Reopen<UIInvenDlg>(tabGroup->getSelect());
}

void UIInvenDlg::SetDecomposition(bool on) {
    // The mode is set before the list is rebuilt, as ResetSlotList leaves out worn items by it.
    // Selection and ticks are dropped in both directions, so neither mode inherits a choice from
    // the other.
    m_isDecomposition = on;
    m_select = nullptr;
    m_decomposList.clear();
    ResetSlotList();
}

void UIInvenDlg::ResetSlotList() {
    const SaveData_Inven* inven = SaveData_Inven::Instance();
    const eTAB_TYPE tab = getCurType();
    m_itemList.clear();
    for (const auto& item : inven->dataList) {
        // Only items with a record get into m_itemList. The sorting, ChangeValueItem and the
        // handlers of the selected item read the record without a check and rely on this.
        if (item->isEmpty() || !item->getRecord() || !IsEnableTabType(tab, *item->getRecord())) continue;
        // Something that a creature or tamer wears cannot be ticked for salvage, because it is not
        // even listed.
        if (m_isDecomposition && IsWornByAnyone(*item)) continue;
        m_itemList.push_back(item);
    }
    SortList(m_itemList, m_sort);
    // Compares pointers, not ids, so an item counts as listed only while the inventory holds the
    // same object.
    const auto isListed = [this](const auto& item) { return std::ranges::count(m_itemList, item) > 0; };
    if (!isListed(m_select)) m_select = nullptr;
    // Ticks of items that are still listed survive a rebuild, so a change of the inventory does
    // not cost the player the rest of the choice.
    std::erase_if(m_decomposList, std::not_fn(isListed));

    m_slotList.CloseSlotList();
    if (!m_itemList.empty()) m_slotList.init(static_cast<int>(m_itemList.size()));
    SetImgActive(empty, m_itemList.empty());
    const auto index = static_cast<size_t>(tab);
    SetText(textEmpty, index < std::size(kTextsEmptyTab) ? GetText(kTextsEmptyTab[index]) : "");
    // The count comes from the inventory and not from m_itemList, so it does not follow the filter
    // of the tab.
    SetText(textCnt, Format("{0}/{1}", inven->GetInvenCount(), Define::invenMaxCnt()));
    ResetButtons();
}

void UIInvenDlg::ChangeValueItem(int index, UIItemSlot* slot) {
    // The slot still holds the item it showed before, whose new mark ends when the slot is filled
    // again.
    if (const auto& scrolledAway = slot->getSaveData()) m_markedNew.erase(scrolledAway->slot);
    if (index >= std::ssize(m_itemList)) return slot->Close();
    const std::shared_ptr<ItemSaveData>& item = m_itemList[index];
    slot->Open(item);
    slot->SetSelect(item == m_select);

    // At first sight the item stops being new for the inventory, and m_markedNew takes over, so
    // that the mark stays while the player looks at it.
    if (SaveData_Inven* inven = SaveData_Inven::Instance(); inven->CheckNewItem(item->slot)) {
        inven->RemoveNewItem(item->slot);
        m_markedNew.insert(item->slot);
    }
    slot->SetNew(!m_isDecomposition && m_markedNew.contains(item->slot));
    if (item->getRecord()->itemType == eITEM_TYPE::equip)
        slot->SetEquip(SaveData_Entity::Instance()->IsEquipItem(item->slot));
    else if (item->getRecord()->itemType == eITEM_TYPE::tamerEquip)
        slot->SetEquip(SaveData_Tamer::Instance()->IsEquipItem(item->slot));
    slot->ShowCheck(m_isDecomposition);
    // The tick is read from the list, since a reused slot may still show that of another item.
    slot->SetCheck(std::ranges::count(m_decomposList, item) > 0);
}

void UIInvenDlg::Select(std::shared_ptr<ItemSaveData> item) {
    m_select = std::move(item);
    // Only the active slots need an update here. Others get their mark from ChangeValueItem when
    // they scroll in.
    for (UIItemSlot* slot : m_slotList.getActiveSlotList()) slot->SetSelect(slot->getSaveData() == m_select);
    ResetButtons();
}

void UIInvenDlg::ResetButtons() {
    const bool isEquipTab = getCurType() == eTAB_TYPE::equip;
    SetImgActive(sortTab, isEquipTab);
    SetImgActive(btnDecomposition, isEquipTab && !m_isDecomposition);
    SetImgActive(btnDecompositionComplete, m_isDecomposition);
    SetImgActive(imgDecomposition, m_isDecomposition);

    // In salvage mode nothing is selected, so the buttons for a single item are hidden along with
    // it.
    const ItemRecord* record = m_select ? m_select->getRecord() : nullptr;
    const bool isForTamer = record && record->itemType == eITEM_TYPE::tamerEquip;
    // For a tamer the player does not own this is null. The item then counts as not worn, and the
    // equip button stays, as its handler offers the way to the tamer.
    const auto tamer = isForTamer ? TamerFor(*m_select) : nullptr;
    const bool isWorn = tamer && tamer->IsEquipItem(m_select->slot);
    SetImgActive(btnInfo, record != nullptr);
    SetImgActive(btnSell, record && record->sellCost > 0);
    // An item that has a price but is worn shows the button greyed out, while one without a price
    // shows no button.
    SetBtnEnable(btnSell, record && !IsWornByAnyone(*m_select));
    SetImgActive(btnTamerEquip, isForTamer && !isWorn);
    SetImgActive(btnTamerEquipClear, isWorn);

    if (m_isDecomposition)
        SetText(textChoice, Format(GetText(kTextTicked), m_decomposList.size(), Define::maxDecompo));
    else if (record)
        SetText(textChoice, AssetDefine::GetName(*m_select));
    else
        textChoice->SetText(m_itemList.empty() ? "" : GetText(kTextChooseItem));
}

/// The player keeps their place in the list.
void UIInvenDlg::OnInvenChanged() {
    // Both values are read before the rebuild, which may move the content. A list at its top is
    // left there, so that newly added items in front come into view.
    const bool isScrolled = scrollRt->Content()->AnchoredPosition().y > 1;
    const float position = scrollRt->VerticalPosition();
    ResetSlotList();
    // The position is a fraction of the scrollable height, so after a change in length it leads to
    // about the same place and not to the exact row.
    if (isScrolled) scrollRt->SetVerticalPosition(Clamp01(position));
}

void UIInvenDlg::OnClickTab() {
    if (getCurType() == eTAB_TYPE::equip) {
        // The sort buttons are set along with m_sort, because OnClickSortTab compares the pressed
        // button with it.
        m_sort = eSORT_TYPE::atk;
        sortTabGroup->SetSelect(static_cast<int>(m_sort), false);
    }
    m_markedNew.clear();
    ResetData();
}

void UIInvenDlg::OnClickSortTab() {
    const auto pressed = static_cast<eSORT_TYPE>(sortTabGroup->getSelect());
    // A second press on the same button turns sorting off: attack, then attack again gives none,
    // and a third press gives attack. A press on defence while attack is active just switches
    // over.
    m_sort = pressed == m_sort ? eSORT_TYPE::none : pressed;
    // The press has already lit the button, so it must be put out again.
    if (m_sort == eSORT_TYPE::none) sortTabGroup->ClearSelect();
    ResetSlotList();
}

void UIInvenDlg::OnClickSlot(UIItemSlot* slot) {
    // Outside salvage mode the first tap selects an item, and another tap on it opens its details.
    if (m_isDecomposition)
        ToggleCheck(*slot);
    else if (slot->getSaveData() == m_select)
        OnClick_Info();
    else
        Select(slot->getSaveData());
}

void UIInvenDlg::ToggleCheck(UIItemSlot& slot) {
    if (slot.isCheck()) {
        std::erase(m_decomposList, slot.getSaveData());
    } else if (std::ssize(m_decomposList) < Define::maxDecompo) {
        m_decomposList.push_back(slot.getSaveData());
    } else {
        // At the limit the tap changes neither the list nor the slot. Removing a tick is possible
        // at any count.
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextTooManyTicks));
        return;
    }
    slot.SetCheck(!slot.isCheck());
    ResetButtons();
}

void UIInvenDlg::OnClick_Info() {
    if (!m_select) return;
    UILobbyScene* lobby = UILobbyScene::Instance();
    const eITEM_TYPE type = m_select->getRecord()->itemType;
    // Other kinds go to UIGetDlg as a saved item and not as a record, since only then does it
    // offer to use name tickets and gift boxes.
    if (type == eITEM_TYPE::equip)
        lobby->OpenDlg<UIEquipItemInfoDlg>(nullptr, m_select);
    else if (type == eITEM_TYPE::tamerEquip)
        lobby->OpenDlg<UIEquipTamerInfoDlg>(m_select);
    else
        lobby->OpenDlg<UIGetDlg>(m_select);
}

void UIInvenDlg::OnClick_Sell() {
    if (!m_select) return;
    UIPopup::Instance()->OpenDlg<UISellDlg>(m_select);
}

void UIInvenDlg::OnClick_cancel() {
    // Leaves salvage mode first. Outside it, cancelling clears the selection.
    m_isDecomposition ? SetDecomposition(false) : Select(nullptr);
}

void UIInvenDlg::OnClick_DecompositionComplete() {
    // Finishing without a tick just ends the mode, with no question and no request.
    if (m_decomposList.empty()) return SetDecomposition(false);
    UIPopup::Instance()->OpenRewardListDlg(RewardData::ConvertData(m_decomposList), GetText(kTextSalvage),
                                           Guard([this] { OnDecomposition(); }), UIPopup::Action(),
                                           GetText(kTextAskSalvage), GetText(kTextSalvageIsFinal));
}

void UIInvenDlg::OnDecomposition() {
    // The inventory may change while the question is open, and ResetSlotList then removes the
    // ticks of items that are gone, so the list can be empty by now.
    if (!m_decomposList.empty()) Send(PacketData_ItemDecomposition{Equipment::Serials(m_decomposList)});
}

void UIInvenDlg::OnClick_TamerEquip() {
    if (!m_select) return;
    UIPopup* popup = UIPopup::Instance();
    // There are three cases: without the tamer the player is offered the way to its screen, an
    // occupied socket asks before it is replaced, and a free one is filled at once.
    const auto tamer = TamerFor(*m_select);
    if (!tamer)
        popup->OpenMsg_OkCancel(GetText(kTextAskMeetTamer), Guard([this] { LeaveFor(DlgPath::kTamer); }));
    else if (tamer->IsEquipItem_Socket(m_select->getRecord()->socket))
        popup->OpenMsg_OkCancel(GetText(kTextAskReplace), Guard([this] { SendPacket_TamerItemEquip(true); }));
    else
        SendPacket_TamerItemEquip(true);
}

void UIInvenDlg::OnClick_TamerEquipClear() {
    if (!m_select || !TamerFor(*m_select)) return;
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextAskTakeOff),
                                          Guard([this] { SendPacket_TamerItemEquip(false); }));
}

void UIInvenDlg::SendPacket_TamerItemEquip(bool isEquip) {
    // This can run from a pop-up's answer, and the selection may have been dropped since the
    // question was asked.
    if (!m_select) return;
    const ItemRecord* record = m_select->getRecord();
    // Taking off sends 0 in place of the item's serial, so the tamer and the socket alone say what
    // is to be cleared.
    Send(PacketData_TamerItemEquip{record->tamerIdx, isEquip ? m_select->slot : 0, record->socket},
         &UIInvenDlg::OnResult_TamerEquip);
}

void UIInvenDlg::OnResult_TamerEquip(eRESULT result) {
    // After a refusal the view stays as it is, since nothing was put on or taken off.
    if (result == eRESULT::succ) ResetData();
}
