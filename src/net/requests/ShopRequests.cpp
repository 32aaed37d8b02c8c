/*
 * Sends purchases, box openings and shop queries and books the answers. Build writes the request's
 * fields to the wire; Apply passes the items, wealth, stamina, quests and spend events in the
 * answer to the shared steps and then updates the state of the shop concerned. Time boxes and
 * event shop pages live in SaveData_Shop, purchase counts and the lucky box in SaveData_Inven, and
 * the boards of products that pay out by day in SaveData_Attendance. OnResult turns some refusals
 * into notices for the player.
 */
#include "net/requests/ShopRequests.h"

#include "core/GameText.h"
#include "core/rules/AssetDefine.h"
#include "core/rules/ErrorDefine.h"
#include "engine/core/EnumName.h"
#include "engine/data/Format.h"
#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "protocol/WireValue.h"
#include "protocol/shop_generated.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Shop.h"
#include "tables/TableMgr.h"
#include "tables/shop/EventShopTabTable.h"
#include "tables/shop/ShopListTable.h"

using namespace nsProtocol_HTTP;

namespace {
constexpr int32_t kTextPurchaseLimit = 1021070;

// Two result codes mean the same to the player, so ItemBuy and the event shop purchase test both
// here and show the same notice.
bool IsLimitReached(enumResult code) {
    return code == enumResult::eMaxLimit || code == enumResult::eMaxLimitOver;
}

struct SendPacket_ItemBuy : TSendPacket<PacketData_ItemBuy, S2C_ItemBuy> {
    using TSendPacket::TSendPacket;

    // The count is sent in 16 bits and has to lie within 0 to 65535; 65536 would wrap to 0.
    bool Fits(const PacketData_ItemBuy& data) const override { return FitsWire<uint16_t>({data.count}); }
    Offset Build(Builder& body, int64_t usn, const PacketData_ItemBuy& data) override {
        Log::Info(Format("Shop IDX: {0}", data.shopListIdx));
        return CreateC2S_ItemBuy(body, usn, data.shopListIdx, data.count).Union();
    }
    void Apply(const S2C_ItemBuy& answer, PacketData_ItemBuy& data) override {
        UpdateItems(answer.ItemUpdate());
        SaveData_Inven::Instance()->AddItemBuyCnt(data.shopListIdx, 1);  // limits count requests
        // This part of the answer may be absent, so it is tested before it is dereferenced. The
        // flag is true here and false for a purchase in the event shop, which matters if the two
        // are ever merged.
        if (answer.Zibbet()) SaveData_Entity::Instance()->SetUpdate_Zibbet(*answer.Zibbet(), true);
        UpdateWealth(Required(answer.GoldUpdate()));
        UpdateStamina(answer.StaminaUpdate());
        // Mileage is set to the value in the answer, not added to the old one.
        SaveData_Wealth::Instance()->SetWealth(eASSET_KIND::mileage, answer.Mileage());
        UpdateQuests(answer.QuestUpdate());
        const ShopListRecord* product = TableMgr::Instance()->shopListTable->GetRecord(data.shopListIdx);
        // The ration type comes from the shop table, so a product without a record there leaves
        // the attendance boards as they are. The rest of the purchase is booked all the same.
        if (Known(product, data.shopListIdx))
            SaveData_Attendance::Instance()->SetUpdate_BuyProduct(product->rationType, 1, product->index);
        UpdateSpendEvents(answer.AchiveInfo());
    }
    void OnResult(Code code, PacketData_ItemBuy&) override {
        if (IsLimitReached(code)) OpenNotice(kTextPurchaseLimit);
    }
};

struct SendPacket_ProductStamp : TSendPacket<PacketData_ProductStamp, S2C_Product_Stamp> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_ProductStamp& data) override {
        Log::Info(Format("Send Shop Idx:{0}", data.shopListIdx));
        return CreateC2S_Product_Stamp(body, usn, data.shopListIdx).Union();
    }
    void Apply(const S2C_Product_Stamp& answer, PacketData_ProductStamp&) override {
        UpdateWealth(answer.GoldUpdate());
        // The test protects the log line, which reads through the pointer. UpdateStamina below
        // gets the pointer in either case.
        if (answer.StaminaUpdate())
            Log::Info(Format("Update Stamina: {0}", answer.StaminaUpdate()->Stamina()));
        UpdateStamina(answer.StaminaUpdate());
        UpdateItems(answer.ItemUpdate());
        // The answer names a ration type, which is first mapped to its attendance board. The board
        // then gets the day count and the id of the shop product it belongs to.
        const auto board = SaveData_Attendance::GetAttenType(static_cast<eRATION_TYPE>(answer.Rationtype()));
        SaveData_Attendance::Instance()->SetUpdate(board, answer.RationDayCnt(), answer.IShopID());
    }
};

