/*
 * Claims rewards and removes mails. Build turns a request into its wire message; Apply passes the
 * update parts of the answer to the shared steps for items, wealth, stamina and quests, and brings
 * the source of the reward up to date, be it a quest, an attendance board, a mail or an event
 * step. The two mail senders share SaveData_Post and raise its notification once their loop is
 * done. AddRewardSenders ties the senders to their packet types.
 */
#include "net/requests/RewardRequests.h"

#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/WireValue.h"
#include "protocol/reward_generated.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Post.h"
#include "state/account/SaveData_Quest.h"
#include "state/account/SaveData_User.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Event.h"
#include "tables/TableMgr.h"
#include "tables/event/CostEventListTable.h"
#include "ui/dialogs/RewardPopups.h"

using namespace nsProtocol_HTTP;

namespace {
struct SendPacket_QuestReward : TSendPacket<PacketData_QuestReward, S2C_QuestReward> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_QuestReward& data) override {
        return CreateC2S_QuestReward(body, usn, data.tableIdx).Union();
    }
    void Apply(const S2C_QuestReward& answer, PacketData_QuestReward&) override {
        // Two kinds of experience are set in this method: the player's here and the quests' on
        // SaveData_Quest below. They come from different fields of the answer.
        SaveData_User::Instance()->SetExp(answer.CharExp());
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(Required(answer.GoldUpdate()));
        UpdateStamina(answer.StaminaUpdate());
        SaveData_Quest::Instance()->SetExp(answer.QuestExp());
        UpdateQuests(answer.QuestUpdate());
    }
};

struct SendPacket_AttendReward : TSendPacket<PacketData_AttendReward, S2C_AttendReward> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_AttendReward& data) override {
        return CreateC2S_AttendReward(body, usn, static_cast<uint16_t>(data.attendType)).Union();
    }
    // The board and its day count are taken from the answer, not from the request. The last
    // argument of SetUpdate is the shop product behind a board, for which ProductStamp passes a
    // real id; an attendance reward has none and passes 0.
    void Apply(const S2C_AttendReward& answer, PacketData_AttendReward&) override {
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(Required(answer.GoldUpdate()));
        const auto board = static_cast<eATTENDANCE_TYPE>(answer.AttendType());
        SaveData_Attendance::Instance()->SetUpdate(board, answer.AttendCnt(), 0);
    }
    // A reward that is used up is reported to the caller as `failed`. Other codes get no special
    // handling here.
    void OnResult(Code code, PacketData_AttendReward& data) override {
        if (code == Code::eMaxLimit) data.ResultAction(eRESULT::failed);
    }
};

struct SendPacket_PostReward : TSendPacket<PacketData_PostReward, S2C_PostBoxRecvItem> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_PostReward& data) override {
        return CreateC2S_PostBoxRecvItemDirect(body, usn, &data.slotList).Union();
    }
    // Works through the serials in the answer, not those in the request: if 11 and 12 were sent
    // and the answer lists 11, mail 12 stays. The goods themselves are booked by the update steps,
    // and the mail is read just for the pop-up.
    void Apply(const S2C_PostBoxRecvItem& answer, PacketData_PostReward& data) override {
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(Required(answer.GoldUpdate()));
        UpdateStamina(answer.StaminaUpdate());
        SaveData_Post& mailbox = *SaveData_Post::Instance();
        for (const int64_t serial : MessageList<int64_t>(answer.PSN())) {
            const std::shared_ptr<PostData> mail = mailbox.GetPostData(serial);
            // Skips a serial that the mailbox does not know, and leaves a mail without an item in
            // place.
            if (!mail || mail->itemID <= 0) continue;
            if (data.isShowReward)
                RewardPopups::QueueDetail({eASSET_KIND::item, mail->itemID, mail->itemCnt});
            mailbox.Delete(serial);
        }
        // Raised once after the loop, when the mailbox is in its final state, and also if no mail
        // was removed.
        mailbox.SetNotify(true);
    }
};

