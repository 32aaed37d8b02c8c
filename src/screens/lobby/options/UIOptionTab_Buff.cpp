/*
 * Lists what the selected tamer and the team's families give in a battle, and ends that battle
 * once the player confirms giving up. The first Open fills the cells, and later ones show them
 * again unchanged. Giving up looks for the scene logic that is running, lane battle first and turn
 * battle second, and brings that one to its end.
 */
#include "screens/lobby/options/UIOptionTab_Buff.h"

#include "battle/lane/Def2D_SceneLogic.h"
#include "battle/lane/Def2D_SpawnLogic.h"
#include "battle/turn/Turn2D_SceneLogic.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/device/SaveData_Deck.h"
#include "tables/creature/SetTable.h"
#include "tables/stage/StageTable.h"
#include "ui/Sample.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextAskGiveUp = 1033;

const Registered<UIOptionTab_Buff> registered;

std::vector<FieldSetCount> FamiliesInBattle() {
    auto deck = SaveData_Deck::Instance()->GetStageDeckGroup();
    // No stage deck counts as a team without families, which leaves FillBuffs with the tamer at
    // most.
    return deck ? deck->GetFieldSetCountList() : std::vector<FieldSetCount>();
}
}  // namespace

void UIOptionTab_Buff::Widgets(Binder& bind) {
    bind("btnAbandonment", btnAbandonment)("attachSlot", attachSlot)("empty", m_empty);
}

void UIOptionTab_Buff::OnCreate() {
    SetBtn(btnAbandonment, [this] { OnClick_Abandonment(); });
    m_slotList = {attachSlot, "UI/Slot/UIBuffDestSlot_Pause"};
}

void UIOptionTab_Buff::Open() {
    UIBase::Open();
    // The exchange returns the old flag while it sets the new one, so the cells are filled on the
    // first Open only.
    if (!std::exchange(m_isInit, true)) FillBuffs();
}

void UIOptionTab_Buff::OpenSample() {
    Manager::Instance()->SetStageRecord(Sample::Stage());
    Open();
}

void UIOptionTab_Buff::FillBuffs() {
    m_slotList.CloseSlotList();
    int count = 0;
    if (auto tamer = SaveData_Tamer::Instance()->GetSelectTamerData())
        if (UIBuffDestSlot* slot = m_slotList.GetSlot(count++)) slot->Open(tamer);

    const std::vector<FieldSetCount> families = FamiliesInBattle();
    for (const SetRecord* set : TableMgr::Instance()->setTable->getRecordList()) {
        // A set is listed if its family has at least as many members as it asks for. Four members
        // satisfy both a set for two and a set for four, each with its own cell, but not one for
        // six.
        auto family = std::find_if(families.begin(), families.end(), [&](const FieldSetCount& members) {
            return members.setType == set->setType && members.count >= set->condition;
        });
        if (family == families.end()) continue;
        if (UIBuffDestSlot* slot = m_slotList.GetSlot(count++))
            slot->Open(*set, &*family, Define::GetZibbetFieldIconPath(set->setType));
    }
    SetImgActive(m_empty, count == 0);
}

void UIOptionTab_Buff::OnClick_Abandonment() {
    UIPopup::Instance()->OpenMsg_OkCancel(GetText(kTextAskGiveUp), Guard([this] { OpenBattleResult(); }));
}

void UIOptionTab_Buff::OpenBattleResult() {
    if (Def2D_SceneLogic* lane = Def2D_SceneLogic::instance()) {
        // No result state is set in a lane battle: the fall of the user's tower is what ends it.
        lane->getSpawn()->FellTower(eTEAM::user);
        UIPopup::Instance()->AllClose();
    } else if (auto* battle = Turn2D_SceneLogic::instance()) {
        // The pop-ups, this page's dialog among them, go before the state changes, so that
        // AllClose cannot remove anything the result state puts up.
        UIPopup::Instance()->AllClose();
        battle->getFsm()->SetState(ePLAY_STATE::result);
    }
}
