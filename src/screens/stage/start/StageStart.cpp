/*
 * Takes a stage start from the click to the battle. CheckEntry decides whether a free entry is
 * possible, SendStart sends the request, and a successful answer fades into the stage before
 * resultAction is told. When the play limit is used up, CheckEntry returns false and may offer a
 * paid entry; its OK comes back later through OnStartStage_UseDia and calls the same SendStart
 * with the diamond flag set. StageStartGroup gives the record to its strategies and picks the
 * first one that accepts the type, so SetStageRecord has to come before any check.
 */
#include "screens/stage/start/StageStart.h"

#include "engine/core/EnumName.h"
#include "net/requests/GuildRequests.h"
#include "net/requests/IslandRequests.h"
#include "net/requests/LadderRequests.h"
#include "net/requests/StageRequests.h"
#include "net/requests/TowerRequests.h"
#include "screens/social/ladder/Ladders.h"
#include "state/account/SaveData_Wealth.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/base/Etc.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/base/UIFade.h"
#include "ui/base/UIScene.h"

namespace {
constexpr int32_t kTextNoEntriesLeft = 1221;
constexpr int32_t kTextEnterForDiamonds = 1222;
}  // namespace

bool StageStart::OnClick_Start() {
    // The request goes out only after the checks pass; false marks it as an entry without
    // diamonds.
    return CheckEntry() && SendStart(false);
}

bool StageStart::CheckStageType(eSTAGE_TYPE type) const {
    return stageRecord && stageRecord->stageType == type;
}

bool StageStart::IsOverLimit() const {
    return Manager::Instance()->IsUseCashDia(stageRecord);
}

// Accepting the offer opens the heart exchange but doesn't resume the start. False has been
// returned by then, so the player has to start again.
bool StageStart::CheckHearts(int32_t cost) {
    if (!SaveData_Wealth::Instance()->IsShort(eASSET_KIND::heart, cost)) return true;
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextNoHearts),
                                          [] { UIPopup::Instance()->OpenChargeHeart(); });
    return false;
}

bool StageStart::CheckDiamonds(int32_t cost) {
    if (!SaveData_Wealth::Instance()->IsShort(eASSET_KIND::cash, cost)) return true;
    UIPopup::Instance()->OpenMsg_Ok(GetText(kTextNoDiamonds));
    return false;
}

// Shows the price without looking at the balance. OnStartStage_UseDia tests that when the player
// confirms, since it can change while the box is open.
void StageStart::OfferPaidEntry(int32_t cost) {
    UIPopup::Instance()->OpenMsg_purchase(GetText(kTextEnterForDiamonds),
                                          AssetDefine::GetIconPath(eASSET_KIND::cash, 0),
                                          GetText(kTextNoEntriesLeft), std::to_string(cost), {}, {}, {},
                                          [self = shared_from_this()] { self->OnStartStage_UseDia(); });
}

// shared_from_this requires a strategy owned by a shared_ptr, as those in startList are; one built
// on the stack would throw here.
StageStart::ResultAction StageStart::Answer() {
    return [self = shared_from_this()](eRESULT result) { self->OnStartStage(result); };
}

// The lambda holds its own copy of the stage pointer, so a SetStageRecord during the fade doesn't
// change which battle opens.
void StageStart::FadeIntoStage(const StageRecord* stage) {
    if (UIScene* scene = Manager::Instance()->getUI())
        scene->fade->FadeIn([stage] { Manager::Instance()->OpenStage(stage); }, UIFade::kSceneChangeSeconds);
}

void StageStart::OnStartStage(eRESULT result) {
    if (result == eRESULT::succ) FadeIntoStage(stageRecord);
    // Failures are reported too. The call goes through a copy because the action may start a
    // retry, which replaces resultAction while it is still running.
    if (ResultAction action = resultAction) action(result);
}

// StageStart_Adventure

bool StageStart_Adventure::CheckStageType(eSTAGE_TYPE type) const {
    // Accepts by exclusion, so a new stage type lands here by default. A type that gets its own
    // strategy must also be excluded here: this one comes first in startList and would otherwise
    // take it.
    return !SaveData_Stage::IsPvpType(type) && type != eSTAGE_TYPE::guild_raid &&
           type != eSTAGE_TYPE::tower && type != eSTAGE_TYPE::cragmere;
}

