#pragma once
#include <map>

#include "base/DateTime.h"
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

struct BuffPieceRecord;
struct BuffRecord;
struct EntityRecord;
struct RewardGroupRecord;
struct WaveRecord;
enum class eSTAT;

/// The entry rules of a stage.
enum class eStageMod { none, level, count, attribute, limit, day };

struct StageRecord : RecordBase {
    eSTAGE_TYPE stageType{};
    std::vector<eStageMod> startMode;
    std::vector<int32_t> startValue;  ///< one for each mode
    int32_t condition = 0;            ///< the stage to clear before this one
    std::string path;                 ///< the scene of a stage that is opened without being named
    std::string editorPath;
    int32_t spawnIdx = 0;
    bool isNeedSpawn = false;
    int32_t clearTicketIdx = 0;
    int32_t nameIdx = 0, destIdx = 0;
    std::string image;
    int32_t stamina = 0;
    int32_t gold = 0;
    int32_t firstRewardIdx = 0, rewardIdx = 0;  ///< reward groups: of the first clear, and of each
    int32_t chapter = 0, stage = 0;
    std::string bgm;
    int32_t startStory = 0, endStory = 0;
    int32_t buffIdx = 0;
    std::vector<int32_t> waveIdxList;
    std::vector<int32_t> waveLevelList;  ///< the monsters' level in each wave
    int32_t rewardItemIdx = 0;
    float expzibbetvalue = 0;  ///< more experience for the creatures, in percent

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

    std::string getName() const;
    std::string getDest() const;
    const RewardGroupRecord* getFirstRewardRecord() const;
    const RewardGroupRecord* getRewardRecord() const;

    const BuffRecord* getBuffRecord() const;
    bool IsBuffHaveStat(eSTAT stat) const;
    const BuffPieceRecord* GetBuffPieceRecord(eSTAT stat) const;

    // These concern the waves of a turn battle.
    const WaveRecord* GetLastWave() const;
    std::vector<const WaveRecord*> GetWaveGroup() const;
    /// Returns the monsters of the wave that is being fought.
    std::vector<const EntityRecord*> GetMonsterGroup() const;
    const EntityRecord* getBossRecord() const;
    /// Returns the monsters' level in a wave, counted from 0.
    int32_t GetWaveLevel(size_t wave) const { return wave < waveLevelList.size() ? waveLevelList[wave] : 1; }

    bool IsHaveMod(eStageMod mod) const;
    /// Returns -1 if the stage does not have that rule.
    int32_t GetModValue(eStageMod mod) const;
    /// Returns one line of text for each entry rule.
    std::string GetModText() const;
    bool IsEventStage() const;
    /// Returns whether it is the stage's weekday. A day begins at the reset hour.
    bool IsCurDay(DateTime now, int32_t resetHour) const;
};

/// The stages of one way to play, by type and chapter.
class StageType {
public:
    /// A chapter.
    struct StageGroup {
        int32_t m_group = 0;
        std::vector<const StageRecord*> m_stageList;
        const StageRecord* m_FirstRecord = nullptr;  ///< the lowest stage number
        const StageRecord* m_LastRecord = nullptr;   ///< the highest

        void Add(const StageRecord* record);
        const StageRecord* GetRecord(int32_t number) const;
    };

    explicit StageType(std::vector<eSTAGE_TYPE> types) : m_types(std::move(types)) {}
    bool IsUseType(eSTAGE_TYPE type) const;

    /// Returns false for a stage of another kind.
    bool AddRecord(const StageRecord* record);
    const StageRecord* getLastRecord() const { return m_LastRecord; }

    const StageGroup* GetStageGroup(eSTAGE_TYPE type, int32_t chapter) const;
    const StageRecord* GetRecord(eSTAGE_TYPE type, int32_t chapter, int32_t number) const;
    const StageRecord* GetLastRecord(eSTAGE_TYPE type, int32_t chapter) const;
    const std::vector<const StageRecord*>& GetRecordList(eSTAGE_TYPE type, int32_t chapter) const;

private:
    std::vector<eSTAGE_TYPE> m_types;
    std::map<eSTAGE_TYPE, std::vector<StageGroup>> m_stageList;
    const StageRecord* m_LastRecord = nullptr;
};

class StageTable : public TTableBase<StageRecord> {
public:
    using TTableBase::GetRecord;
    using TTableBase::TTableBase;

    void OnLoad() override;

    /// Returns null for stage types that are only looked up by index.
    const StageType* GetStageType(eSTAGE_TYPE type) const;
    /// Returns a chapter's stages in index order; the list may be empty.
    const std::vector<const StageRecord*>& GetRecordList(eSTAGE_TYPE type, int32_t chapter) const;
    /// Returns that stage. A number past the chapter's end gives the next chapter's first stage, or the very
    /// last stage if there is no next chapter.
    const StageRecord* GetRecord(eSTAGE_TYPE type, int32_t chapter, int32_t number) const;
    bool IsLastGroupStage(const StageRecord* record) const;

private:
    std::vector<StageType> m_stageTypeList;
};
