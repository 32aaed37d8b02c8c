#pragma once
#include "battle/creature/Entity.h"

class Turn2D_SceneLogic;

/// Decides who acts next. A turn is over when all the living have had their go.
class AttackSpeedLogic {
public:
    explicit AttackSpeedLogic(Turn2D_SceneLogic& logic) : m_logic(logic) {}

    /// Sorts the living of both sides anew, the fastest first.
    void ResetReady();
    /// A creature whose active skill can fire comes before all others, whether it has had its go or not.
    Entity* GetReadyEntity() const;
    void AddAttackedEntity(Entity* entity);
    /// Begins a turn, in which everybody has a go.
    void ClearAttackedEntity() {
        m_attackedList.clear();
        m_isTurnEnd = false;
    }
    /// Asks whether the turn is over. It is asked once in each action: whoever evolves after it is new, and
    /// still has a go.
    bool CheckTurnEnd();
    /// Returns what `CheckTurnEnd` found in this action.
    bool IsTurnEnd() const { return m_isTurnEnd; }

    const EntityList& getReadyList() const { return m_readyList; }
    const EntityList& getTotalList() const { return m_totalList; }

private:
    static void CheckLife(EntityList& entities);
    bool HasActed(const Entity* entity) const;

    Turn2D_SceneLogic& m_logic;
    EntityList m_attackedList;  ///< those who have had their go in this turn
    EntityList m_readyList;     ///< those who have not, in the order in which they will act
    EntityList m_totalList;     ///< all the living, in that order
    bool m_isTurnEnd = false;
};
