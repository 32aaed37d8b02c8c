#pragma once
#include "base/CreatureEnums.h"
#include "battle/turn/BattleDmgInfo.h"
#include "battle/turn/PlayTurnPos.h"
#include "ui/base/UIBase.h"

class EntitySaveData;
class TamerAttack;
class TurnEntity;
enum class eSKILL_FIND_TARGET;
struct EntityRecord;
struct SkillData;

/// One side of a battle: its formation, its team, its MP and its damage record. The lane battle uses the MP
/// and the damage record alone.
class PlayTurnPosGroup : public UIBase {
public:
    PlayTurnPosGroup();
    ~PlayTurnPosGroup() override;

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    /// Numbers the places and lays them out, with the centre marker in front of them.
    void InitPosition();
    /// Moves the formation sideways, and those who fight in it onto their places.
    void SetX(float x);
    /// Returns whether anybody acts, is a target, or has an order that begins only with the next frame.
    bool IsAnyBusy();

    // Building the team. The first call decides its kind; later ones rebuild it.
    void CreatePlayer_UserTeam();
    void CreatePlayer_tuto();
    void CreateEnemy(int32_t wave);
    void CreateTower(int32_t wave);
    void CreatePvp();
    void CreateCragmere();

    // The team. Before it is built, it is empty.
    EntityList& getEntityList();
    Entity* GetEntity(int32_t tableIdx);
    Entity* GetEntity_posIdx(int32_t posIdx);
    Entity* GetAtkTargetEntity(int32_t row);
    EntityList GetFindEntity(Entity* entity, eSKILL_FIND_TARGET find);
    EntityList GetFindEntity(eSKILL_FIND_TARGET find);
    Entity* GetTargetFriend();
    bool IsAllDeath();
    void CheckDeath();
    void RemoveEntity(Entity* entity);
    void RemoveEntity(const EntityList& entities);
    void SetShowHpBar(bool show);
    /// Puts every living creature back to the depth of its place.
    void SetEntityPosZ();
    /// Returns the first creature whose active skill is ready and affordable.
    Entity* GetEnableActiveSkillEntity();
    /// Returns whether this member's active skill is ready, whatever it costs.
    bool IsActiveSkill(Entity* entity);
    float getTotalHP() const;
    float getCurHP() const;

    // Changes during the battle. `pos` is an index into `posList`. Those that create a creature return null
    // if they can't, and leave it to the caller to remove the one that stood there.
    /// A fusion (`isVellor`) starts at full health. Any other form keeps the old one's state and share of
    /// health, and gains `hpRatio` of its maximum if it is a higher one.
    Entity* CreateEvo(int32_t pos, const EntityData& orgEntityData, std::shared_ptr<EntityData> entityData,
                      bool isVellor, float hpRatio);
    Entity* CreateEntity_User(int32_t pos, const std::shared_ptr<EntitySaveData>& saveData, float hpRatio,
                              bool isSpawnPos);
    Entity* CreateEntity_User(int32_t pos, const EntityRecord* record,
                              const std::shared_ptr<EntitySaveData>& saveData, float hpRatio,
                              bool isSpawnPos);
    /// Moves the creature of each place i to the place `destinations[i]`.
    void ChangePosition(const std::vector<int32_t>& destinations);
    void ChangePosition(int32_t first, int32_t second, bool isResetBuff);
    void ResetEntityBuff();

    /// The creature that the player has picked to evolve after the current action.
    Entity* getBattleEvoEntity() const { return m_battleEvoEntity; }
    void SetBattleEvoEntity(Entity* entity);

    const std::shared_ptr<SkillData>& getTamerSkill() const { return m_tamerSkillData; }
    TamerAttack& getTamerAttack() { return *m_tamerAttack; }
    /// The creatures that have fought in this battle, which a tamer skill can't bring in again.
    std::vector<const EntityRecord*>& getNoChangeList() { return m_noChangeList; }

    // The team's MP and its level. A negative amount is spent.
    float getMp() const { return m_mp; }
    int32_t getLv() const { return m_lv; }

    // In the turn battle.
    float getMaxMp() const;
    void SetMp(float mp);
    void AddMp(float amount) { SetMp(m_mp + amount); }
    /// Adds what one attack of this creature earns.
    void AddDefMp(Entity* attacker);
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

    PlayTurnPosList posList;
    float width = 2, height = 2;  ///< the distances between two lines and two rows
    int32_t num = 3;              ///< places in a line
    float centerPos = 1;          ///< from the middle of the front line to the centre marker
    eTEAM team = eTEAM::user;
    Ref<SceneObject> center;  ///< where a creature goes to use its active skill
    BattleDmgInfoGroup battleDmg;

private:
    /// Returns the team, which is made as a T if there is none yet.
    template <class T, class... Args>
    TurnEntity& TeamOf(Args... args);
    void FinishTeam();
    void CreateTamerSkill();
    /// Returns null for an index outside the formation.
    PlayTurnPos* PlaceToFill(int32_t pos) const;
    Entity* FinishCreature(Entity* entity);
    Entity* LivingAt(int32_t pos) const;

    std::unique_ptr<TurnEntity> m_turnEntity;
    EntityList m_noTeam;  ///< stands for the team's list until there is a team
    EntityRef m_battleEvoEntity;
    std::shared_ptr<SkillData> m_tamerSkillData;
    std::unique_ptr<TamerAttack> m_tamerAttack;
    std::vector<const EntityRecord*> m_noChangeList;
    float m_mp = 50;
    int32_t m_lv = 1;
};
