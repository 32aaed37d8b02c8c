/*
 * Turns the records of the item requests into wire messages and applies the answers to the
 * inventory, wealth, stamina, quests and spending events. Results that a screen needs afterwards,
 * such as the items gained, the outcome of a grade-up or the rolled options, are also written back
 * into the record. Gains are worked out by comparing an answer with the inventory, so that has to
 * happen before the inventory is updated. AddItemSenders makes the senders available.
 */
#include "net/requests/ItemRequests.h"

#include "engine/data/Format.h"
#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/WireValue.h"
#include "protocol/item_generated.h"
#include "state/item/SaveData_Inven.h"
#include "ui/dialogs/RewardPopups.h"

using namespace nsProtocol_HTTP;

namespace {
constexpr int32_t kTextDecomposed = 1249;

/// Returns what the updates will add to the inventory as it is now, with one line for each kind of item.
std::vector<RewardData> GetGains(MessageList<Item_Update> updates) {
    std::vector<RewardData> gains;
    for (const Item_Update* update : updates) {
        const ItemCommon* item = update->Item();
        if (!item || update->ItemAddType() == enumAddType::eDelete) continue;
        const auto held = SaveData_Inven::Instance()->GetSaveData_ItemSlot(item->ISN());
        // For eUpdate the count is the new total of the stack, so what is already held is
        // subtracted; for other kinds it is the gain itself. With 5 held, an update to 8 gives 3,
        // and an update to 2 gives -3, which is dropped below as a loss. An updated stack that is
        // not held yet counts in full.
        const int32_t gain =
            item->ItemCnt() - (held && update->ItemAddType() == enumAddType::eUpdate ? held->count : 0);
        if (gain <= 0) continue;
        // Stacks are told apart by serial but shown by item id, so gains of 3 and 4 in two stacks
        // of the same item become one line of 7.
        const auto line = std::ranges::find(gains, item->ItemID(), &RewardData::rewardValue);
        if (line == gains.end())
            gains.emplace_back(eASSET_KIND::item, item->ItemID(), gain);
        else
            line->rewardCount += gain;
    }
    return gains;
}

/// An empty list of material is left out of the request.
const std::vector<int64_t>* UnlessEmpty(const std::vector<int64_t>& serials) {
    return serials.empty() ? nullptr : &serials;
}

struct SendPacket_ItemSell : TSendPacket<PacketData_ItemSell, S2C_ItemSell> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_ItemSell& data) override {
        // CreatePairs is an argument, so it has finished its part of the buffer before the outer
        // table is begun, as FlatBuffers requires.
        return CreateC2S_ItemSell(body, usn, CreatePairs(body, data.sellList)).Union();
    }
    void Apply(const S2C_ItemSell& answer, PacketData_ItemSell&) override {
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(Required(answer.GoldUpdate()));
        UpdateQuests(answer.QuestUpdate());
    }
};

struct SendPacket_ItemDecomposition : TSendPacket<PacketData_ItemDecomposition, S2C_ItemDecomposition> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_ItemDecomposition& data) override {
        return CreateC2S_ItemDecompositionDirect(body, usn, &data.slotList).Union();
    }
    void Apply(const S2C_ItemDecomposition& answer, PacketData_ItemDecomposition& data) override {
        // Must come before UpdateItems. With 5 held and an update to 8 the gain is 3; after the
        // update 8 would be held, the gain would be 0 and the line would vanish from the popup.
        data.rewardList = GetGains(answer.ItemUpdate());
        RewardPopups::OpenList(data.rewardList, kTextDecomposed);
        UpdateItems(answer.ItemUpdate());
        UpdateQuests(answer.QuestUpdate());
    }
};

struct SendPacket_ItemGradeUp : TSendPacket<PacketData_ItemGradeUp, S2C_ItemGradeup> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_ItemGradeUp& data) override {
        for (size_t i = 0; i < data.equipList.size(); ++i)
            Log::Info(Format("mat :{0}slot: {1}", i, data.equipList[i]));
        return CreateC2S_ItemGradeupDirect(body, usn, data.itemSlot, UnlessEmpty(data.equipList)).Union();
    }
    void Apply(const S2C_ItemGradeup& answer, PacketData_ItemGradeUp& data) override {
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(Required(answer.GoldUpdate()));
        UpdateSpendEvents(answer.AchiveInfo());
        UpdateQuests(answer.QuestUpdate());
        // The outcome of the attempt is a field of the answer, separate from the success of the
        // request. The updates above are applied whatever it says, and the caller has to read
        // gradeUpResult to learn how the attempt ended.
        data.gradeUpResult = static_cast<eRESULT>(answer.ResultGradeup());
        Log::Info(Format("result: {0}", answer.ResultGradeup()));
    }
};

struct SendPacket_ItemLvUp : TSendPacket<PacketData_ItemLvUp, S2C_ItemLevelup> {
    using TSendPacket::TSendPacket;

