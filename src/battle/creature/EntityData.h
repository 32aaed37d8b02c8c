#pragma once
#include <functional>

#include "base/CreatureEnums.h"
#include "base/EntityRef.h"
#include "base/SaveList.h"
#include "base/Stat.h"
#include "battle/creature/BuffStatGroup.h"
#include "battle/skill/SkillData.h"
#include "engine/core/Math.h"
#include "state/creature/EntityBuffStat.h"

class EntitySaveData;
class ItemSaveData;
class PvpZibbetInfo;
enum class eITEM_EQUIP;
struct BuffRecord;
struct DefZibbetRecord;
struct EntityRecord;

/// The numbers of a battle creature. This class itself serves monsters, towers and displays: they wear
/// nothing and have all their skills at level 1.
///
/// A stat is base x (1 + rates) + adds + timed buffs. The base is the record's value at the level plus the
/// flat stats of the equipment; rates and adds are the permanent modifiers.
class EntityData {
public:
    EntityData(eTEAM team, const EntityRecord* record, int32_t level);
    virtual ~EntityData() = default;

    virtual void Init(Entity* owner, Vec3 pos, Quat rot);
    /// Takes over the place and the turn count of the creature that this one replaces, and shares its timed
    /// buffs.
    void SetData(const EntityData* other);
    /// Fills the hp.
    virtual void ResetData() { SetHp(GetMaxHp()); }
    virtual void UpdateLogic() { m_BattleBuffGroup->UpdateLogic(); }

    eTEAM getTeam() const { return m_team; }
    void SetTeam(eTEAM team) { m_team = team; }
    int32_t getLevel() const { return m_level; }
    void SetLevel(int32_t level) { m_level = level; }
    int32_t getGrade() const { return m_grade; }
    const EntityRecord* getEntityRecord() const { return m_record; }
    /// Returns null outside the lane battle.
    const DefZibbetRecord* getDefRecord() const { return m_defRecord; }
    Vec3 getSpawnPos() const { return m_spawnPos; }
    void SetSpawnPos(Vec3 pos) { m_spawnPos = pos; }
    Quat getSpawnRot() const { return m_spawnRot; }
    void SetSpawnRot(Quat rot) { m_spawnRot = rot; }
    /// The key under which the battle totals the creature's damage.
    virtual int64_t GetSlotIdx() const { return 0; }
    /// Returns a reach, which grows with the creature's size.
    float GetDistance(float distance) const;

    // Stats. `value` is one more add; the base stat leaves the timed buffs out.
    virtual float GetBaseStat(eSTAT stat, float value = 0) const;
    virtual float GetStat(eSTAT stat, float value = 0) const;

    float getHp() const { return m_hp; }
    virtual void SetHp(float hp);
    /// Also moves the team's bar on the battle screen.
    virtual void AddHp(float amount);
    virtual float GetMaxHp() const { return std::max(1.0f, GetStat(eSTAT::maxHp)); }
    float getMp() const { return m_mp; }
    virtual void SetMp(float mp);
    virtual void AddMp(float amount) { SetMp(m_mp + amount); }
    virtual float GetMaxMp() const { return std::max(1.0f, GetStat(eSTAT::maxMp)); }

    // Skills. A look-up that finds nothing returns null.
    virtual void InitSkill();
    const std::vector<SkillRef>& getSkillList() const { return m_skillList; }
    std::vector<SkillRef> GetSkillList(eSKILL_TYPE type) const;
    /// Of the normal skills, the enabled one in the highest slot above 0 takes the place of the others.
    SkillRef GetSkill(eSKILL_TYPE type, int index) const;
    SkillRef GetSkill(int32_t slot) const;
    SkillRef GetSkillIdx(int32_t tableIdx) const;

    // Timed buffs.
    BuffStatGroup* getBattleBuff() const { return m_BattleBuffGroup.get(); }
    BuffStatGroup* getCampBuff() const { return getBattleBuff(); }

    // Equipment.
    const SaveList<ItemSaveData>& getEquipItemList() const { return m_equipItemList; }
    /// The result of a fusion wears what its parts wore.
    void AddEquipItems(const SaveList<ItemSaveData>& items) {
        m_equipItemList.insert(m_equipItemList.end(), items.begin(), items.end());
    }
    virtual void SetEquip(eITEM_EQUIP, int64_t /*slot*/) {}
    virtual std::vector<const BuffRecord*> GetEquipSetBuffRecord() const { return {}; }
    virtual std::vector<EntityBuffStat> GetEquipBuffRecord(eBUFF_TARGET = {}) const { return {}; }

