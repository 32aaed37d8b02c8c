/*
 * Binds a creature to a place of the formation by setting it idle and copying the place's position
 * and numbers into its data.
 */
#include "battle/turn/PlayTurnPos.h"

#include "battle/creature/EntityData.h"
#include "battle/creature/EntityFsm.h"
#include "engine/res/Template.h"

namespace {
const Registered<PlayTurnPos> registered;
}  // namespace

constexpr float kEntryDistance = 15;

void PlayTurnPos::SetEntity(Entity* occupant, bool isSpawnPos) {
    entity = occupant;
    if (!occupant) return;
    EntityData& data = *occupant->getData();
    occupant->getFsm()->SetState(eENTITY_STATE::idle);

    const Vec3 place = Object()->Position();
    // The user's side waits to the left: x = -4 gives -19, while x = 4 on the other side gives 19.
    readyPos = place + Vec3(data.getTeam() == eTEAM::user ? -kEntryDistance : kEntryDistance, 0, 0);
    data.SetSpawnPos(place);
    occupant->SetPos(isSpawnPos ? place : readyPos);

    data.line = line;
    data.row = row;
    data.posAtkSped = atkSpd;
    data.posSlotIdx = posIdx;
}
