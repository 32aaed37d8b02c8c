#pragma once
#include <cstdint>

#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"

enum class ePVP_TYPE;
enum class eSTAGE_TYPE;
struct StageRecord;

/// How far the player got in the stages of one type.
struct StageSaveData {
    explicit StageSaveData(eSTAGE_TYPE stageType) : stageType(stageType) {}
    void AddClearTableIdx(int32_t id);

    eSTAGE_TYPE stageType;
    int32_t tableIdx = 0;                ///< the furthest cleared stage, 0 before any
    std::vector<int32_t> clearTableIdx;  ///< all of them, for the types whose stages have no order
};

/// How often the stages of a group were played today.
struct StagePlayCnt {
    explicit StagePlayCnt(int32_t index, int32_t cnt = 0) : index(index), cnt(cnt) {}

    int32_t index;
    int32_t cnt;
};

/// Progress in all stages. "Cleared" are those up to the furthest one; the next one is enabled, too.
class SaveData_Stage : public TSaveData<SaveData_Stage> {
public:
    // These apply the login's answers.
    void SetClearNormal(MessageList<int32_t> ids);
    void SetClearWeek(MessageList<int32_t> ids);
    void SetClearStage(eSTAGE_TYPE type, MessageList<int32_t> ids);
    void SetPlayCnt(MessageList<uint8_t> counts);
    void SetStageOpne(MessageList<uint8_t> days);

    // These apply the results of battles.
    void SetStageClear(int32_t stageId);
    void SetClearStage(eSTAGE_TYPE type, int32_t stageId);
    void AddPlayCnt(int32_t stageId);
    void AddPlayCnt(eSTAGE_TYPE type, int32_t add);
    void SetPlayCnt(eSTAGE_TYPE type, int32_t count);
    void SetStageOpne(int32_t day, bool isOpen);

    StageSaveData& GetAddStageData(eSTAGE_TYPE type);
    const StageRecord* GetClearStage(eSTAGE_TYPE type);  ///< the furthest cleared stage, or null
    const StageRecord* GetCurStage(eSTAGE_TYPE type);    ///< the next stage to play
    static const StageRecord* GetNextStage(const StageRecord* stage);
    bool IsEnableStage(eSTAGE_TYPE type, int32_t chapter, int32_t number);
    bool IsEnableStage(const StageRecord* stage);
    bool IsClearStage(const StageRecord* stage);
    bool IsClearStage(eSTAGE_TYPE type, int32_t chapter, int32_t number);
    bool IsClearStage(int32_t stageId);  ///< returns true for 0, which means that nothing is required
    bool IsLastStageClear(eSTAGE_TYPE type, int32_t chapter);

    // These concern weekday stages that the player unlocked on another day.
    static int32_t GetStageTypeOpen(eSTAGE_TYPE type);  ///< returns the weekday from 0, or -1
    bool IsStageOpne(int32_t day) const;
    bool IsStageOpne(eSTAGE_TYPE type) const { return IsStageOpne(GetStageTypeOpen(type)); }

    static int32_t ConventPlayCntType(eSTAGE_TYPE type);  ///< the group that counts its plays, or -1
    std::shared_ptr<StagePlayCnt> GetPlayCnt(int32_t group) const;
    int32_t GetPlayCnt(eSTAGE_TYPE type) const;
    int32_t GetPlayEnableCnt(const StageRecord* stage) const;  ///< how often it can still be played today
    int32_t GetPlayEnableCnt(eSTAGE_TYPE type) const;

    static ePVP_TYPE GetPvpType(eSTAGE_TYPE type);
    static bool IsPvpType(eSTAGE_TYPE type);

    SaveList<StageSaveData> stageClearList;
    SaveList<StagePlayCnt> stagePlayCntList;
    std::vector<std::pair<int32_t, bool>> stageOpenList;  ///< days with whether they are open
    int32_t raidTableIdx = 0;                             ///< today's raid, 0 or less without one
};
