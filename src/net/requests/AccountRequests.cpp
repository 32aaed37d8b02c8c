/*
 * Holds the senders for requests about the player's account, such as name change, coupon, tutorial
 * and deletion. Each one builds its request body from the matching record and, in Apply, writes
 * the server's answer into the shared SaveData objects before the base class reports success.
 * Senders override further steps where the usual course does not fit: the tutorial can succeed
 * without a request, and the deletion reports each refusal itself. AddAccountSenders registers
 * them all with the server.
 */
#include "net/requests/AccountRequests.h"

#include "core/GameText.h"
#include "engine/data/Format.h"
#include "net/channel/TSendPacket.h"
#include "net/requests/AllSenders.h"
#include "net/requests/AnswerSteps.h"
#include "net/requests/TNamePacket.h"
#include "protocol/account_generated.h"
#include "startup/platform/AnalyticsBase.h"
#include "startup/platform/PlatformManager.h"
#include "state/account/SaveData_Notification.h"
#include "state/account/SaveData_Post.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Entity.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"

using namespace nsProtocol_HTTP;

namespace {
constexpr int32_t kTextRequestFailed = 1064;
constexpr int32_t kTextCouponUnknown = 1066;
constexpr int32_t kTextCouponUsed = 1067;
constexpr int32_t kTextCouponError = 1070;
constexpr int32_t kTextCouponDone = 1071;
constexpr int32_t kTextCouponExpired = 1065;
constexpr int32_t kTextCouponEnded = 1068;

// The name is stored only when the answer has arrived, and it comes from the request record, not
// from the answer. Rankings and a loaded guild are marked as stale along with it. Refusals go to
// RefuseName.
struct SendPacket_CharNameChange : TNamePacket<TSendPacket<PacketData_CharNameChange, S2C_CharName_Change>> {
    using TNamePacket::TNamePacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_CharNameChange& data) override {
        return CreateC2S_CharName_ChangeDirect(body, usn, data.itemSlot, 1, data.nickname.c_str()).Union();
    }
    void Apply(const S2C_CharName_Change& answer, PacketData_CharNameChange& data) override {
        SaveData_User::Instance()->SetNickName(data.nickname);
        SaveData_Pvp::Instance()->ExpireRankings();
        if (const auto& guild = SaveData_Guild::Instance()->m_GuildInfo) guild->SetRefresh(true);
        UpdateItems(answer.ItemUpdate());
    }
    void OnResult(Code code, PacketData_CharNameChange& data) override { RefuseName(code, data); }
};

// Codes without a text of their own put their number into the general one: -100003 ends in the
// default case and appears in the message.
std::string CouponErrorText(int32_t errorCode) {
    switch (errorCode) {
        case -100011:
        case -100004:
            return GetText(kTextCouponUnknown);
        case -100007:
            return GetText(kTextCouponEnded);
        case -100005:
            return GetText(kTextCouponUsed);
        case -100002:
            return GetText(kTextCouponExpired);
        default:
            return Format(GetText(kTextCouponError), errorCode);
    }
}

struct SendPacket_Coupon : TSendPacket<PacketData_Coupon, S2C_Coupon> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_Coupon& data) override {
        const auto store = static_cast<int32_t>(PlatformManager::Instance()->GetCurStoreKind());
        return CreateC2S_CouponDirect(body, usn, data.couponStr.c_str(), store).Union();
    }
    void Apply(const S2C_Coupon& answer, PacketData_Coupon& data) override {
        // A coupon can be refused inside a regular answer, so both fields must be clear of errors.
        // Reporting `failed` here keeps the base class from reporting `succ` after Apply.
        if (answer.Result() != Code::eSuccess || answer.ErrorCode() != 0) {
            OpenNotice(CouponErrorText(answer.ErrorCode()));
            return data.ResultAction(eRESULT::failed);
        }
        SaveData_Post::Instance()->SetUpdate(answer.PostBox());
        OpenNotice(kTextCouponDone);
    }
    // Covers an answer with another id, for which Apply never runs; without this the player would
    // see no notice.
    void OnUnexpected(Id) override { OpenNotice(kTextRequestFailed); }
};

struct SendPacket_Tuto : TSendPacket<PacketData_Tuto, S2C_Tutorial> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_Tuto& data) override {
        return CreateC2S_Tutorial(body, usn, data.tutoIdx, data.tutoType).Union();
    }
    void Apply(const S2C_Tutorial& answer, PacketData_Tuto& data) override {
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(answer.GoldUpdate());
        SaveData_Entity::Instance()->SetUpdate_Zibbet(answer.Zibbet());
        // Each creature in the answer is matched to a reward of this tutorial step, for the caller
        // to show. One that Known does not accept is left out of gachaReward.
        for (const ZibbetCommon* zibbet : MessageList<ZibbetCommon>(answer.Zibbet())) {
            const RewardData* reward = RewardData::ConvertTutoData(data.tutoIdx, zibbet->ZibbetID());
            if (Known(reward, zibbet->ZibbetID())) data.gachaReward.emplace_back(*reward, 0);
        }
        SaveData_User& user = *SaveData_User::Instance();
        // The main tutorial advances by one from the user's own position, not to the reported
        // index. A user at 4 who reports step 5 moves to 5, and a second report of 5 is then
        // answered by Send alone.
        if (data.tutoType != 0)
            user.AddSubTutoClearIdx(data.tutoIdx);
        else
            user.SetTutoIdx(user.tutoIdx + 1);
    }
    /// The server already knows of the step that the main tutorial stands at.
    void Send(std::shared_ptr<PacketData> data) override {
        const auto* step = dynamic_cast<const PacketData_Tuto*>(data.get());
        // Only a main step equal to the user's position skips the network. Sub-tutorials, other
        // steps and foreign records take the normal way.
        if (!step || step->tutoType != 0 || step->tutoIdx != SaveData_User::Instance()->tutoIdx)
            return TSendPacket::Send(std::move(data));
        Log::Info(Format("click tuto : {0}", step->tutoIdx));
        data->ResultAction(eRESULT::succ);
    }
};

