/*
 * Draws the health bars of both teams, the name and picture of each leader, and the wave title.
 * Opening runs ResetData, which fills in both sides, writes the title and refills the user's bar;
 * the enemy's bar waits for SetEnemyHp. Refill stores the team's total health and SetHP measures
 * against that stored total, so a team's Refill has to come before its SetHP calls. In the frame
 * only the title is kept up to date.
 */
#include "screens/battle/hud/UIHpBar.h"

#include "battle/turn/PlayTurnPosGroup.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "engine/anim/Tweens.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/creature/EntityTable.h"
#include "tables/creature/TamerTable.h"
#include "tables/stage/StageTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
const Registered<UIHpBar> registered;

constexpr int32_t kTextWave = 40250;
constexpr float kRefillSeconds = 0.5f, kChangeSeconds = 0.2f;
}  // namespace

void UIHpBar::Widgets(Binder& bind) {
    bind("textUserName", m_textUserName)("textEnemyName", m_textEnemyName)("centerTitle", m_CenterTitle);
    bind("imgUser", m_ImgUser)("imgEnemyMon", m_ImgEnemyMon)("imgEnemyUser", m_ImgEnemyUser);
    bind("userBar", m_user.tween)("enemyBar", m_enemy.tween);
}

void UIHpBar::Open() {
    UIBase::Open();
    ResetData();
}

void UIHpBar::ResetData() {
    std::shared_ptr<TamerSaveData> tamer = SaveData_Tamer::Instance()->GetSelectTamerData();
    SetIcon(m_ImgUser, GetTamerIcon(SaveData_Tamer::Instance()->GetSelectRecord()));
    SetText(m_textUserName, tamer ? SaveData_User::Instance()->nickName : "");
    if (const StageRecord* stage = Manager::Instance()->getStageRecord()) ShowEnemy(*stage);
    UpdateLogic();
    // Ends on a full bar whatever the present health is; the next SetHP moves it to the real
    // share.
    Refill(eTEAM::user);
}

void UIHpBar::ShowEnemy(const StageRecord& stage) {
    // Only one of the two pictures is set below, so both are reset first. Otherwise the unused one
    // could keep what an earlier stage showed.
    SetIcon(m_ImgEnemyMon, "");
    SetIcon(m_ImgEnemyUser, "");
    if (ShowOpponent(stage)) return;
    const EntityRecord* boss = stage.getBossRecord();
    SetIcon(m_ImgEnemyMon, boss ? boss->icon : m_defaultEnemyIcon);
    SetText(m_textEnemyName, boss ? boss->getName() : "");
}

// The stage type alone is not enough: each case also needs its data, and without it the result is
// false and ShowEnemy falls back to the boss. The tower takes the first entry of charInfoList.
bool UIHpBar::ShowOpponent(const StageRecord& stage) {
    auto show = [this](const TamerRecord* tamer, const std::string& name) {
        SetIcon(m_ImgEnemyUser, GetTamerIcon(tamer));
        SetText(m_textEnemyName, name);
        return true;
    };
    const SaveData_Pvp& pvp = *SaveData_Pvp::Instance();
    const std::shared_ptr<CragmereMapDetail>& map = SaveData_Cragmere::Instance()->detailMap;
    if (stage.stageType == eSTAGE_TYPE::pvp && pvp.m_SelectPvPInfo)
        return show(pvp.m_SelectPvPInfo->getTamerRecord(), OtherPlayers::Name(pvp.m_SelectPvPInfo->charName));
    if (stage.stageType == eSTAGE_TYPE::cragmere && map && map->m_CSN != 0)
        return show(TableMgr::Instance()->tamerTable->GetRecord(map->m_TamerID),
                    OtherPlayers::Name(map->m_Name));
    if (stage.stageType == eSTAGE_TYPE::tower && !pvp.charInfoList.empty())
        return show(pvp.charInfoList.front()->getTamerRecord(),
                    OtherPlayers::Name(pvp.charInfoList.front()->charName));
    return false;
}

void UIHpBar::UpdateLogic() {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    // The wave is capped at the last one, so a count of 4 out of 3 still shows 3. Without a battle
    // the shown wave is compared with itself and the title stays.
    const int32_t wave = logic ? std::min(logic->getWave(), logic->getMaxWave()) : m_shownWave;
    if (std::exchange(m_shownWave, wave) != wave) SetText(m_CenterTitle, Format(GetText(kTextWave), wave));
}

void UIHpBar::Refill(eTEAM team) {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    Bar& bar = BarOf(team);
    bar.tween->Start(0, 1, kRefillSeconds);
    bar.fill = 1;
    bar.maxHp = logic ? logic->GetGroup(team)->getTotalHP() : 0;
}

// Takes the health from the battle, not from the damage passed in. With a stored total of 2000 and
// 1500 left, the fill goes from 1 to 0.75.
void UIHpBar::SetHP(eTEAM team, float) {
    const Turn2D_SceneLogic* logic = Turn2D_SceneLogic::instance();
    if (!logic) return;
    Bar& bar = BarOf(team);
    const float fill = bar.maxHp > 0 ? std::min(1.0f, logic->GetGroup(team)->getCurHP() / bar.maxHp) : 0;
    // bar.fill holds the target of the last move, so a hit during a running tween starts from that
    // target, not from the point the bar has reached.
    bar.tween->Start(std::exchange(bar.fill, fill), fill, kChangeSeconds);
}