struct SendPacket_LuckyBox : TSendPacket<PacketData_LuckyBox, S2C_LuckyBox> {
    using TSendPacket::TSendPacket;

    // The request data is unnamed because the message carries just the user number.
    Offset Build(Builder& body, int64_t usn, const PacketData_LuckyBox&) override {
        return CreateC2S_LuckyBox(body, usn).Union();
    }
    void Apply(const S2C_LuckyBox& answer, PacketData_LuckyBox&) override {
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(answer.GoldUpdate());
        UpdateQuests(answer.QuestUpdate());
        UpdateStamina(answer.StaminaUpdate());
        // By this point the contents are booked, so an answer without the box state still pays
        // out. The saved box then keeps its old state, and the error goes to the log.
        if (!answer.LuckyBoxCommon()) return Log::Error("SendPacket_LuckyBox [LuckyBoxCommon == null]");
        SaveData_Inven::Instance()->SetLuckBoxCommon(*answer.LuckyBoxCommon());
    }
    /// A full box that has run out is an empty one, which is not ready yet.
    void OnResult(Code code, PacketData_LuckyBox&) override {
        if (code == Code::eTimeNotStart) NoticeEnded();
    }
};

struct SendPacket_TimeBoxInfo : TSendPacket<PacketData, S2C_TimeBoxInfo> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData&) override {
        return CreateC2S_TimeBoxInfo(body, usn).Union();
    }
    // Replaces the whole list: it is emptied first, so boxes that the server no longer reports do
    // not linger. isReceiveTimeBox records that an answer has come, which tells an empty list from
    // one not yet fetched.
    void Apply(const S2C_TimeBoxInfo& answer, PacketData&) override {
        SaveData_Shop& shop = *SaveData_Shop::Instance();
        shop.timeBoxInfoList.clear();
        shop.isReceiveTimeBox = true;
        shop.SetUpdate_timebox(answer.TimeBox());
    }
};

struct SendPacket_TimeBoxStartTime : TSendPacket<PacketData_TimeBoxStartTime, S2C_TimeBoxStartTime> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_TimeBoxStartTime& data) override {
        return CreateC2S_TimeBoxStartTime(body, usn, data.slot).Union();
    }
    // Updates one box, keyed by the serial in the answer, with the time left until it opens. This
    // form of SetUpdate_timebox takes a serial and a time; the one in TimeBoxInfo takes the list.
    void Apply(const S2C_TimeBoxStartTime& answer, PacketData_TimeBoxStartTime&) override {
        SaveData_Shop& shop = *SaveData_Shop::Instance();
        shop.SetUpdate_timebox(answer.ISN(), answer.EndTimeLeft());
        // The box is looked up after the update, and nothing is flagged if the serial is not
        // found.
        if (const auto box = shop.GetTimeboxInfo(answer.ISN())) box->isStartTime = true;
    }
    void OnUnexpected(Id id) override {
        Log::Error(Format("eRESULT.failed  [ type : {0}", EnumNameenumHeaderType(id)));
    }
};

struct SendPacket_TimeBoxOpen : TSendPacket<PacketData_TimeBoxOpen, S2C_TimeBoxOpen> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_TimeBoxOpen& data) override {
        return CreateC2S_TimeBoxOpen(body, usn, data.slot, data.itemIdx, data.useCashDia).Union();
    }
    void Apply(const S2C_TimeBoxOpen& answer, PacketData_TimeBoxOpen& data) override {
        UpdateWealth(Required(answer.GoldUpdate()));
        UpdateItems(answer.ItemUpdate());
        UpdateQuests(answer.QuestUpdate());
        UpdateStamina(Required(answer.StaminaUpdate()));
        // The box is removed by the serial that was sent. This happens after the wealth, item,
        // quest and stamina steps.
        SaveData_Shop::Instance()->DeleteTimeBox(data.slot);
        UpdateSpendEvents(answer.AchiveInfo());
        // The amounts in this list are used as they are, unlike in CostEventReward, where the gain
        // is worked out from totals. Every entry is listed as an item, whatever its type, and is
        // appended to what rewardData already holds.
        for (const IDnValue* item : MessageList<IDnValue>(answer.RewardItem()))
            data.rewardData.emplace_back(eASSET_KIND::item, item->ID(), item->Value());
    }
};

