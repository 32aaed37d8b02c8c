/*
 * Gathers the lane team's modifiers and puts them on summoned creatures. The order is Init,
 * AddData for each member, SetBuffData, then ApplyBuff for each creature.
 */
#include "battle/lane/TeamBuffData.h"

#include "battle/creature/Entity.h"
#include "core/Manager.h"
#include "state/device/SaveData_Deck.h"

void TeamBuffData::Init() {
    m_DataList.clear();
    m_teamBuffs.Clear();
}

void TeamBuffData::AddData(std::shared_ptr<EntityData> member) {
    if (member && std::ranges::count(m_DataList, member) == 0) m_DataList.push_back(std::move(member));
}

void TeamBuffData::SetBuffData() {
    // This adds to what m_teamBuffs holds already, so a second call without Init would count the
    // members twice.
    for (const std::shared_ptr<EntityData>& member : m_DataList) m_teamBuffs.AddMember(*member);
    if (auto deck = SaveData_Deck::Instance()->GetStageDeckGroup())
        m_teamBuffs.SetTeamDeckBuff(deck->GetBuff());
}

void TeamBuffData::ApplyBuff(Entity* entity) const {
    if (!Entity::IsLife(entity)) return;
    EntityData& creature = *entity->getData();
    m_teamBuffs.ApplyMembers(creature);
    m_teamBuffs.ApplyTamerAndDeck(creature);  // the tamer's list stays empty on the lane
    TeamBuffs::SetStageBuffs(creature, false);
}
