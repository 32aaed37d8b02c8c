/*
 * Chooses the team for a stage type and keeps the player's teams and representative creature.
 * Ladder types are sent to SaveData_Pvp; other types map to a preset group, which holds numbered
 * decks and the index of the selected one. Groups and decks are made on first use, so even a
 * lookup can add to deckList. Setters raise m_isChange for the data kept on the device and call
 * SetNotify.
 */
#include "state/device/SaveData_Deck.h"

#include "core/Manager.h"
#include "state/creature/SaveData_Entity.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/TableMgr.h"
#include "tables/creature/EntityTable.h"
#include "tables/stage/StageTable.h"

std::shared_ptr<DeckSaveDataGroup> PresetDeckGroup::GetDeckSaveDataGroup(int32_t index) {
    return FindOrAdd(dataList, &DeckSaveDataGroup::index, index);
}

bool SaveData_Deck::IsPvpDeck(eSTAGE_TYPE type) {
    return type == eSTAGE_TYPE::pvp || type == eSTAGE_TYPE::event_Pvp || type == eSTAGE_TYPE::tower;
}

int32_t SaveData_Deck::GetDeckIdx(eSTAGE_TYPE type) {
    // Defence uses group 100 and cragmere 110. The remaining types share group 1, so a deck
    // selected for one of them is selected for all of them.
    if (type == eSTAGE_TYPE::defence) return 100;
    return type == eSTAGE_TYPE::cragmere ? 110 : 1;
}

std::shared_ptr<PresetDeckGroup> SaveData_Deck::GetPresetDeckGroup(eSTAGE_TYPE type) {
    return FindOrAdd(deckList, &PresetDeckGroup::presetIdx, GetDeckIdx(type));
}

std::shared_ptr<DeckSaveDataGroup> SaveData_Deck::GetDeckGroup(eSTAGE_TYPE type, int32_t index) {
    if (IsPvpDeck(type)) return SaveData_Pvp::Instance()->GetDeckGroup();
    return GetPresetDeckGroup(type)->GetDeckSaveDataGroup(index);
}

std::shared_ptr<DeckSaveDataGroup> SaveData_Deck::GetSelectDeckGroup(eSTAGE_TYPE type) {
    return IsPvpDeck(type) ? SaveData_Pvp::Instance()->GetDeckGroup() : GetSelectLocalGroup(type);
}

std::shared_ptr<DeckSaveDataGroup> SaveData_Deck::GetSelectDeckGroup(const StageRecord& stage) {
    return GetSelectDeckGroup(stage.stageType);
}

std::shared_ptr<DeckSaveDataGroup> SaveData_Deck::GetStageDeckGroup() {
    const StageRecord* stage = Manager::Instance()->getStageRecord();
    return stage ? GetSelectDeckGroup(*stage) : nullptr;
}

std::shared_ptr<DeckSaveDataGroup> SaveData_Deck::GetSelectLocalGroup(eSTAGE_TYPE type) {
    // There is no ladder test here, unlike in GetSelectDeckGroup: a ladder type gets the selected
    // deck of group 1 on the device.
    return GetPresetDeckGroup(type)->GetSelectGroup();
}

void SaveData_Deck::SetSelectGroup(eSTAGE_TYPE type, const DeckSaveDataGroup* deck) {
    if (!deck) return;
    GetPresetDeckGroup(type)->SetSelectGroupIdx(deck->index);
    SetNotify(true);
    m_isChange = true;
}

void SaveData_Deck::SetDeck(eSTAGE_TYPE type, const DeckSaveDataGroup& deck) {
    GetDeckGroup(type, deck.index)->SetData(deck);
    m_isChange = true;
    SetNotify(true);
}

void SaveData_Deck::SetTypicalEntitiy(int32_t tableIdx) {
    typicalIdx = tableIdx;
    SetNotify(true);
    m_isChange = true;
}

const EntityRecord* SaveData_Deck::GetTypicalEntity() const {
    const SaveData_Entity& entities = *SaveData_Entity::Instance();
    if (entities.dataList.empty()) return nullptr;
    if (typicalIdx != 0) {
        // Any form that the player's creature has reached or passed.
        const EntityRecord* picked = TableMgr::Instance()->entityTable->GetRecord(typicalIdx);
        const auto owned = picked ? entities.GetEntityData_Piece(picked->zibbetidx) : nullptr;
        // The owned creature may have evolved past the picked form. With a pick of grade 2, an
        // owned grade 3 of the same line keeps the pick, while an owned grade 1 falls through to
        // the first creature in the list. The owned record needs no null test, as
        // GetEntityData_Piece matches on it.
        if (owned && owned->getRecord()->evolutionGrade >= picked->evolutionGrade) return picked;
    }
    return entities.dataList.front()->getRecord();
}
