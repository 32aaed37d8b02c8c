/*
 * Shows the player's time boxes in a fixed number of slots, with one button that acts on the
 * selected slot. Each slot derives its state from its box and from whether any box has been
 * started, and the button's look and action follow that state. UpdateLogic keeps the countdowns
 * and the button current. Starting a box sends a request at once, while opening one goes through
 * UITimeBoxSendDlg, and both end in ResetDlg. The boxes come from the shop save data, which Open
 * requests if it has not been received.
 */
#include "screens/shop/boxes/UIContent_TimeBox.h"

#include "core/TimeUtil.h"
#include "core/Util.h"
#include "core/effects/Effect.h"
#include "net/requests/ShopRequests.h"
#include "protocol/common_generated.h"
#include "screens/shop/boxes/UITimeBoxSendDlg.h"
#include "state/account/SaveData_Wealth.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Shop.h"
#include "tables/base/Etc.h"
#include "tables/item/ItemTable.h"
#include "tables/item/RewardGroupTable.h"
#include "ui/CostColor.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextAskStart = 615;
constexpr int32_t kTextAskOpenNow = 616;
// These are indices into openBtnSelect, so their order must match its images.
enum { kButtonStart, kButtonOpenNow, kButtonOpen };

const Registered<UITimeBoxSlot> registeredSlot;
const Registered<UIContent_TimeBox> registered;

using eSTATE = UITimeBoxSlot::eSTATE;

eSTATE StateOf(const TimeboxInfo& box) {
    // A started box can be opened once no time is left, and counts down until then. One that was
    // not started is locked while another is started, and free otherwise.
    if (box.isStartTime) return box.endTimeLeft() <= 0 ? eSTATE::openbox : eSTATE::timebox;
    return SaveData_Shop::Instance()->IsHaveStart_TimeBox() ? eSTATE::lockbox : eSTATE::freebox;
}

std::string OpenTimeOf(const TimeboxInfo& box) {
    const std::string time = TimeUtil::GetTimeDest_Text(static_cast<float>(box.getOpenNeedTime()));
    return time.starts_with(' ') ? time.substr(1) : time;  // a time below an hour begins with a space
}

/// Returns false, and tells the player, if the bag has no room for what the box holds.
bool CheckInven(const TimeboxInfo& box) {
    const RewardGroupRecord* group = box.GetRewardGroup();
    if (!group) Log::Error("No RewardGroupRecord. Item idx:" + std::to_string(box.itemIdx));
    // A box without a reward group counts as not fitting, so it is not opened.
    return group && SaveData_Inven::Instance()->CheckBuyInven(group->index);
}
}  // namespace

// UITimeBoxSlot

void UITimeBoxSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textName", textName)("select", select)("attach", attach)("iconDisable", iconDisable);
    bind("textRemainTime", textRemainTime)("textRemainCost", textRemainCost);
    bind("textCost", textCost)("imgCost", imgCost)("textTime", textTime);
}

void UITimeBoxSlot::Open() {
    Open(nullptr);
}

void UITimeBoxSlot::Open(const std::shared_ptr<TimeboxInfo>& info) {
    UISlot::Open();
    m_timeBoxInfo = info;
    // An empty slot keeps this state, because ResetData returns early without a box. ResetBtn
    // relies on that: any other state means that the slot has a box.
    m_state = eSTATE::none;
    SetShow(info != nullptr);
    SetImgActive(iconDisable, !info);
    ResetData();
}

void UITimeBoxSlot::OpenSample() {
    const ItemRecord* item = TableMgr::Instance()->itemTable->Find(
        [](const auto& row) { return row.itemType == eITEM_TYPE::timeBox; });
    // TimeboxInfo is built from a server message, so the sample writes a small one with the item's
    // index and reads it back.
    flatbuffers::FlatBufferBuilder won;
    won.Finish(nsProtocol_HTTP::CreateSNnValue(won, 1, item->index));
    Open(std::make_shared<TimeboxInfo>(
        *flatbuffers::GetRoot<nsProtocol_HTTP::SNnValue>(won.GetBufferPointer())));
}

