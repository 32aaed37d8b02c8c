/*
 * Lets the player edit a team by pairing a creature with a position. The two click handlers set
 * m_select_entity and m_select_deck, and CheckChangeSlot places the creature as soon as both are
 * set. Removals, swaps and placements end in OnChanged, which flags the change and redraws board,
 * roster and count. The edits go straight into the team passed to Open, so an owner that may
 * discard them has to pass a copy.
 */
#include "screens/stage/team/UIDeck.h"

#include <cmath>

#include "core/effects/Effect.h"
#include "engine/core/EnumName.h"
#include "net/requests/LadderRequests.h"
#include "screens/collection/roster/UIEntityListSortDlg.h"
#include "screens/stage/team/CampBuffTraining.h"
#include "state/account/SaveData_User.h"
#include "state/creature/EntitySaveData.h"
#include "state/device/SaveData_Deck.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/creature/EntityTable.h"
#include "ui/Screen.h"
#include "ui/panels/UIPanelText.h"
#include "ui/team/UIDeckSlotGroup.h"

namespace {
constexpr int32_t kTextAlreadyInTeam = 1042;
// Line i of the board uses this id plus i, so the third line reads text 1075.
constexpr int32_t kTextFirstCampBuffLine = 1073;
constexpr int32_t kTextTeamFull = 1111;
constexpr int32_t kTextLadderTeamEmpty = 1266;
constexpr int32_t kTextSaved = 1271;
constexpr float kLandEffectSize = 0.65f, kSetEffectSpeed = 2;
constexpr int32_t kSmallestSet = 2;

const Registered<UIDeck> registered;

bool HasSameKind(const DeckSaveDataGroup& team, const EntitySaveData& creature) {
    // Compares the kind and not the individual creature, so a second creature of the same kind
    // counts as a match.
    return std::ranges::any_of(team.GetEntitySaveData(),
                               [&](const auto& member) { return member->tableIdx == creature.tableIdx; });
}

int32_t CountFamily(const DeckSaveDataGroup& team, eSET_TYPE family) {
    for (const FieldSetCount& line : team.GetFieldSetCountList())
        if (line.setType == family) return line.count;
    // A family without a line in the list has no members.
    return 0;
}
}  // namespace

void UIDeck::Widgets(Binder& bind) {
    bind("entityLimit", entityLimit)("isUseClickEntity", isUseClickEntity);
    bind("deckGroup", deckGroup).Maybe("textMembers", textCount).Maybe("entityList", entityList);
    bind.Maybe("landEffect", m_effect)("fieldEffect", m_fieldEffect).Maybe("fieldPanel", m_fieldPanel);
    bind.Maybe("goBuffInfoDest", goBuffInfoDest)("campBuff", campBuffList);
}

void UIDeck::Open(const std::shared_ptr<DeckSaveDataGroup>& team) {
    Open();
    m_deckSaveData = team;
    CloseEffects();
    if (entityList) {
        entityList->Open(
            nullptr, [this](UIEntitySlot* cell) { OnClick_EntitySlot(cell); }, true);
        entityList->SetEquipDeck(team);
    }
    // Drops the selection left from an earlier team, which a first press would otherwise combine
    // with this one.
    ClearSelect();
    ShowDeckBuffInfo(true);
    ResetData();
}

void UIDeck::OpenSample() {
    Open(SaveData_Deck::Instance()->GetSelectDeckGroup(eSTAGE_TYPE::easy));
}

void UIDeck::ResetData() {
    if (!m_deckSaveData) return;
    deckGroup->Open(m_deckSaveData, [this](UIDeckSlot* slot) { OnClick_DeckSlot(slot); });
    if (entityList) entityList->ResetData();
    SetText(textCount, Format("{0}/{1}", m_deckSaveData->GetEntityCount(), entityLimit));
    ResetCampBuffData();
}

