#pragma once
#include <memory>

class Entity;
class EntityAni;
class EntityFsm;
class EntityModel;
class EntityMove;

/// Builds the parts of a creature for one use: a menu, the gacha reveal, or a kind of battle.
class EntityCreate {
public:
    virtual ~EntityCreate() = default;
    virtual std::unique_ptr<EntityFsm> CreateFsm(Entity* entity) const = 0;
    virtual std::unique_ptr<EntityMove> CreateMove(Entity* entity) const;
    virtual std::unique_ptr<EntityModel> CreateModel(Entity* entity) const;
    virtual std::unique_ptr<EntityAni> CreateAni(Entity* entity) const;
};

/// A creature on a menu screen.
class Turn2D_EntityCreate_UI : public EntityCreate {
public:
    std::unique_ptr<EntityFsm> CreateFsm(Entity* entity) const override;
};

/// A creature in the gacha reveal, which moves in slow motion.
class Turn2D_EntityCreate_Gacha : public EntityCreate {
public:
    std::unique_ptr<EntityFsm> CreateFsm(Entity* entity) const override;
};