void UITimeBoxSlot::UpdateLogic() {
    // Only a running countdown changes by itself. The step between locked and free depends on the
    // other boxes and is taken in ResetData.
    if (m_state != eSTATE::timebox) return;
    ResetData_timebox();
    SetState(StateOf(*m_timeBoxInfo));
}

void UITimeBoxSlot::ResetData() {
    const ItemRecord* item = m_timeBoxInfo ? m_timeBoxInfo->getItemRecord() : nullptr;
    if (!item) return;
    SetText(textName, item->getName());
    SetIcon(imgCost, AssetDefine::GetIconPath(eASSET_KIND::cash, 0));
    SetText(textTime, OpenTimeOf(*m_timeBoxInfo));
    ResetData_timebox();
    // The slot owns one model at a time, so the old one is destroyed before its member is
    // overwritten.
    if (m_effect) m_effect->Object()->Destroy();
    m_effect = CreateBoxModel(*item, attach);
    // Clearing the state makes SetState go through even if the box's state is the same as before.
    // Otherwise the new model would not start its animation.
    m_state = eSTATE::none;
    SetState(StateOf(*m_timeBoxInfo));
}

void UITimeBoxSlot::SetState(eSTATE state) {
    // Stores the new state and compares it with the old one in a single step, so that an unchanged
    // state does not restart the animation each time UpdateLogic runs.
    if (state == std::exchange(m_state, state)) return;
    if (m_effect) m_effect->Play(state == eSTATE::openbox ? "ready" : "idle", true, m_boxSpineSize);
    // The images of select begin with the one for freebox, so that state maps to index 0.
    select->SetIndex(static_cast<int>(state) - static_cast<int>(eSTATE::freebox));
}

void UITimeBoxSlot::ResetData_timebox() {
    const int32_t diamonds = m_timeBoxInfo->GetOpenNeedCash();
    SetText(textRemainTime, TimeUtil::GetTimeDest(m_timeBoxInfo->endTimeLeft()));
    SetText(textCost, Util::GetGoldText(diamonds));
    SetText(textRemainCost, std::to_string(diamonds));
}

// UIContent_TimeBox

void UIContent_TimeBox::Widgets(Binder& bind) {
    UIContentShop::Widgets(bind);
    bind("attachSlot", attachSlot)("btnOpen", btnOpen)("openBtnSelect", openBtnSelect);
    bind("imgCost", imgCost)("textCost", textCost);
}

void UIContent_TimeBox::OnCreate() {
    m_slotList = {nullptr, attachSlot, "UI/Slot/UITimeBoxSlot",
                  [this](UITimeBoxSlot* slot) { OnClickSlot(slot); }};
    SetBtn(btnOpen, [this] { OnClick_Open(); });
    SetIcon(imgCost, AssetDefine::GetIconPath(eASSET_KIND::cash, 0));
}

void UIContent_TimeBox::Open(UIItemShopDlg* dialog) {
    UIContentShop::Open(dialog);
    // Removes what an earlier visit left, so that no old boxes show while the list is being
    // requested.
    m_slotList.ClearSlotList();
    ResetBtn();
    ResetData();
    // With the list at hand, the ResetData above has filled the slots already. Otherwise it
    // returned early, and the reply calls it again.
    if (SaveData_Shop::Instance()->isReceiveTimeBox) return;
    Send(PacketData{ePACKET_TYPE::timebox_info}, [this](eRESULT result) {
        if (result == eRESULT::succ) ResetData();
    });
}

void UIContent_TimeBox::UpdateLogic() {
    m_slotList.UpdateLogic();
    ResetBtn();
}

