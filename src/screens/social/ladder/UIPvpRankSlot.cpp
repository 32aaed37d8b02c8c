/*
 * Fills the rows of two lists, the ranking of a ladder and the attacks on the player's team. The
 * one-argument Open() of a ranking row writes the common fields and shows the points as a time;
 * the one with a tier calls it and then replaces the score. Both kinds of row take their names and
 * tamer icons from OtherPlayers.
 */
#include "screens/social/ladder/UIPvpRankSlot.h"

#include "core/TimeUtil.h"
#include "net/requests/LadderRequests.h"
#include "screens/social/ladder/Ladders.h"
#include "tables/social/PVPRankTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
const Registered<UIPvpRankSlot> registered;
const Registered<UIPvpDefenceResultSlot> registeredResult;
}  // namespace

// UIPvpRankSlot

void UIPvpRankSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textRank", textRank)("textName", textName)("textScore", textScore)("imgMine", imgMine);
    bind.Maybe("imgGrade", imgGrade);
}

void UIPvpRankSlot::Open(const PvpRank& row, const PVPRankRecord* tier) {
    // Has to come first, as it writes the points as a clear time and hides the grade. Without a
    // tier the grade stays hidden.
    Open(row);
    SetText(textScore, Util::GetGoldText_T1(row.point));
    if (tier) SetIcon(imgGrade, tier->icon);
}

void UIPvpRankSlot::Open(const PvpRank& row) {
    UISlot::Open();
    SetText(textRank, Format(GetText(kTextRank), row.rank));
    SetText(textName, OtherPlayers::Name(row.charName));
    SetText(textScore, TimeUtil::GetTimeDest(static_cast<float>(row.point)));
    SetIcon(icon, row.tamerId > 0 ? OtherPlayers::TamerIcon(row.tamerId) : "");
    SetImgActive(imgMine, OtherPlayers::IsMe(row.charName));
    SetGrade(false);
}

void UIPvpRankSlot::OpenSample() {
    Send(PacketData_PvpRank{1, ePVP_TYPE::pvp}, [this](eRESULT) {
        const auto& rows = SaveData_Pvp::Instance()->GetPvpRankGrop(ePVP_TYPE::pvp, 1)->rankList;
        if (!rows.empty())
            Open(rows[0], TableMgr::Instance()->pvpRankTable->GetLastRecord(ePVPRANK_TYPE::normal));
    });
}

void UIPvpRankSlot::SetGrade(bool show) {
    SetImgActive(imgGrade, show);
}

// UIPvpDefenceResultSlot

void UIPvpDefenceResultSlot::Widgets(Binder& bind) {
    UISlot::Widgets(bind);
    bind("textRank", textRank)("textName", textName)("textScore", textScore)("imgVictory", imgVictory);
}

void UIPvpDefenceResultSlot::Open(const PvpHistory& history) {
    UISlot::Open();
    // The row keeps its own copy, so getPvpHistory() does not depend on the list that the record
    // came from.
    m_history = history;
    SetImgActive(btnClick, history.isActive);
    SetIcon(icon, OtherPlayers::TamerIcon(history.tamerId));
    SetText(textName, OtherPlayers::Name(history.charName));
    SetText(textRank, Ladders::RankText(history.rank));
    SetIcon(imgVictory, history.isVictory ? "icon/etc/win" : "icon/etc/lose");

    const int32_t change = history.addPvpPoint;
    // A loss brings its own minus sign, a gain needs a plus: 15 shows as "+15", and 0 as "+0".
    SetText(textScore, change < 0 ? Util::GetGoldText_T1(change) : Format("+{0}", change));
    // If the theme has no such colour, the text keeps the one it has.
    if (Color color; Theme::FindColor(change < 0 ? "bad" : "calm", color)) SetTextColor(textScore, color);
}

void UIPvpDefenceResultSlot::OpenSample() {
    Send(PacketData_PvpHistory{ePVP_TYPE::pvp}, [this](eRESULT) {
        const auto& attacks = SaveData_Pvp::Instance()->GetDataInfo(ePVP_TYPE::pvp).historyList;
        if (!attacks.empty()) Open(attacks[0]);
    });
}
