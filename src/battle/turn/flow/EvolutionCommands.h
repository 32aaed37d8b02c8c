#pragma once
#include "battle/creature/Entity.h"
#include "core/commands/DialogCommands.h"

class Effect;
class Turn2D_SceneLogic;

/// Plays the evolution effect on a creature, with the clip "evolution" or "degeneration".
Effect* PlayEvolutionEffect(Entity& entity, const std::string& clip);
void PlayEvolutionSound();

/// The fusion, if the player has armed it.
class Command_Evo : public Command_Dialog {
protected:
    UIDialog* Open(UIPopup& popup) override;
};

/// Base of the commands that change creatures under the cover of the evolution effect. They act after their
/// delay, or when the effect ends if that is sooner, and they finish with the effect.
class Command_EvolutionEffect : public Command {
public:
    void Execute() final;
    void Update() final;
    bool IsFinished() override { return m_isAction && !IsEffectOpen(); }

protected:
    explicit Command_EvolutionEffect(float delay) : m_delay(delay) {}
    /// Covers the creatures. Returns false if there is nothing to do.
    virtual bool Begin(Turn2D_SceneLogic& logic) = 0;
    virtual void Act(Turn2D_SceneLogic& logic) = 0;
    /// Puts a creature that is still on its way onto its place, and plays the effect on it.
    void Cover(Entity& entity, const std::string& clip);

private:
    bool IsEffectOpen() const;

    const float m_delay;
    std::vector<PooledRef<Effect>> m_effectList;
    float m_time = 0;
    bool m_isAction = true;  ///< nothing is left to do
};

/// Evolves the creature that the player has picked, if the team can pay for it.
class Command_BattleEvo : public Command_EvolutionEffect {
public:
    Command_BattleEvo() : Command_EvolutionEffect(1) {}
    bool IsFinished() override;

protected:
    bool Begin(Turn2D_SceneLogic& logic) override;
    void Act(Turn2D_SceneLogic& logic) override;

private:
    EntityRef m_entity;
};

/// Ends an evolution whose time is up.
class Command_BattleEvoDeg : public Command_EvolutionEffect {
public:
    explicit Command_BattleEvoDeg(Entity* entity) : Command_EvolutionEffect(0.5f), m_entity(entity) {}

protected:
    bool Begin(Turn2D_SceneLogic& logic) override;
    void Act(Turn2D_SceneLogic& logic) override;

private:
    EntityRef m_entity;
};

/// Evolves the targets of a tamer skill to a grade, for the rest of the battle.
class Command_BattleEvo_TamerSkill : public Command_EvolutionEffect {
public:
    Command_BattleEvo_TamerSkill(EntityList targets, int32_t grade)
        : Command_EvolutionEffect(1), m_entityList(std::move(targets)), m_grade(grade) {}

protected:
    bool Begin(Turn2D_SceneLogic& logic) override;
    void Act(Turn2D_SceneLogic& logic) override;

private:
    EntityList m_entityList;
    int32_t m_grade;
};
