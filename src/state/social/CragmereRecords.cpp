/*
 * Copies the island's server messages into plain records and answers questions about shields,
 * produced souls and storage. The constructors take what they need out of the message, so a record
 * does not depend on its buffer afterwards. Times are kept twice, as the server's Unix number and
 * as a DateTime: the number tells whether a time is set at all, and the DateTime is compared with
 * the server clock when a question is asked. Storage questions use the storage level as an index
 * into the upgrade table.
 */
#include "state/social/CragmereRecords.h"

#include <algorithm>

#include "core/TimeUtil.h"
#include "engine/data/Format.h"
#include "net/channel/Server.h"
#include "protocol/MessageList.h"
#include "protocol/island_generated.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "tables/creature/TamerTable.h"
#include "tables/social/CragmereSoulUpgradeTable.h"

using flatbuffers::GetString;
using namespace nsProtocol_HTTP;

namespace {
const CragmereSoulUpgradeTable& Upgrades() {
    return *TableMgr::Instance()->cragmereSoulUpgradeTable;
}

DateTime Now() {
    return Server::Instance()->getNowTime();
}

/// Rounds down to whole ticks. A negative number gives 0.
int32_t Count(double ticks) {
    // The clamp must come before the cast, because converting a double outside the range of
    // int32_t is undefined.
    return static_cast<int32_t>(std::clamp(ticks, 0.0, double{INT32_MAX}));
}

std::string Clock(TimeSpan span) {
    return Format("{0:00}:{1:00}:{2:00}", span.Hours(), span.Minutes(), span.Seconds());
}
}  // namespace

CragmereMapInfo::CragmereMapInfo(const BattleMapBasicInfoData& map)
    : m_CSN(map.CSN()),
      m_MapID(map.MapID()),
      m_TamerID(map.TamerID()),
      m_userLevel(map.CharLevel()),
      m_UpdateTime(map.UpdateTime()),
      m_sysUpdate(TimeUtil::GetTime_Unix(map.UpdateTime())) {
    SetShieldTime(map.ItemRemainMsec());
    // Serials of 0 or less are skipped, so 7, 0, 9, 0, 0 becomes 7, 9. An index in m_ZsnList
    // therefore does not tell the creature's place.
    for (int64_t serial : {map.ZSN1(), map.ZSN2(), map.ZSN3(), map.ZSN4(), map.ZSN5()})
        if (serial > 0) m_ZsnList.push_back(serial);
}

// The DateTime copies are not stored. A record read back has only the Unix numbers, so derive the
// copies again before asking it about ticks or its shield.
void CragmereMapInfo::Fields(Archive& a) {
    a("m_CSN", m_CSN)("m_MapID", m_MapID)("m_TamerID", m_TamerID)("m_userLevel", m_userLevel);
    a("m_UpdateTime", m_UpdateTime)("m_shieldTime", m_shieldTime)("m_ZsnList", m_ZsnList);
}

void CragmereMapInfo::SetShieldTime(int64_t time) {
    m_shieldTime = time;
    m_sysShield = TimeUtil::GetTime_Unix(time);
}

// With a tick of 600 seconds, 1500 seconds give 2. The guard avoids a division by zero, and a
// count from 1970 when no time is set.
int32_t CragmereMapInfo::getTickCnt() const {
    const float tick = EtcFloat(kEtcIslandHarvestSeconds);
    if (m_UpdateTime == 0 || tick <= 0) return 0;
    return Count((Now() - m_sysUpdate).TotalSeconds() / tick);
}

bool CragmereMapInfo::UseSheild() const {
    return m_shieldTime != 0 && m_sysShield >= Now();
}

std::string CragmereMapInfo::getLastShieldTime() const {
    return Clock(m_sysShield - Now());
}

const TamerRecord* CragmereMapInfo::getTamer() const {
    return TableMgr::Instance()->tamerTable->GetRecord(m_TamerID);
}

CragmereUserData::CragmereUserData(const ZibbetBasicCommon& zibbet)
    : m_Pos(zibbet.Pos()), m_Zsn(zibbet.ZSN()), m_ZibbetIdx(zibbet.ZibbetID()) {}