void UIContent_TimeBox::ResetData() {
    UIContentShop::ResetData();
    if (!SaveData_Shop::Instance()->isReceiveTimeBox) return;
    const SaveList<TimeboxInfo>& boxes = SaveData_Shop::Instance()->timeBoxInfoList;
    m_slotList.FillCount(EtcInt(kEtcTimeBoxSlots), [&](UITimeBoxSlot& slot, size_t i) {
        // Slots past the end of the list are opened empty: with 4 slots and 2 boxes, the last two.
        slot.Open(i < boxes.size() ? boxes[i] : nullptr);
    });
    UITimeBoxSlot* selected = m_slotList.getSelect();
    // Keeps the player's selection, and takes the first slot if there is none. With no boxes
    // nothing is selected and the button stays hidden.
    m_slotList.SetSelect(selected || boxes.empty() ? selected : m_slotList.GetSlot(0));
    ResetBtn();
}

void UIContent_TimeBox::ResetBtn() {
    const UITimeBoxSlot* slot = m_slotList.getSelect();
    const eSTATE state = slot ? slot->getState() : eSTATE::none;
    SetImgActive(btnOpen, state != eSTATE::none);
    if (state == eSTATE::none) return;
    // A locked box and one that is counting down share the same button, since either can be opened
    // early for diamonds.
    openBtnSelect->SetIndex(state == eSTATE::freebox   ? kButtonStart
                            : state == eSTATE::openbox ? kButtonOpen
                                                       : kButtonOpenNow);
    const int32_t diamonds = slot->getTimeBoxInfo()->GetOpenNeedCash();
    SetText(textCost, Util::GetGoldText_T1(diamonds));
    SetTextColor(textCost, GetCostColor(SaveData_Wealth::Instance()->IsShort(eASSET_KIND::cash, diamonds)));
}

void UIContent_TimeBox::ResetDlg() {
    // Without a selection ResetData goes back to the first slot, as the box that was selected may
    // be gone.
    m_slotList.SetSelect(nullptr);
    ResetData();
}

void UIContent_TimeBox::OnClickSlot(UITimeBoxSlot* slot) {
    m_slotList.SetSelect(slot);
    ResetBtn();
}

void UIContent_TimeBox::OnClick_Open() {
    const UITimeBoxSlot* slot = m_slotList.getSelect();
    // The callbacks below capture this box and not the slot, so a change of selection during the
    // question does not change which box is meant.
    const Box box = slot ? slot->getTimeBoxInfo() : nullptr;
    if (!box) return;
    UIPopup* popup = UIPopup::Instance();
    if (slot->getState() == eSTATE::freebox)
        popup->OpenMsg_OkCancel(Format(GetText(kTextAskStart), OpenTimeOf(*box)),
                                Guard([this, box] { OnSend_TimeBoxStartTime(box); }));
    else if (slot->getState() != eSTATE::openbox)
        popup->OpenMsg_OkCancel(Format(GetText(kTextAskOpenNow), box->GetOpenNeedCash()),
                                Guard([this, box] { OnClickOpenByCash(box); }));
    else if (CheckInven(*box))
        OpenTimeboxSendDlg(box, false);
}

void UIContent_TimeBox::OnSend_TimeBoxStartTime(const Box& box) {
    // Resets after a failure too, so that the slots show what the save data holds.
    Send(PacketData_TimeBoxStartTime{box->slot}, [this](eRESULT) { ResetDlg(); });
}

void UIContent_TimeBox::OnClickOpenByCash(const Box& box) {
    // Room in the bag is checked before the price, so a player with a full bag is not sent to top
    // up for a box that could not be opened.
    if (!CheckInven(*box)) return;
    // The state is worked out afresh from the box, so that no diamonds are spent on one that has
    // become free to open.
    if (StateOf(*box) == eSTATE::openbox)  // its time ran out while the player was asked
        return OpenTimeboxSendDlg(box, false);
    if (!SaveData_Wealth::Instance()->IsShort(eASSET_KIND::cash, box->GetOpenNeedCash()))
        return OpenTimeboxSendDlg(box, true);
    UIPopup::Instance()->OpenMsg_Charge(AssetDefine::GetName(eASSET_KIND::cash, 0));
}

void UIContent_TimeBox::OpenTimeboxSendDlg(const Box& box, bool useCash) {
    UIPopup::Instance()->OpenDlg<UITimeBoxSendDlg>(box.get(), useCash, Guard([this] { ResetDlg(); }));
}