bool StageStart_Adventure::HasPaidEntry() const {
    return !stageRecord->IsEventStage();
}

bool StageStart_Adventure::CheckEntry() {
    if (!Manager::Instance()->CheckStageEnterCondition(stageRecord)) return false;
    // The limit is tested before the hearts, so a player who has used up the plays isn't sent to
    // the heart exchange first. A paid entry tests hearts after the confirmation.
    if (!IsOverLimit()) return CheckHearts(stageRecord->stamina);
    if (HasPaidEntry())
        OfferPaidEntry(EtcInt(kEtcExtraPlayCash));
    else
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextNoEntriesLeft));
    return false;
}

void StageStart_Adventure::OnStartStage_UseDia() {
    // Diamonds come first, so a player short of both sees only the diamond message.
    if (CheckDiamonds(EtcInt(kEtcExtraPlayCash)) && CheckHearts(stageRecord->stamina)) SendStart(true);
}

bool StageStart_Adventure::SendStart(bool isUseCashDia) {
    return SendRequest(PacketData_StageStart{stageRecord->index, isUseCashDia}, Answer());
}

// StageStart_Pvp

void StageStart_Pvp::SetPvpInfo(std::shared_ptr<PvpCharInfo> opponent, bool isHistory) {
    pvpCharInfo = std::move(opponent);
    isPvpHistory = isHistory;
}

bool StageStart_Pvp::CheckStageType(eSTAGE_TYPE type) const {
    return SaveData_Stage::IsPvpType(type);
}

int32_t StageStart_Pvp::GetExtraPlayCost() const {
    // The offer and the later balance check both take their price from here, so the amount shown
    // is the amount tested.
    const bool isEvent = stageRecord->stageType == eSTAGE_TYPE::event_Pvp;
    return EtcInt(isEvent ? kEtcEventPvpExtraPlayCash : kEtcExtraPlayCash);
}

bool StageStart_Pvp::CheckEntry() {
    // SendStart reads the opponent's slot unchecked, so SetPvpInfo must have supplied one before
    // this passes.
    if (!pvpCharInfo) return false;
    if (!IsOverLimit()) return true;
    OfferPaidEntry(GetExtraPlayCost());
    return false;
}

void StageStart_Pvp::OnStartStage_UseDia() {
    if (CheckDiamonds(GetExtraPlayCost()) && CheckHearts(stageRecord->stamina)) SendStart(true);
}

bool StageStart_Pvp::SendStart(bool isUseCashDia) {
    const ePVP_TYPE ladder = SaveData_Stage::GetPvpType(stageRecord->stageType);
    // Tested at sending time, so it covers free and paid entries alike, including a ladder that
    // closes while the confirmation is open.
    if (Ladders::CheckClosed(ladder)) return false;
    SaveData_Pvp::Instance()->m_SelectPvPInfo = pvpCharInfo;
    return SendRequest(PacketData_PvpStart{pvpCharInfo->slot, isUseCashDia, ladder, isPvpHistory}, Answer());
}

StageStart::ResultAction StageStart_Pvp::Answer() {
    // Routes the answer through OnResult instead of the base handler. The cast is needed because
    // shared_from_this returns a pointer to the base; it is valid since the object is a
    // StageStart_Pvp.
    auto self = std::static_pointer_cast<StageStart_Pvp>(shared_from_this());
    return [self](eRESULT result) { self->OnResult(result); };
}

void StageStart_Pvp::OnResult(eRESULT result) {
    if (result != eRESULT::succ) return OnStartStage(result);
    // The target is set before OnStartStage, which begins the fade into the battle and then runs
    // resultAction.
    Manager::Instance()->SetPvpTarget(pvpCharInfo);
    OnStartStage(result);
    // The revenge is used up, so the history has to be fetched again.
    const ePVP_TYPE ladder = SaveData_Stage::GetPvpType(stageRecord->stageType);
    if (isPvpHistory) SaveData_Pvp::Instance()->GetDataInfo(ladder).resetTime_history = 0;
}

// StageStart_Tower

bool StageStart_Tower::CheckStageType(eSTAGE_TYPE type) const {
    return type == eSTAGE_TYPE::tower;
}