struct SendPacket_EventShopData : TSendPacket<PacketData_EventShopData, S2C_EventShop_Info> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_EventShopData& data) override {
        return CreateC2S_EventShop_Info(body, usn, data.m_updateType, data.m_shopIdx).Union();
    }
    // Handles both looking at a page and renewing its goods, since m_updateType is passed on to
    // the server as it is. The price of a renewal shows up in the wealth and item updates.
    void Apply(const S2C_EventShop_Info& answer, PacketData_EventShopData&) override {
        // Without a page the saved one stays, while the balances below are still updated.
        if (const EventShopCommon* page = Required(answer.EventShopInfo()))
            SaveData_Shop::Instance()->SetUpdate_EventShop(*page);
        UpdateWealth(answer.GoldUpdate());
        UpdateStamina(answer.StaminaUpdate());
        UpdateItems(answer.ItemUpdate());
        UpdateSpendEvents(answer.AchiveInfo());
    }
    /// Only the server knows whether the player can pay for new goods.
    void OnResult(Code code, PacketData_EventShopData& data) override {
        m_isSettled = data.isReportRefusal;  // the page says that nothing is on sale
        // The tab record names the asset that a renewal costs, and the notice tells the player
        // which one is short. If the tab is not in the table, no notice opens.
        const auto* tab = TableMgr::Instance()->eventShopTabTable->GetRecord(data.m_shopIdx);
        if ((code == Code::eOutOfGold || code == Code::eOutOfItem) && tab)
            OpenNotice(Format(GetText(kTextShortOf), AssetDefine::GetName(tab->resetCostIdx)));
    }
};

struct SendPacket_EvnetShopBuy : TSendPacket<PacketData_EventShopBuy, S2C_EventShop_Buy> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_EventShopBuy& data) override {
        return CreateC2S_EventShop_Buy(body, usn, data.m_ShopTabIdx, data.m_ShopGroupIdx, data.m_ShopSlotIdx)
            .Union();
    }
    void Apply(const S2C_EventShop_Buy& answer, PacketData_EventShopBuy&) override {
        UpdateWealth(answer.GoldUpdate());
        UpdateStamina(answer.StaminaUpdate());
        UpdateItems(answer.ItemUpdate());
        // Passes false where ItemBuy passes true; the part is optional here too.
        if (answer.Zibbet()) SaveData_Entity::Instance()->SetUpdate_Zibbet(*answer.Zibbet(), false);
        // Marks a single slot as bought, using the shop and slot from the answer. The form used
        // for EventShopData takes a whole page instead.
        SaveData_Shop::Instance()->SetUpdate_EventShop(answer.ShopIdx(), answer.ShopSlot());
        UpdateSpendEvents(answer.AchiveInfo());
    }
    // The two tests cover different codes: an event outside its time or a missing table entry goes
    // to the general error dialog, a reached limit to the purchase notice. Other codes open
    // nothing here.
    void OnResult(Code code, PacketData_EventShopBuy&) override {
        if (code == Code::eTimeEnd || code == Code::eTimeNotStart || code == Code::eNotFindTable)
            ErrorDefine::OpenServerResultError(code);
        if (IsLimitReached(code)) OpenNotice(kTextPurchaseLimit);
    }
};
}  // namespace

// Each line joins a sender, its packet type and its wire header. TimeBoxInfo takes a plain
// PacketData, so whoever requests it has to set `timebox_info` by hand; the other requests have
// types of their own.
void AddShopSenders(HttpServer& server) {
    AddSender<SendPacket_ItemBuy>(server, ePACKET_TYPE::item_buy, enumHeaderType::eC2S_ItemBuy);
    AddSender<SendPacket_ProductStamp>(server, ePACKET_TYPE::productStamp,
                                       enumHeaderType::eC2S_Product_Stamp);
    AddSender<SendPacket_LuckyBox>(server, ePACKET_TYPE::luck_box, enumHeaderType::eC2S_LuckyBox);
    AddSender<SendPacket_TimeBoxInfo>(server, ePACKET_TYPE::timebox_info, enumHeaderType::eC2S_TimeBoxInfo);
    AddSender<SendPacket_TimeBoxStartTime>(server, ePACKET_TYPE::timebox_startTime,
                                           enumHeaderType::eC2S_TimeBoxStartTime);
    AddSender<SendPacket_TimeBoxOpen>(server, ePACKET_TYPE::timebox_open, enumHeaderType::eC2S_TimeBoxOpen);
    AddSender<SendPacket_EventShopData>(server, ePACKET_TYPE::eventshop, enumHeaderType::eC2S_EventShop_Info);
    AddSender<SendPacket_EvnetShopBuy>(server, ePACKET_TYPE::eventshopBuy,
                                       enumHeaderType::eC2S_EventShop_Buy);
}
