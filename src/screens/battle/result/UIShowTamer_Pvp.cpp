/*
 * Fills one player's panel on the ladder result, for either side. Both ways in end in `Show`,
 * which sets the pictures, the name and the points; the winner's mark follows from the one battle
 * report, read as it is for the player and inverted for the opponent.
 */
#include "screens/battle/result/UIShowTamer_Pvp.h"

#include "screens/battle/result/BattleReport.h"
#include "screens/battle/result/ResultViews.h"
#include "state/account/SaveData_User.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/social/PvpCharInfo.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/creature/TamerTable.h"
#include "tables/social/PVPRankTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"
#include "ui/widgets/UIImgSelect.h"
#include "ui/widgets/UITweenText.h"

namespace {
const Registered<UIShowTamer_Pvp> registered;

constexpr float kCountSeconds = 1;
}  // namespace

void UIShowTamer_Pvp::Widgets(Binder& bind) {
    bind("imgTamer", imgTamer)("result", result)("textNickName", textNickName)("textPoint", textPoint);
    bind.Maybe("imgTier", imgTier);
}

// Looks the standing up by `m_pvpType`, so the overload with a type has to store it before it
// calls this one.
void UIShowTamer_Pvp::Open() {
    const PvpDataInfo& standing = SaveData_Pvp::Instance()->GetDataInfo(m_pvpType);
    Show(SaveData_Tamer::Instance()->GetSelectRecord(), SaveData_User::Instance()->nickName, standing.point,
         standing.rank);
    SetWinner(BattleReport::Current().isClear);
}

void UIShowTamer_Pvp::Open(ePVP_TYPE type) {
    m_pvpType = type;
    Open();
}

void UIShowTamer_Pvp::Open(ePVP_TYPE type, const PvpCharInfo& opponent, int32_t rank) {
    m_pvpType = type;
    Show(opponent.getTamerRecord(), OtherPlayers::Name(opponent.charName), opponent.pvpPoint, rank);
    // The report tells the player's outcome: a cleared battle means that the opponent has lost.
    SetWinner(!BattleReport::Current().isClear);
}

void UIShowTamer_Pvp::SetTier(bool show) {
    SetImgActive(imgTier, show);
}

void UIShowTamer_Pvp::SetWinner(bool hasWon) {
    SetMark(*result, hasWon);
}

void UIShowTamer_Pvp::Show(const TamerRecord* tamer, const std::string& name, int32_t points, int32_t rank) {
    UIBase::Open();
    if (tamer) SetIcon(imgTamer, tamer->GetTamerIcon(eICON_TYPE::pvp));
    // The tier depends on points and rank together. Without a matching record the tier picture is
    // left as it was, as is the tamer's picture without a tamer.
    if (const auto* tier = TableMgr::Instance()->pvpRankTable->GetRecord(ePVPRANK_TYPE::normal, points, rank))
        SetIcon(imgTier, tier->icon);
    SetText(textNickName, name);
    textPoint->Open(0, static_cast<float>(points), kCountSeconds);
}