struct SendPacket_PostDelete : TResultPacket<PacketData_PostDelete> {
    using TResultPacket::TResultPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_PostDelete& data) override {
        return CreateC2S_PostBoxDeleteDirect(body, usn, &data.slotList).Union();
    }
    // Unlike PostReward, there is no list in the answer, so every serial that was sent is removed.
    void Apply(PacketData_PostDelete& data) override {
        SaveData_Post& mailbox = *SaveData_Post::Instance();
        for (const int64_t serial : data.slotList) mailbox.Delete(serial);
        mailbox.SetNotify(true);
    }
};

struct SendPacket_CostEventReward : TSendPacket<PacketData_CostEventReward, S2C_CostEvent_Reward> {
    using TSendPacket::TSendPacket;

    // The event type travels as one byte and has to lie within 0 to 255; 300 would wrap to 44.
    bool Fits(const PacketData_CostEventReward& data) const override {
        return FitsWire<uint8_t>({data.CostEventType});
    }
    Offset Build(Builder& body, int64_t usn, const PacketData_CostEventReward& data) override {
        return CreateC2S_CostEvent_Reward(body, usn, data.CostEventType, data.CostEventIndex).Union();
    }
    void Apply(const S2C_CostEvent_Reward& answer, PacketData_CostEventReward& data) override {
        // Starts from an empty list, so that a request applied twice does not show its rewards
        // twice.
        data.RewardList.clear();
        for (const Item_Update* update : MessageList<Item_Update>(answer.ItemUpdate())) {
            const ItemCommon* item = Required(update->Item());
            if (!item) continue;
            // The update holds the new total, so the gain is that total minus what the inventory
            // still has. With 30 owned and a total of 45 it is 15. This must run before
            // UpdateItems, after which the difference would be 0. A total below the owned count
            // gives a negative number, which is raised to 0.
            const int32_t gain = item->ItemCnt() - SaveData_Inven::Instance()->GetHaveCount(item->ItemID());
            data.RewardList.emplace_back(eASSET_KIND::item, item->ItemID(), std::max(gain, 0));
        }
        UpdateWealth(answer.GoldUpdate());
        UpdateStamina(answer.StaminaUpdate());
        UpdateItems(answer.ItemUpdate());
        UpdateQuests(answer.QuestUpdate());
        const CostEventListRecord* step =
            TableMgr::Instance()->costEventListTable->GetRecord(data.CostEventIndex);
        // The group is chosen by the event type in the table record, not by the type in the
        // request. A step that the table lacks is not marked, but its rewards have been booked by
        // then.
        if (Known(step, data.CostEventIndex))
            SaveData_Event::Instance()
                ->CostEvent.GetCostEventGroup(step->EventType)
                ->SetClearData(step->index);
    }
    /// Any step can be pressed, and only the server decides whether it is claimed.
    void OnResult(Code code, PacketData_CostEventReward&) override { m_isSettled = code != Code::eTimeEnd; }
};
}  // namespace

// A new reward request needs a line here that joins its sender, the packet type its constructor
// sets and the header of the message it builds.
void AddRewardSenders(HttpServer& server) {
    AddSender<SendPacket_QuestReward>(server, ePACKET_TYPE::quest_reward, enumHeaderType::eC2S_QuestReward);
    AddSender<SendPacket_AttendReward>(server, ePACKET_TYPE::attend_reward,
                                       enumHeaderType::eC2S_AttendReward);
    AddSender<SendPacket_PostReward>(server, ePACKET_TYPE::post_reward, enumHeaderType::eC2S_PostBoxRecvItem);
    AddSender<SendPacket_PostDelete>(server, ePACKET_TYPE::post_delete, enumHeaderType::eC2S_PostBoxDelete);
    AddSender<SendPacket_CostEventReward>(server, ePACKET_TYPE::costEventReward,
                                          enumHeaderType::eC2S_CostEvent_Reward);
}