    // The count of material has to fit an unsigned 16-bit number, at most 65535. Without the check
    // a larger count would be cut short on conversion: 70000 would become 4464.
    bool Fits(const PacketData_ItemLvUp& data) const override { return FitsWire<uint16_t>({data.matCnt}); }
    Offset Build(Builder& body, int64_t usn, const PacketData_ItemLvUp& data) override {
        Log::Info(Format("ItemLvUP : {0} : {1} : {2}", data.itemSlot, data.matSlot, data.matCnt));
        return CreateC2S_ItemLevelupDirect(body, usn, data.itemSlot, data.matSlot, data.matCnt,
                                           UnlessEmpty(data.matEquipSlotList))
            .Union();
    }
    void Apply(const S2C_ItemLevelup& answer, PacketData_ItemLvUp&) override {
        UpdateItems(answer.ItemUpdate());
        UpdateQuests(answer.QuestUpdate());
    }
};

// Rolls new options for an item. The cost is booked at once, but the options only go into the
// record and the inventory keeps the old ones; SendPacket_ItemOptionChangeApply is the request
// that changes the item.
struct SendPacket_ItemOptionChange : TSendPacket<PacketData_ItemOptionChange, S2C_ItemOptionChange> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_ItemOptionChange& data) override {
        return CreateC2S_ItemOptionChange(body, usn, data.itemSlot).Union();
    }
    void Apply(const S2C_ItemOptionChange& answer, PacketData_ItemOptionChange& data) override {
        UpdateWealth(answer.GoldUpdate());
        data.optionChange.emplace(answer.ISN(), answer.OptionID1(), answer.OptionStat1(), answer.OptionID2(),
                                  answer.OptionStat2());
        UpdateSpendEvents(answer.AchiveInfo());
    }
};

struct SendPacket_ItemOptionChangeApply
    : TSendPacket<PacketData_ItemOptionChangeApply, S2C_ItemOptionChange_Apply> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_ItemOptionChangeApply& data) override {
        return CreateC2S_ItemOptionChange_Apply(body, usn, data.itemSlot).Union();
    }
    void Apply(const S2C_ItemOptionChange_Apply& answer, PacketData_ItemOptionChangeApply&) override {
        // Exactly one item is expected here, so it is passed through Required and the single-item
        // update instead of a list.
        UpdateItem(Required(answer.ItemUpdate()));
    }
};

// Using an item can change several things at once, so the answer is spread over items, wealth,
// stamina and quests. Wealth and stamina are passed through Required, while the item and quest
// updates are handed over directly.
struct SendPacket_UseItem : TSendPacket<PacketData_UseItem, S2C_UseItem> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_UseItem& data) override {
        Log::Info("SendPacket::SendPacket_UseItem");
        return CreateC2S_UseItem(body, usn, data.m_isn, data.m_index).Union();
    }
    void Apply(const S2C_UseItem& answer, PacketData_UseItem& data) override {
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(Required(answer.GoldUpdate()));
        UpdateStamina(Required(answer.StaminaUpdate()));
        UpdateQuests(answer.QuestUpdate());
        data.packetResult = Keep();
    }
};
}  // namespace

// Returns the first entry for the slot, or null if the slot has none, so callers must check. The
// pointer leads into titleDataList and is valid only while that list exists unchanged; a new roll
// into the same record replaces it.
const ItemTitleData* PacketData_ItemOptionChange::ItemOptionChange::GetTitleData(int32_t optionSlot) const {
    const auto found = std::ranges::find(titleDataList, optionSlot, &ItemTitleData::slot);
    return found == titleDataList.end() ? nullptr : &*found;
}

// Each line joins a sender, the packet type of its record and the header of its message. A sender
// is looked up by that type, so a new item request also needs its line here.
void AddItemSenders(HttpServer& server) {
    AddSender<SendPacket_ItemSell>(server, ePACKET_TYPE::item_sell, enumHeaderType::eC2S_ItemSell);
    AddSender<SendPacket_ItemDecomposition>(server, ePACKET_TYPE::item_Decomposition,
                                            enumHeaderType::eC2S_ItemDecomposition);
    AddSender<SendPacket_ItemGradeUp>(server, ePACKET_TYPE::item_gradeUp, enumHeaderType::eC2S_ItemGradeup);
    AddSender<SendPacket_ItemLvUp>(server, ePACKET_TYPE::item_LvUp, enumHeaderType::eC2S_ItemLevelup);
    AddSender<SendPacket_ItemOptionChange>(server, ePACKET_TYPE::item_optionChange,
                                           enumHeaderType::eC2S_ItemOptionChange);
    AddSender<SendPacket_ItemOptionChangeApply>(server, ePACKET_TYPE::item_optionChangeApply,
                                                enumHeaderType::eC2S_ItemOptionChange_Apply);
    AddSender<SendPacket_UseItem>(server, ePACKET_TYPE::useitem, enumHeaderType::eC2S_UseItem);
}