void UIDeck::ResetCampBuffData() {
    for (int i = 0; i < CampBuffTraining::kCount; ++i) {
        const auto buff = SaveData_User::Instance()->GetCampBuffData(i);
        // A board may have fewer texts than there are buffs; the surplus buffs are not shown.
        if (i >= std::ssize(campBuffList)) continue;
        // Only the size is shown, so a value of -5 reads as 5. The sign is left to the text.
        const double first = ShownNumber(std::abs(buff->GetStatValue(0)));
        const double second = ShownNumber(std::abs(buff->GetStatValue(1)));
        // A buff that gives nothing leaves its line blank instead of printing zeros.
        const bool isEmpty = first == 0 && second == 0;
        SetText(campBuffList[i], isEmpty ? "" : Format(GetText(kTextFirstCampBuffLine + i), first, second));
    }
}

void UIDeck::UpdateLogic() {
    if (m_effect && m_effect->isOpen()) m_effect->UpdateLogic();
    // These effects are only closed here: updating them would make them play at the game's speed.
    for (Effect* effect : m_fieldEffect)
        if (effect->isOpen() && effect->IsStop()) effect->Close();
    if (m_fieldPanel && m_fieldPanel->isOpen()) m_fieldPanel->UpdateLogic();
}

void UIDeck::CloseEffects() {
    SetImgActive(m_effect, false);
    SetImgActive(m_fieldPanel, false);
    for (Effect* effect : m_fieldEffect) effect->Close();
}

void UIDeck::SelectEntity(UIEntitySlot* cell) {
    m_select_entity = cell ? cell->getSaveData() : nullptr;
    if (entityList) entityList->SetSelect(cell);
}

void UIDeck::SelectDeck(UIDeckSlot* slot) {
    // The old mark goes first, so selecting the same position again still leaves it marked.
    if (m_select_deck) m_select_deck->SetSelect(false);
    m_select_deck = slot;
    if (slot) slot->SetSelect(true);
}

void UIDeck::ClearSelect() {
    SelectEntity(nullptr);
    SelectDeck(nullptr);
}

void UIDeck::OnChanged() {
    SaveData_Deck::Instance()->SetChange(true);
    ResetData();
}

void UIDeck::Refuse(int32_t text) {
    ClearSelect();
    UIPopup::Instance()->OpenMsg_Ok(GetText(text));
}

void UIDeck::OnClick_EntitySlot(UIEntitySlot* cell) {
    if (!cell) return;
    // The roster has highlighted the cell already. A locked creature defends a territory of the island.
    if (!isUseClickEntity || cell->isLock()) return SelectEntity(nullptr);

    // The position of the creature selected before this press, or null if none is selected or it
    // is not in the team.
    const auto held =
        m_select_entity ? m_deckSaveData->GetDeckData_EntitySlot(m_select_entity->slotIdx) : nullptr;
    if (m_select_entity && cell->getSaveData() == m_select_entity) {
        // A second press takes a member out of the team; for a creature outside it, the press only
        // ends the selection.
        if (!held) return SelectEntity(nullptr);
        m_deckSaveData->Delete(held->slot);
        ClearSelect();
        return OnChanged();
    }
    // The marked position belongs to the previous creature. If it stayed selected, CheckChangeSlot
    // would put the newly pressed creature in its place.
    if (held && m_select_deck && m_select_deck->saveData == held) SelectDeck(nullptr);
    SelectEntity(cell);
    CheckChangeSlot();
    // Still selected means that nothing was placed or refused. Marking the creature's own position
    // lets a press on another one move it there.
    if (!m_select_deck && m_select_entity) SelectDeck(deckGroup->GetDeck(m_select_entity->slotIdx));
}

