#pragma once
#include "base/CreatureEnums.h"
#include "battle/skill/SkillData.h"
#include "core/SceneLogic.h"
#include "engine/core/Math.h"

class Animation;
class CameraControl_Turn_2D;
class Def2D_SpawnLogic;
class EntityMgr;
class EntitySaveData;
class Image;
class PlayTurnPosGroup;
class TeamBuffData;
enum class eTAMER_SKILL_TYPE;
struct EntityRecord;
struct StageRecord;

/// A tamer skill that lasts for a while. The skill's first value is its duration in real seconds.
class DefBuff {
public:
    explicit DefBuff(SkillRef data) : m_data(std::move(data)) {}

    const SkillRef& getData() const { return m_data; }
    bool CheckType(eTAMER_SKILL_TYPE type) const;
    float getValue() const;
    void UpdateLogic(float delta);
    bool isEnd() const { return m_isEnd; }

private:
    SkillRef m_data;
    float checkTime = 0;
    bool m_isEnd = false;
};

/// The battle on a lane between two towers. Its play states run the opening, the fight and the result; the
/// spawner holds everything that stands on the lane.
class Def2D_SceneLogic : public SceneLogic {
public:
    Def2D_SceneLogic();
    ~Def2D_SceneLogic() override;

    /// The current battle when it is one on a lane.
    static Def2D_SceneLogic* instance();

    void Widgets(Binder& bind) override;
    void OnCreate() override;
    void OnStart() override { Init(); }
    void UpdateLogic() override;
    void AddBattleDmg(Entity* attacker, float damage) override;

    Def2D_SpawnLogic* getSpawn();
    const TeamBuffData& getUserBuff() const { return *m_userBuff; }
    /// Where a side's tower stands and its creatures come out.
    Vec3 GetEndPos(eTEAM team) const;

    /// The lane's own pause stops decisions, spawning and the time limit, but no animation. Once a tower has
    /// begun to fall, it can't be lifted.
    bool IsPause() const;
    void SetPause(bool isPause) { m_isPause = isPause; }
    /// While the map is hidden, the creatures stand in the dark.
    void ShowMap(bool show);

    /// Summons an owned creature in the form of `record`, or in its own for null. An evolved summon drops
    /// into the middle of the view.
    void CreatePlayer(const std::shared_ptr<EntitySaveData>& saveData, const EntityRecord* record,
                      bool isEvol);

    // Tamer skills.
    /// Does nothing while a buff of the same kind runs.
    void AddBuff(const SkillRef& skill);
    const DefBuff* getBuff(eTAMER_SKILL_TYPE type) const;
    /// Gives the summon cells other species, each a different one.
    void ResetDeck();

    /// Plays the opening clip, which calls the steps below.
    void PlayOpening();
    void MoveCamera_Left();
    void MoveCamera_Right();
    void AppearMyTower_Init() { ShowTower(eTEAM::user, false); }
    void ApperaMyTower_Idle() { ShowTower(eTEAM::user, true); }
    void AppearEnemyTower_Init() { ShowTower(eTEAM::monster, false); }
    void AppearEnemyTower_Idle() { ShowTower(eTEAM::monster, true); }
    void OpenReadyDlg();
    void End();

    int32_t stageIdx = 1;  ///< is played if the manager holds no stage
    Ref<CameraControl_Turn_2D> m_camController;
    Ref<Animation> startAnimator;
    Ref<SceneObject> m_trUser, m_trEnemy;
    Ref<PlayTurnPosGroup> playerGroup;  ///< the team's MP and damage record
    Ref<Image> map;

private:
    void Init();
    void InitMap(const StageRecord& stage);
    void InitTeamBuffs(const StageRecord& stage);
    void MoveCamera(Vec3 pos, float seconds);
    void ShowTower(eTEAM team, bool isStanding);

    Ref<SceneObject> m_dark;  ///< takes the place of the map
    float m_figureScale = 1;  ///< of all creatures and towers, so that a crowd fits on the lane
    Ref<Def2D_SpawnLogic> m_spawnLogic;
    /// It becomes null when the scene begins to change, a moment before this logic is destroyed.
    Ref<EntityMgr> m_creatures;
    const std::unique_ptr<TeamBuffData> m_userBuff;
    std::vector<DefBuff> m_buffList;
    bool m_isInit = false;  ///< the ready state has been asked for
    bool m_isPause = false;
};