bool StageStart_Tower::CheckEntry() {
    if (!IsOverLimit()) return true;
    OfferPaidEntry(EtcInt(kEtcExtraPlayCash));
    return false;
}

void StageStart_Tower::OnStartStage_UseDia() {
    if (CheckDiamonds(EtcInt(kEtcExtraPlayCash))) SendStart(true);
}

bool StageStart_Tower::SendStart(bool isUseCashDia) {
    // The closing check stands first, so a closed tower sends nothing.
    return !Ladders::CheckClosed(ePVP_TYPE::tower) &&
           SendRequest(PacketData_StartTower{stageRecord->index, isUseCashDia}, Answer());
}

// StageStart_GuildRaid

bool StageStart_GuildRaid::CheckStageType(eSTAGE_TYPE type) const {
    return type == eSTAGE_TYPE::guild_raid;
}

bool StageStart_GuildRaid::SendStart(bool isUseCashDia) {
    // Only the packet differs from an ordinary stage. The checks are inherited, and with
    // HasPaidEntry false a used-up limit ends in a plain message.
    return SendRequest(PacketData_GuildRaidStart{stageRecord->index, isUseCashDia}, Answer());
}

// StageStart_Cragmere

bool StageStart_Cragmere::CheckStageType(eSTAGE_TYPE type) const {
    return type == eSTAGE_TYPE::cragmere;
}

bool StageStart_Cragmere::CheckEntry() {
    // There is no play limit and no paid entry here, and the hearts are tested against the global
    // island cost, not the record's stamina.
    return CheckHearts(EtcInt(kEtcIslandStamina));
}

bool StageStart_Cragmere::SendStart(bool) {
    const std::shared_ptr<CragmereMapDetail> map = SaveData_Cragmere::Instance()->detailMap;
    // Without a fetched territory no request is sent and the start counts as refused. The diamond
    // flag is ignored because this strategy offers no paid entry.
    return map && SendRequest(PacketData_CragmereStart{map->m_MapId, map->m_CSN, 0}, Answer());
}

// StageStartGroup

StageStartGroup::StageStartGroup()
    : startList{std::make_shared<StageStart_Adventure>(), std::make_shared<StageStart_Pvp>(),
                std::make_shared<StageStart_Tower>(), std::make_shared<StageStart_GuildRaid>(),
                std::make_shared<StageStart_Cragmere>()} {}

void StageStartGroup::SetStageRecord(const StageRecord* record) {
    stageRecord = record;
    // Each strategy gets the record, not just the matching one, so whichever GetStageStart picks
    // is ready to use.
    for (const std::shared_ptr<StageStart>& start : startList) start->SetStageRecord(record);
}

StageStart* StageStartGroup::GetStageStart() const {
    if (!stageRecord) return nullptr;
    for (const std::shared_ptr<StageStart>& start : startList)
        if (start->CheckStageType(stageRecord->stageType)) return start.get();
    Log::Error("Not Found StageType : " + EnumName(stageRecord->stageType));
    return nullptr;
}

StageStart* StageStartGroup::PrepareRetry(const StageRecord* record, StageStart::ResultAction action) {
    if (!record) return nullptr;
    if (record->stageType != eSTAGE_TYPE::tower && !Manager::Instance()->CheckMod(record)) return nullptr;
    // Stored before the lookup, because GetStageStart chooses by the group's own record.
    SetStageRecord(record);
    StageStart* start = GetStageStart();
    // Assigned even when empty, so a callback from an earlier retry can't hear the result of this
    // one.
    if (start) start->resultAction = std::move(action);
    return start;
}

// This is more than a silent test: it replaces the stored record and action, and CheckEntry can
// open the heart box or the paid offer. If the player accepts that offer, the request goes out
// although false was returned here.
bool StageStartGroup::CheckRetry(const StageRecord* record, StageStart::ResultAction action) {
    StageStart* start = PrepareRetry(record, std::move(action));
    return start && start->CheckEntry();
}

bool StageStartGroup::Retry(const StageRecord* record, StageStart::ResultAction action) {
    StageStart* start = PrepareRetry(record, std::move(action));
    // OnClick_Start runs CheckEntry itself, so Retry needs no CheckRetry before it.
    return start && start->OnClick_Start();
}
