/*
 * Turns game events into calls on the SDK held in m_sdk. OnCreate fetches that SDK from PluginMgr
 * and subscribes to deeplinks, so it must run before Init and before the first report. The reports
 * keep no queue here; the one piece of state besides the SDK is the flag that limits the home
 * view. A stage or gacha report without a record is dropped.
 */
#include "startup/platform/Analytics_Attribution.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "net/channel/Server.h"
#include "startup/platform/AttributionSdk.h"
#include "startup/platform/PlatformSdk.h"
#include "startup/platform/PluginMgr.h"
#include "state/account/SaveData_User.h"
#include "state/device/SaveData_Local.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/stage/StageTable.h"

namespace {
// A guest signs up under the userId channel, and a kind without a case of its own counts as other.
AttributionSdk::eSIGN_UP_CHANNEL ChannelOf(eLOGIN_KIND kind) {
    using enum AttributionSdk::eSIGN_UP_CHANNEL;
    switch (kind) {
        case eLOGIN_KIND::guest:
            return userId;
        case eLOGIN_KIND::facebook:
            return facebook;
        case eLOGIN_KIND::google:
            return google;
        default:
            return other;
    }
}
}  // namespace

void Analytics_Attribution::OnCreate() {
    m_sdk = PluginMgr::Instance()->getAttributionSdk();
    m_sdk->SetDeeplinkListener(OnReceiveDeeplink);
}

void Analytics_Attribution::OnHide() {
    // The empty function unsubscribes, so links opened after this no longer reach
    // OnReceiveDeeplink.
    m_sdk->SetDeeplinkListener({});
}

void Analytics_Attribution::OnReceiveDeeplink(const std::string& value) {
    Log::Info("OnReceiveDeeplink : " + value);
}

void Analytics_Attribution::Init() {
    m_sdk->Init({.isLogging = false, .uploadEvents = 30, .uploadSeconds = 60});
}

void Analytics_Attribution::Create(const std::string& nickname, eLOGIN_KIND kind) {
    m_sdk->SignUp(ChannelOf(kind), {{"nickname", nickname}});
}

void Analytics_Attribution::Login() {
    // The user index and the nickname are read at the moment of the call, so both must be known by
    // then.
    m_sdk->Login(std::to_string(Server::Instance()->getUserIdx()));
    m_sdk->SetUserProperty("nickname", SaveData_User::Instance()->nickName);
}

void Analytics_Attribution::SetTutorial(int32_t) {
    // The index is ignored: whichever step is passed, the tutorial is reported as completed and
    // not skipped.
    m_sdk->TutorialCompleted(false);
}

void Analytics_Attribution::ClearStage(const StageRecord* record) {
    if (!record) return;
    // A record of type normal, chapter 2, stage 3 gives "normal-2-3". The same text goes out
    // twice, as a cleared stage and as a custom event.
    std::string stage = Format("{0}-{1}-{2}", EnumName(record->stageType), record->chapter, record->stage);
    m_sdk->StageCleared(stage);
    m_sdk->CustomEvent(stage);
}

void Analytics_Attribution::VictoryPvp() {
    m_sdk->CustomEvent("pvpVictory");
}

void Analytics_Attribution::LosePvp() {
    m_sdk->CustomEvent("pvpLose");
}

void Analytics_Attribution::LevelUP_User(int32_t level) {
    m_sdk->LevelAchieved(level);
    PlatformSdk::Instance()->TraceLevelUp(level, Server::Instance()->getNowTime().ticks);
}

void Analytics_Attribution::MoveHomeScene() {
    // exchange sets the flag and returns its old value, so the first call sees false and reports,
    // and later ones see true and do nothing.
    if (!std::exchange(m_moveHomeScene, true)) m_sdk->ViewHome();
}

void Analytics_Attribution::GachaReward(const GachaShopRecord* record, int32_t count, eCOST_TYPE costType) {
    // The count is part of the event name, so draws of 1 and of 10 from the same shop are separate
    // events.
    if (record) m_sdk->CustomEvent(Format("gacha_{0}_{1}_{2}", record->getName(), count, EnumName(costType)));
}

void Analytics_Attribution::WithdrawAccount() {
    m_sdk->CustomEvent("guest_out");
}

void Analytics_Attribution::MappingAccount(const std::string& provider) {
    m_sdk->CustomEvent(provider);
}
