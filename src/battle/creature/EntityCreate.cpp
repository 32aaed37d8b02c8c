/*
 * Makes the parts that Entity::Init asks for. Move, model and animation have one choice each here,
 * while the two versions of CreateFsm differ in their states. CreateFsm runs at every placement,
 * the others only while the entity lacks the part.
 */
#include "battle/creature/EntityCreate.h"

#include "battle/creature/Entity.h"
#include "battle/creature/EntityState_Hit.h"
#include "battle/creature/EntityStates.h"

std::unique_ptr<EntityMove> EntityCreate::CreateMove(Entity* entity) const {
    return std::make_unique<EntityMove_2D>(entity);
}

std::unique_ptr<EntityModel> EntityCreate::CreateModel(Entity* entity) const {
    return std::make_unique<EntityModel_Spine>(entity);
}

std::unique_ptr<EntityAni> EntityCreate::CreateAni(Entity* entity) const {
    return std::make_unique<EntityAni_spine>(entity);
}

std::unique_ptr<EntityFsm> Turn2D_EntityCreate_UI::CreateFsm(Entity* entity) const {
    return EntityFsm::With<EntityState_Idle_UI, EntityState_Atk_UI>(entity);
}

// Idle is the only state given here, so there is no attack state to switch to.
std::unique_ptr<EntityFsm> Turn2D_EntityCreate_Gacha::CreateFsm(Entity* entity) const {
    return EntityFsm::With<EntityState_Idle_GachaUI>(entity);
}