struct SendPacket_UserDelete : TResultPacket<PacketData_UserDelete> {
    using TResultPacket::TResultPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_UserDelete&) override {
        return CreateC2S_UserDelete(body, usn).Union();
    }
    void Apply(PacketData_UserDelete& data) override {
        // Reported before WithdrawAccount, so the caller hears of the success first; OnResult
        // would report it only after Apply has returned.
        data.ResultAction(eRESULT::succ);
        AnalyticsBase::Instance()->WithdrawAccount();
    }
    // The caller hears of every refusal, also of one that ends the session: it has to tell the player that
    // the account is kept.
    void Result_S2C(Code code, PacketData& data) override {
        // Only success takes the inherited way, which leads to Apply. Every other code fails at
        // once, without the common handling.
        if (code == Code::eSuccess) return TResultPacket::Result_S2C(code, data);
        data.ResultAction(eRESULT::failed);
    }
    // Reached when the session is lost or the answer cannot be read. The session still ends, but
    // the record gets its `failed` as well.
    void OpenSessionLost(PacketData& data) override {
        m_server.LoseSession();
        data.ResultAction(eRESULT::failed);
    }
};

// The record is plain PacketData, so the base class's cast accepts whatever record is sent under
// this kind.
struct SendPacket_Lobby : TSendPacket<PacketData, S2C_Lobby> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData&) override {
        return CreateC2S_Lobby(body, usn).Union();
    }
    void Apply(const S2C_Lobby& answer, PacketData&) override {
        UpdateQuests(answer.QuestUpdate());
        SaveData_Notification::Instance()->SetNotification(answer.Notification());
    }
};

// Has no Apply: an answer with the right id that can be read is enough for `succ`, and its content
// is not used.
struct SendPacket_EveryHour : TSendPacket<PacketData, S2C_EveryHour> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData&) override {
        return CreateC2S_EveryHour(body, usn).Union();
    }
};

struct SendPacket_Cheat : TSendPacket<PacketData_Cheat, S2C_Cheat> {
    using TSendPacket::TSendPacket;

    Offset Build(Builder& body, int64_t usn, const PacketData_Cheat& data) override {
        Log::Info(data.cheatKey);
        return CreateC2S_CheatDirect(body, usn, data.cheatKey.c_str()).Union();
    }
    void Apply(const S2C_Cheat& answer, PacketData_Cheat&) override {
        SaveData_User::Instance()->SetExp(answer.CharExp());
        UpdateItems(answer.ItemUpdate());
        UpdateWealth(answer.GoldUpdate());
        UpdateStamina(answer.StaminaUpdate());
        // The mail is optional in the answer, so a missing one leaves the post box as it is.
        if (const PostBoxCommon* mail = answer.PostboxUpdate())
            SaveData_Post::Instance()->SetUpdate(*mail, true);
    }
};
}  // namespace

// Index and type must both match, since main step 3 and sub-tutorial 3 are different reports.
bool PacketData_Tuto::Repeats(const PacketData& other) const {
    const auto* step = dynamic_cast<const PacketData_Tuto*>(&other);
    return step && step->tutoIdx == tutoIdx && step->tutoType == tutoType;
}

// Each packet kind must be the one that the sender's record passes to PacketData. Under another
// kind the sender would be handed a record it cannot cast, and its request would get no body.
void AddAccountSenders(HttpServer& server) {
    AddSender<SendPacket_CharNameChange>(server, ePACKET_TYPE::nickname_change,
                                         enumHeaderType::eC2S_CharName_Change);
    AddSender<SendPacket_Coupon>(server, ePACKET_TYPE::coupon, enumHeaderType::eC2S_Coupon);
    AddSender<SendPacket_Tuto>(server, ePACKET_TYPE::tuto, enumHeaderType::eC2S_Tutorial);
    AddSender<SendPacket_UserDelete>(server, ePACKET_TYPE::user_delete, enumHeaderType::eC2S_UserDelete);
    AddSender<SendPacket_Lobby>(server, ePACKET_TYPE::lobby, enumHeaderType::eC2S_Lobby);
    AddSender<SendPacket_EveryHour>(server, ePACKET_TYPE::everyHour, enumHeaderType::eC2S_EveryHour);
    AddSender<SendPacket_Cheat>(server, ePACKET_TYPE::cheat, enumHeaderType::eC2S_Cheat);
}