void UIDeck::OnClick_DeckSlot(UIDeckSlot* slot) {
    if (!isUseClickEntity || !slot) return;
    if (entityList && !entityList->getSelectSlot()) SelectEntity(nullptr);  // a filter hides the creature
    if (!m_select_deck) {
        SelectDeck(slot);
        return CheckChangeSlot();
    }
    if (slot == m_select_deck) {
        // On an empty position the second press only ends the selection.
        if (slot->saveData->GetEntityData()) m_deckSaveData->Delete(slot->saveData);
        SelectDeck(nullptr);
    } else {
        // Swapping with an empty position simply moves the creature, as an empty one holds 0.
        std::swap(slot->saveData->entitySlot, m_select_deck->saveData->entitySlot);
        ClearSelect();
    }
    OnChanged();
}

void UIDeck::CheckChangeSlot() {
    if (!m_select_entity || !m_select_deck) return;
    DeckSaveDataGroup& team = *m_deckSaveData;
    DeckSaveData& target = *m_select_deck->saveData;
    // Only an empty target can make the team larger. With a limit of 5 and five members it is
    // refused, while an occupied target gets past this test because its creature is replaced.
    if (!target.GetEntityData() && team.GetEntityCount() >= entityLimit) return Refuse(kTextTeamFull);
    // A creature already in the team leaves its old position, so it never stands twice. The test
    // for its kind is for newcomers only, as a member would match itself.
    if (const auto held = team.GetDeckData_EntitySlot(m_select_entity->slotIdx))
        team.Delete(held);
    else if (HasSameKind(team, *m_select_entity))
        return Refuse(kTextAlreadyInTeam);

    target.entitySlot = m_select_entity->slotIdx;
    if (m_effect) m_effect->Play(m_select_deck->Object()->Position(), Quat{}, kLandEffectSize, false);
    // Runs after the position is written, so that the newcomer is among the members it goes
    // through, and before ClearSelect, which drops the selection this reference comes from.
    PlaySetEffect(*m_select_entity);
    ClearSelect();
    OnChanged();
}

void UIDeck::PlaySetEffect(const EntitySaveData& placed) {
    const EntityRecord* record = placed.getRecord();
    if (!record || CountFamily(*m_deckSaveData, record->setType) < kSmallestSet) return;
    const std::vector<Ref<UIDeckSlot>>& board = deckGroup->deckSlotList;
    size_t next = 0;
    for (const std::shared_ptr<DeckSaveData>& position : m_deckSaveData->dataList) {
        const auto member = position->GetEntityData();
        if (!member || !member->getRecord() || member->getRecord()->setType != record->setType) continue;
        // Positions count from 1, so position 1 is board[0]. Members without a place on the board
        // or without a free effect are passed over.
        if (position->slot < 1 || position->slot > std::ssize(board) || next >= m_fieldEffect.size())
            continue;
        // Moves on only for members that get an effect: members on positions 1 and 4 use effects 0
        // and 1.
        Effect& effect = *m_fieldEffect[next++];
        effect.Open();
        effect.Play("fieldeff_" + EnumName(record->setType), board[position->slot - 1]->Object()->Position(),
                    Quat{}, 1, false);
        effect.SetSpeed(kSetEffectSpeed);
    }
    if (m_fieldPanel) m_fieldPanel->SetText(Define::GetZibbetFieldIconPath(record->setType));
}

void UIDeck::SendPvpDeck(const DeckSaveDataGroup& team, std::function<void()> done) {
    // An empty team is refused here, before a request is made.
    std::vector<ServerSNnValue> positions = SaveData_Pvp::GetDeckList(team);
    if (positions.empty()) {
        UIPopup::Instance()->OpenMsg_Ok(GetText(kTextLadderTeamEmpty));
        return;
    }
    SendRequest(PacketData_PvpZibbetPos{std::move(positions)}, [done](eRESULT result) {
        UIPopup* popup = UIPopup::Instance();
        // On any other result neither the box nor `done` follows from here.
        if (result == eRESULT::succ && popup) popup->OpenMsg_Ok(GetText(kTextSaved), done);
    });
}