    // Permanent modifiers.
    bool IsHaveBuffStat(eSTAT stat) const;
    float GetBuffStat(eSTAT stat, eSTAT_USE_TYPE useType) const;
    /// Returns the creature's protection (`attributedmg` or `teamsetdmg`) against attackers of the attribute
    /// or family `info`.
    float GetAttriBuffStat(eSTAT stat, eSTAT_USE_TYPE useType, int32_t info) const;
    void ClearBuffList() { m_buffList.clear(); }
    virtual void ApplyEquipSetBuff(const std::vector<const BuffRecord*>& records);
    /// A passive skill with timed rows is used on the creature once in a battle.
    virtual void ApplyPassive(const std::vector<SkillRef>& skills);
    /// With `useSelf`, the pieces for the team or a species are left to ApplyTeamEntityBuffStat.
    void ApplyBuffRecord(const BuffRecord* record, int32_t level, bool useSelf);
    virtual void ApplyBuffPieceRecord(const BuffPieceRecord* piece, int32_t level);
    virtual void ApplyBuffPieceRecord(eSTAT stat, eSTAT_USE_TYPE useType, float value, eBUFF_TARGET target,
                                      int32_t targetInfo);
    virtual void ApplyBuffStat(const EntityBuffStat& buff) { m_buffList.push_back(buff); }
    /// Applies the modifiers that are not meant for the team or a species.
    virtual void ApplyBuffStat(const std::vector<EntityBuffStat>& buffs);
    /// Applies the modifiers that are meant for the team or for the creature's species.
    virtual void ApplyTeamEntityBuffStat(const std::vector<EntityBuffStat>& buffs);

    // In the lane battle, every so many attacks are the auto skill.
    void SetDefTurn();
    bool isDefAutoSkill() const;

    int32_t posSlotIdx = 0;  ///< the number of its place in the formation
    int32_t line = 0;        ///< 1 (front) to 3
    int32_t posAtkSped = 0;  ///< breaks ties in the turn order
    int32_t row = 0;         ///< 0 to 2
    int32_t weight = 0;      ///< enemies prefer the target with the highest weight
    int32_t turn = 0;        ///< turns counted towards its next auto skill
    int32_t evoTurn = 0;     ///< turns since it evolved
    bool isEvo = false;      ///< it evolved in this battle
    bool isLockEvo = false;  ///< the evolution does not run out
    int32_t defTurn = 0;     ///< attacks counted towards its next auto skill on the lane

protected:
    /// Makes one slot for each skill of the record that the skill table has.
    void FillSkills(const std::function<int32_t(int32_t slot)>& level,
                    const std::function<bool(int32_t slot)>& isEnable);

    EntityRef m_entity;
    std::vector<SkillRef> m_skillList;
    eTEAM m_team;
    const EntityRecord* m_record;
    const DefZibbetRecord* m_defRecord = nullptr;
    float m_hp = 1, m_mp = 1;
    Vec3 m_spawnPos;
    Quat m_spawnRot;
    int32_t m_level;
    int32_t m_grade = 1;
    std::shared_ptr<BuffStatGroup> m_BattleBuffGroup = std::make_shared<BuffStatGroup>();
    std::vector<EntityBuffStat> m_buffList;
    SaveList<ItemSaveData> m_equipItemList;
};

/// A creature of the player.
class EntityData_User : public EntityData {
public:
    explicit EntityData_User(std::shared_ptr<EntitySaveData> saveData);
    /// The same creature in another form.
    EntityData_User(std::shared_ptr<EntitySaveData> saveData, const EntityRecord* record);

    const std::shared_ptr<EntitySaveData>& getSaveData() const { return m_saveData; }
    void InitSkill() override;
    int64_t GetSlotIdx() const override;
    std::vector<const BuffRecord*> GetEquipSetBuffRecord() const override;
    std::vector<EntityBuffStat> GetEquipBuffRecord(eBUFF_TARGET target = {}) const override;

private:
    std::shared_ptr<EntitySaveData> m_saveData;
};

/// Another player's creature, on the monsters' team.
class EntityData_Pvp : public EntityData {
public:
    explicit EntityData_Pvp(const PvpZibbetInfo& saveData);

    const PvpZibbetInfo& getSaveData() const { return *m_saveData; }
    /// Of its normal skills it keeps only the last enabled one.
    void InitSkill() override;
    int64_t GetSlotIdx() const override;
    std::vector<const BuffRecord*> GetEquipSetBuffRecord() const override;
    std::vector<EntityBuffStat> GetEquipBuffRecord(eBUFF_TARGET target = {}) const override;

private:
    std::shared_ptr<const PvpZibbetInfo> m_saveData;
};
