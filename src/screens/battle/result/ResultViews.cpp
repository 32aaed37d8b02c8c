/*
 * Fills the widgets that several result screens share with the state after a battle. ExpGainView
 * compares the levels noted in the packet with the current save data, so that data must already
 * contain the gains when ShowTamer and ShowTeam run. Both leave a flag for a risen level, which
 * LvUpUpdate turns into one sound on a later call.
 */
#include "screens/battle/result/ResultViews.h"

#include "core/TimeUtil.h"
#include "net/requests/StageRequests.h"
#include "net/requests/TowerRequests.h"
#include "protocol/ladder_generated.h"
#include "screens/battle/result/UITamerLvUpDlg.h"
#include "state/account/SaveData_User.h"
#include "state/creature/EntitySaveData.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/stage/StageTable.h"
#include "ui/Screen.h"
#include "ui/displays/UIShowEntityRT.h"
#include "ui/displays/UIShowExp.h"
#include "ui/widgets/UIImgSelect.h"

namespace {
constexpr int32_t kTextExpGained = 280;
constexpr int32_t kTextUnranked = 367;
constexpr int32_t kTextTowerRank = 409;
constexpr int32_t kTextFloor = 445;

/// Whoever is at their highest level gains less, or nothing.
std::string ExpText(int32_t exp, int32_t before, int32_t now) {
    // With 120 exp and a total that went from 9950 to 10000, the text says 50; with an unchanged
    // total it says 0.
    return Format(GetText(kTextExpGained), Util::GetGoldText(std::min(exp, now - before)));
}

/// Without a note of the level before the battle, a bar does not count up.
LastExpData OrNothing(const LastExpData* before) {
    return before ? *before : LastExpData();
}

bool HasRisen(const LastExpData& before, int32_t level) {
    // An unknown earlier level must not pass for a rise, so kNoCountUp is ruled out first.
    return before.lv != UIShowExp::kNoCountUp && before.lv < level;
}
}  // namespace

void SetMark(UIImgSelect& mark, bool hasWon) {
    mark.SetIndex(hasWon ? 0 : 1);
}

void ExpGainView::ShowTamer(const PacketData_StageEnd& packet, int32_t exp, UIShowExp& bar,
                            Text& textAddExp) {
    const SaveData_User& user = *SaveData_User::Instance();
    const LastExpData before = packet.lastLv_user.value_or(LastExpData());
    if (HasRisen(before, user.GetLevel())) {
        isTamerLvUp = true;
        UIPopup::Instance()->OpenDlg<UITamerLvUpDlg>(user.GetLevel());
    }
    bar.Open(user.GetLevel(), user.GetMaxLevel(), user.GetCurExp(), user.GetMaxExp(), before.lv,
             before.GetExpRate());
    textAddExp.SetText(ExpText(exp, before.total, user.exp));
}

void ExpGainView::ShowTeam(const PacketData_StageEnd& packet, const BattleReport& report, int32_t exp,
                           const Mvp& mvp, UISlotList<UIEntitySlot_Result>& cells) {
    const auto before = [&](const EntitySaveData& creature) {
        return OrNothing(packet.GetLastLvData(creature.slotIdx));
    };
    SaveList<EntitySaveData> team = report.GetTeamByDamage();
    // Runs over the whole team while the best creature is still in it, so its level-up counts too.
    for (const auto& creature : team) isZibbetLvUp |= HasRisen(before(*creature), creature->GetLevel());

    if (!team.empty()) {
        const EntitySaveData& best = *team.front();
        mvp.bar.Open(best.GetLevel(), EntitySaveData::GetMaxLevel(), best.GetCurExp(), best.GetMaxExp(),
                     before(best).lv, before(best).GetExpRate());
        mvp.model.Open(best.tableIdx);
        // A non-empty team implies a stage, because GetTeam returns nothing without one. The
        // stage's value is a percentage and the cast cuts off the fraction: 45 with 130 exp gives
        // 58.5 and so 58.
        const auto shared = static_cast<int32_t>(report.stage->expzibbetvalue * exp / 100.0);
        mvp.textAddExp.SetText(ExpText(shared, before(best).total, best.exp));
        team.erase(team.begin());
    }
    cells.Fill(team, [&](UIEntitySlot_Result& cell, const auto& creature) {
        cell.Open(creature, static_cast<float>(exp), before(*creature).lv, 0);
    });
}

// A risen player level sounds at the next call, while a risen creature waits until a cell has
// stopped counting. Null cells are passed over.
void ExpGainView::LvUpUpdate(const UISlotList<UIEntitySlot_Result>& cells) {
    const auto hasStopped = [](const UIEntitySlot_Result* cell) { return cell && cell->getisTweenStop(); };
    if (!isTamerLvUp && !(isZibbetLvUp && std::ranges::any_of(cells.getSlotList(), hasStopped))) return;
    // Both flags go at once, so a rise on both sides gives one sound and later calls stay silent.
    isTamerLvUp = isZibbetLvUp = false;
    SoundMgr::Instance()->Play("Sound/fx/level_up_zibbet");
}

void TowerTimesView::Widgets(Binder& bind) {
    bind("textTowerTitle", TextTitle)("textClearTime", TextClearTime)("textBestTime", TextBestTime);
    bind("textRank", TextRank)("newRecord", NewRecord);
}

void TowerTimesView::Show(const PacketData_EndTower& packet, const StageRecord& floor) const {
    const int32_t rank = SaveData_Pvp::Instance()->GetRank(ePVP_TYPE::tower);
    TextRank->SetText(rank > 0 ? Format(GetText(kTextTowerRank), rank) : GetText(kTextUnranked));
    // Without an answer the clear time counts as 0, while the best time and the record mark come
    // from the packet itself.
    TextClearTime->SetText(
        TimeUtil::GetClearTimeText(packet.packetResult ? packet.packetResult->StageClearTick() : 0));
    TextBestTime->SetText(TimeUtil::GetClearTimeText(packet.bestTime));
    TextTitle->SetText(Format(GetText(kTextFloor), floor.stage));
    NewRecord->SetActive(packet.IsBestRecord);
}
