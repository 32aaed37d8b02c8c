/*
 * Shows the mails newest first and turns a click into a delete request, a reward request or a
 * message that says why the item can't be taken. ResetData rebuilds the list from SaveData_Post. A
 * single mail is checked against the inventory here before it is sent, while TakeAll gathers many
 * mails into one request.
 */
#include "screens/shop/mail/UIPostDlg.h"

#include "net/requests/RewardRequests.h"
#include "state/account/SaveData_Post.h"
#include "state/item/SaveData_Inven.h"
#include "tables/item/ItemTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextAskTakeAll = 726;
constexpr int32_t kTextStackFull = 1021069;
constexpr int32_t kTextAllTaken = 5000055;
constexpr int kShownCapacity = 100;  // the list shows more, if there are more

const Registered<UIPostDlg> registered;

/// Returns true if the inventory has no room for what the mail brings.
bool CheckFullInven(const PostData& mail) {
    const ItemRecord* item = mail.getItemRecord();
    // Such a mail is never held back for lack of room.
    if (!item || mail.IsWeath()) return false;
    const SaveData_Inven* inven = SaveData_Inven::Instance();
    if (inven->GetHaveCount(mail.itemID) == 0) return inven->IsFullI(0);
    return item->itemType == eITEM_TYPE::equip && inven->IsFullI(mail.itemCnt);  // other items stack
}

/// Returns true if the player's stack of that item can't take all that the mail brings.
bool CheckMaxItem(const PostData& mail) {
    const int64_t held = SaveData_Inven::Instance()->GetHaveCount(mail.itemID);
    // The limit itself is still allowed. If it were 999, a player with 990 could take 9 but not
    // 10. A player who holds none passes whatever the count.
    return held > 0 && held + mail.itemCnt > Define::itemMaxCnt;
}
}  // namespace

void UIPostDlg::Widgets(Binder& bind) {
    UILobbyDlg::Widgets(bind);
    bind("list", list)("textCount", textCount)("btnAllRec", btnAllRec);
}

void UIPostDlg::OnCreate() {
    UILobbyDlg::OnCreate();
    Watch<SaveData_Post>();
    m_slotList = {list, "UI/Slot/UIPostSlot", [this](UIPostSlot* slot) { OnClickSlot(slot); }};
    SetBtn(btnAllRec, [this] { OnClick_AllRec(); });
}

void UIPostDlg::Open() {
    UILobbyDlg::Open();
    UILobbyScene::Instance()->ShowWealth_point(true);
    ResetData();
}

void UIPostDlg::Close() {
    UILobbyDlg::Close();
    UILobbyScene* lobby = UILobbyScene::Instance();
    // Open forces the points on show, so closing puts back what the lobby itself has set.
    lobby->ShowWealth_point(lobby->isShowPoint);
}

void UIPostDlg::ResetData() {
    // Sorts a copy, so the saved order stays as it is. Mails received at the same time keep their
    // saved order among themselves.
    SaveList<PostData> mails = SaveData_Post::Instance()->GetPostList();
    std::ranges::stable_sort(mails, std::greater(), &PostData::recvTime);
    m_slotList.Fill(mails);
    // The first number is the true size and can pass the second, as in 120/100.
    SetText(textCount, Format("{0}/{1}", mails.size(), kShownCapacity));
    SetBtnEnable(btnAllRec, !mails.empty());
}

void UIPostDlg::OnClickSlot(UIPostSlot* slot) {
    const PostData& mail = *slot->getPostData();
    // The order matters: a mail that can be deleted has nothing to take, so it must not reach the
    // inventory checks. The message for a full bag goes before the one for a full stack.
    if (mail.IsDeleteable())
        Send(PacketData_PostDelete{{mail.slot}});
    else if (CheckFullInven(mail))
        UIPopup::Instance()->OpenMsg_BagFull();
    else if (CheckMaxItem(mail))
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextStackFull));
    else
        Send(PacketData_PostReward{{mail.slot}, /*isShowReward=*/true});
}

void UIPostDlg::OnClick_AllRec() {
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextAskTakeAll), Guard([this] { TakeAll(); }));
}

void UIPostDlg::TakeAll() {
    std::vector<int64_t> serials;  // the server decides whether they all fit into the inventory
    // Mails to delete and mails whose stack would overflow are left out and stay in the box. Each
    // mail is compared with the current stack alone, not with the sum of the others.
    for (const auto& mail : SaveData_Post::Instance()->GetPostList())
        if (!mail->IsDeleteable() && !CheckMaxItem(*mail)) serials.push_back(mail->slot);
    Send(PacketData_PostReward{serials, /*isShowReward=*/false}, &UIPostDlg::OnResult_AllRec);
}

void UIPostDlg::OnResult_AllRec(eRESULT result) {
    if (result == eRESULT::succ) UIPopup::Instance()->OpenMsg_notify(GetText(kTextAllTaken));
}
