#pragma once
#include "base/Enums.h"
#include "battle/turn/BattleDmgInfo.h"
#include "ui/base/UIBase.h"

/// One side of a battle: its formation, its team, its MP and its damage record. The lane battle uses the MP
/// and the damage record alone.
class PlayTurnPosGroup : public UIBase {
public:
    // The team's MP and its level. A negative amount is spent.
    float getMp() const { return m_mp; }
    int32_t getLv() const { return m_lv; }

    // In the turn battle.
    float getMaxMp() const;
    void SetMp(float mp);
    void AddMp(float amount) { SetMp(m_mp + amount); }
    static float getLvAddMp();     ///< what each level adds to the gain of an attack
    static float getLvAddMaxMp();  ///< what each level adds to the maximum
    static int32_t getMaxLv();
    void SetLv(int32_t level);
    void AddLv(int32_t levels) { SetLv(m_lv + levels); }
    float getNeedLvMp() const;
    bool IsEnableLvUp() const { return m_lv < getMaxLv() && m_mp >= getNeedLvMp(); }

    // In the lane battle, where a table holds the maximum of each level. MP can't rise at a level that the
    // table lacks.
    void SetDefMp(float mp);
    void AddDefMp(float amount) { SetDefMp(m_mp + amount); }
    /// Returns false, and keeps the level, if the table has no such level.
    bool AddDefLv(int32_t levels);

    eTEAM team = eTEAM::user;
    BattleDmgInfoGroup battleDmg;

private:
    float m_mp = 50;
    int32_t m_lv = 1;
};
