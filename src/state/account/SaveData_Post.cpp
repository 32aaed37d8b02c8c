/*
 * Mirrors the mailbox, with the serial as the key of each mail. A full answer replaces the list,
 * while updates change a held mail or add a new one. What a mail brings is looked up in the item
 * table on demand, and that decides whether it is wealth or would need room in the inventory.
 */
#include "state/account/SaveData_Post.h"

#include <algorithm>

#include "protocol/reward_generated.h"
#include "state/item/SaveData_Inven.h"
#include "tables/TableMgr.h"
#include "tables/item/ItemTable.h"
#include "tables/text/StringTable.h"

using namespace nsProtocol_HTTP;

void PostData::SetData(const PostBoxCommon& mail) {
    slot = mail.PSN();
    titleIdx = mail.TitleID();
    isRead = mail.Read() != 0;
    isAutoDelete = mail.AutoDelete() != 0;
    recvTime = mail.RecvTime();
    itemID = mail.ItemID();
    itemCnt = mail.ItemCnt();
}

// Null for a mail with nothing attached, so callers must test the result.
const ItemRecord* PostData::getItemRecord() const {
    return itemID > 0 ? TableMgr::Instance()->itemTable->GetRecord(itemID) : nullptr;
}

std::string PostData::getTitle() const {
    return TableMgr::Instance()->postTable->GetText(titleIdx);
}

bool PostData::IsWeath() const {
    const ItemRecord* item = getItemRecord();
    if (!item) return false;
    // The two box types count as wealth as well, so GetItemCnt leaves them out of its sum.
    switch (item->itemType) {
        case eITEM_TYPE::cash:
        case eITEM_TYPE::gold:
        case eITEM_TYPE::stamina:
        case eITEM_TYPE::cashbox:
        case eITEM_TYPE::packagecoin:
        case eITEM_TYPE::packagecoinbox:
        case eITEM_TYPE::zibsoul:
            return true;
        default:
            return false;
    }
}

void SaveData_Post::SetData(MessageList<PostBoxCommon> mails) {
    Assign(dataList, mails);
    SetNotify(true);
}

// Changes a held mail in place, so pointers obtained from GetPostData see the new values. The list
// overload passes false for isNotify in order to notify once for the whole batch.
void SaveData_Post::SetUpdate(const PostBoxCommon& mail, bool isNotify) {
    if (const std::shared_ptr<PostData> held = GetPostData(mail.PSN()))
        held->SetData(mail);
    else
        dataList.push_back(std::make_shared<PostData>(mail));
    if (isNotify) SetNotify(true);
}

// Merges into the list: mails that the message does not name stay as they are.
void SaveData_Post::SetUpdate(MessageList<PostBoxCommon> mails) {
    for (const PostBoxCommon* mail : mails) SetUpdate(*mail, false);
    SetNotify(true);
}

void SaveData_Post::Delete(int64_t serial) {
    Remove(dataList, &PostData::slot, serial);
}

std::shared_ptr<PostData> SaveData_Post::GetPostData(int64_t serial) const {
    return Find(dataList, &PostData::slot, serial);
}

// Equipment needs an entry for each mail, while another item needs one just when the inventory
// holds none of it. Two mails with equipment and one with a held item give 2. The attached
// quantity plays no part.
int32_t SaveData_Post::GetItemCnt() const {
    return static_cast<int32_t>(std::count_if(dataList.begin(), dataList.end(), [](const auto& mail) {
        if (mail->itemID <= 0 || mail->IsWeath()) return false;
        const ItemRecord* item = mail->getItemRecord();
        return (item && item->itemType == eITEM_TYPE::equip) ||
               !SaveData_Inven::Instance()->GetSaveData_ItemIdx(mail->itemID);
    }));
}