CragmereHistory::CragmereHistory(const BattleHistory_Common& row)
    : m_charLevel(row.CharLevel()),
      m_charName(GetString(row.SzCharName())),
      m_tamerID(row.TamerID()),
      m_isWin(row.WinLose()),
      m_updateTime(row.UpdateTime()),
      m_sysUpdateTime(TimeUtil::GetTime_Unix(row.UpdateTime())) {}

// ItemRemainMsec is used as the Unix time at which the shield ends, whatever its name says.
CragmereMapDetail::CragmereMapDetail(const S2C_Battle_Map_Detail& answer)
    : m_CSN(answer.CSN()),
      m_MapId(answer.MapID()),
      m_Name(GetString(answer.SzName())),
      m_Lv(answer.CharLevel()),
      m_UpdateTime(answer.UpdateTime()),
      m_shieldTime(answer.ItemRemainMsec()),
      m_update(TimeUtil::GetTime_Unix(answer.UpdateTime())),
      m_shield(TimeUtil::GetTime_Unix(answer.ItemRemainMsec())) {
    for (const ZibbetBasicCommon* zibbet : MessageList<ZibbetBasicCommon>(answer.ZibbetInfo()))
        SetZibbet(*zibbet);
    for (const BattleHistory_Common* row : MessageList<BattleHistory_Common>(answer.BattleHistory()))
        _historyList.emplace_back(*row);
}

void CragmereMapDetail::SetZibbet(const ZibbetBasicCommon& zibbet) {
    // The serial decides what counts as a duplicate, and the first entry stays.
    const bool isHeld = std::any_of(_fileUserDatas.begin(), _fileUserDatas.end(),
                                    [&](const CragmereUserData& user) { return user.m_Zsn == zibbet.ZSN(); });
    if (!isHeld) _fileUserDatas.emplace_back(zibbet);
}

int32_t CragmereMapDetail::getTickCnt() const {
    return m_UpdateTime == 0 ? 0 : Count((Now() - m_update).TotalSeconds() / 3600);
}

bool CragmereMapDetail::UseSheild() const {
    return m_shieldTime != 0 && m_shield >= Now();
}

std::string CragmereMapDetail::getLastShieldTime() const {
    return Clock(m_shield - Now());
}

BattleMapReposit::BattleMapReposit(const BattleMapRepositCommon& storage)
    : m_iZibPoint(storage.IZibPoint()), m_repoLv(storage.ByRepoLv()), m_slotCnt(storage.BySlotCnt()) {}

// Level 0 has no upgrade behind it, so its size comes from the general settings. From level 1 on,
// the step that led to the level holds the size: level 2 reads step 1.
int32_t BattleMapReposit::getCurInven() const {
    if (m_repoLv <= 0) return EtcInt(kEtcIslandFirstStorage);
    const CragmereSoulUpgradeRecord* step = Upgrades().GetRecord(F_UpgradeType::storage, m_repoLv - 1);
    return step ? step->zibsoulValue : 0;
}

const CragmereSoulUpgradeRecord* BattleMapReposit::getNextUpgradeRecord() const {
    const auto& steps = Upgrades().GetRecordList(F_UpgradeType::storage);
    // The level is also the index of the next step: level 0 gives the first one, and with 3 steps
    // level 3 gives null.
    return m_repoLv < static_cast<int32_t>(steps.size()) ? steps[m_repoLv] : nullptr;
}

bool BattleMapReposit::isUpgrade() const {
    return m_repoLv + 1 < static_cast<int32_t>(Upgrades().getRecordList().size());
}

BattleReward::BattleReward(const BattleMapRewardCommon& reward)
    : m_beforZibSoul(reward.IZibSoul()), m_reciveReward(reward.ByRecvReward()), m_winCnt(reward.WWinCnt()) {}

BattlWinData::BattlWinData(const BattleMapWinnerCommon& winner)
    : m_charName(GetString(winner.CharName())),
      m_csn(winner.BiCSN()),
      m_tamerId(winner.TamerID()),
      m_winCnt(winner.WWinCnt()),
      m_zibSoul(winner.IZibPoint()),
      m_mapId(winner.ByWinMapID()) {}
