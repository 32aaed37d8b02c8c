#pragma once
#include "battle/creature/Entity.h"
#include "core/SceneLogic.h"

class AttackSpeedLogic;
class AttackTargetLogic;
class EntityMgr;
class EntitySaveData;
class Image;
class PlayTurnPosGroup;
class SkillSelectLogic;
class TamerSkillList;
class Turn2D_BattleFsm;
enum class eSTAGE_TYPE;
struct BattleDmgInfo;
struct EntityRecord;

/// The battle by turns. Its play states build the teams and bring on wave after wave; within a wave
/// `battleFsm` runs one action after the other.
class Turn2D_SceneLogic : public SceneLogic {
public:
    Turn2D_SceneLogic();
    ~Turn2D_SceneLogic() override;

    /// Returns the current battle if it is one by turns.
    static Turn2D_SceneLogic* instance();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnStart() override { Init(); }
    void UpdateLogic() override;
    void SetDeathNpc(Entity* npc) override;
    void AddBattleDmg(Entity* attacker, float damage) override;

    PlayTurnPosGroup* GetGroup(eTEAM team) const;
    PlayTurnPosGroup* GetGroup(const Entity* entity) const;
    static eTEAM GetUseSkillTeam() { return eTEAM::user; }
    /// The side whose tamer skill is in use.
    PlayTurnPosGroup* getSelectGroup() const { return m_selectTurnGroup; }
    void SetSelectGroup(eTEAM team);
    /// The creature that acts now.
    Entity* getSelect() const { return m_select; }
    void SetSelect(Entity* entity) { m_select = entity; }
    /// Returns whether an action, one of its shots or an order is under way. Who is moved meanwhile would be
    /// missed, or walk back to the old place.
    bool IsActing() const;
    /// Counts from 1; after a victory it is one past the last wave.
    int32_t getWave() const { return m_wave; }
    void SetWave(int32_t wave) { m_wave = wave; }
    int32_t getMaxWave() const { return m_maxWave; }
    eSTAGE_TYPE getStageType() const;
    /// Returns whether the stage's buff has a piece for `no_useMp` or `no_coolTime`.
    static bool HasStageRule(eSTAT rule);

    void CreatePlayer();
    void CreateEnemy();
    /// Sends the battle to its result or its next wave, and returns true, if a side has been wiped out.
    bool EndWaveIfDecided();
    void EndBattle(bool isWon);
    /// Moves the wave gauge to the current wave.
    void ShowWave() const;

    // A creature of the player makes way for another. If anything is missing, nothing changes.
    /// Returns whether it has evolved, fallen back, or been healed for having no higher form.
    bool EvoChange(Entity* entity, int32_t addGrade, bool lockEvo);
    void EvoChange_SetGrade(Entity* entity, int32_t setGrade, bool lockEvo);
    /// These return the newcomer. With a negative percentage it has the old creature's share of health.
    Entity* EntityChange(Entity* entity, const std::shared_ptr<EntitySaveData>& saveData, int32_t hpPercent);
    Entity* EntityChange(Entity* entity, const EntityRecord* record, int32_t hpPercent);

    /// Returns the highest damage record of both sides; the player's if they are equal.
    const BattleDmgInfo* GetMvpInfo_Pvp() const;

    int32_t stageIdx = 1;  ///< is played if the manager holds no stage
    Ref<PlayTurnPosGroup> playerGroup, enemyGroup;
    Ref<Image> map;
    const std::unique_ptr<Turn2D_BattleFsm> battleFsm;
    const std::unique_ptr<AttackSpeedLogic> atkSpd;
    const std::unique_ptr<SkillSelectLogic> skillSelect;
    const std::unique_ptr<AttackTargetLogic> attackTarget;
    const std::unique_ptr<TamerSkillList> tamerSkillList;

private:
    void Init();
    void Refresh(Entity& entity);
    Entity* Replace(Entity& old, Entity* newcomer);

    int32_t m_wave = 1, m_maxWave = 1;
    /// It becomes null when the scene begins to change, a moment before this logic is destroyed.
    Ref<EntityMgr> m_creatures;
    EntityRef m_select;
    Ref<PlayTurnPosGroup> m_selectTurnGroup;
    bool m_isInit = false;  ///< the ready state has been asked for
};
