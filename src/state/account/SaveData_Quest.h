#pragma once
#include <cstdint>

#include "base/SaveList.h"
#include "protocol/MessageList.h"
#include "state/base/SaveData.h"

enum class eQUEST;
struct QuestRecord;
namespace nsProtocol_HTTP {
struct QuestCommon;
struct Quest_Update;
}  // namespace nsProtocol_HTTP

/// A quest as far as the player got with it.
struct QuestSaveData {
    enum class eSTATE { progress, reward, complete };  ///< reward: waits to be claimed

    explicit QuestSaveData(int32_t tableIdx) : tableIdx(tableIdx) {}
    explicit QuestSaveData(const nsProtocol_HTTP::QuestCommon& quest) { SetData(quest); }
    void SetData(const nsProtocol_HTTP::QuestCommon& quest);

    const QuestRecord* getRecord() const;
    int32_t GetMaxAmount() const;
    int32_t GetCurAmount() const;  ///< never past the goal

    int32_t tableIdx = 0;
    eSTATE state = eSTATE::progress;
    int32_t amount = 0;
};

/// The quests, and the points that they have given.
class SaveData_Quest : public TSaveData<SaveData_Quest> {
public:
    void SetData(int32_t points, MessageList<nsProtocol_HTTP::QuestCommon> quests);
    void SetUpdate(MessageList<nsProtocol_HTTP::Quest_Update> updates);
    void SetExp(int32_t points);

    std::shared_ptr<QuestSaveData> GetQuestData(int32_t id);  ///< made when it is missing
    bool CheckClearQuest() const;                             ///< returns whether a reward waits
    /// Returns the quests whose reward can be claimed, of one kind or of all kinds.
    SaveList<QuestSaveData> GetRewardQuestList(eQUEST kind) const;
    /// These return the quest-point milestones whose reward can be claimed, and the lowest of them.
    SaveList<QuestSaveData> GetRewardAchiList() const;
    std::shared_ptr<QuestSaveData> GetFirstRewardAchi() const;

    SaveList<QuestSaveData> dataList;
    int32_t questExp = 0;
};
