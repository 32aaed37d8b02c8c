#pragma once
#include "base/Command.h"
#include "battle/lane/Def2D_EntityStates.h"

/// Gives a tower its states. A tower neither moves nor attacks.
class Def2D_TowerCreate_Battle : public EntityCreate {
public:
    std::unique_ptr<EntityFsm> CreateFsm(Entity* entity) const override;
};

/// Stands until its health is gone. The enemy's tower first calls the wave's boss, and can't fall before
/// that.
class Def2D_TowerState_Idle : public Def2D_EntityState {
public:
    explicit Def2D_TowerState_Idle(Entity* entity) : Def2D_EntityState(entity, eENTITY_STATE::idle) {}
    void Enter(const Msg& msg) override;
    void Update() override;

private:
    void CallBoss();

    bool IsSummonBoss = true;  ///< the boss has been called, or there is none
    int32_t m_bossIdx = 0;
    float m_value = 0;  ///< the share of its health at which it calls the boss
};

/// Clears the lane, shows the tower's fall and then ends the battle.
class Def2D_EntityState_TowerDeath : public Def2D_EntityState {
public:
    explicit Def2D_EntityState_TowerDeath(Entity* entity) : Def2D_EntityState(entity, eENTITY_STATE::death) {}
    void Enter(const Msg& msg) override;
    void Update() override;

private:
    bool IsTower() const;
    void ClearLane();
    void QueueFall();
    void PlayAni();

    QueueCommand m_command;
    bool m_isCheck = false;  ///< the result has been reported
};
