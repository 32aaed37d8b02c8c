#pragma once
#include "tables/base/RewardData.h"
#include "tables/base/TTableBase.h"
#include "tables/base/TableEnums.h"

enum class eQUEST { none, quest_daily, quest_complete, quest_event };

/// What the player has to do, and with what.
enum class eQUEST_CLEAR { none, login, enter, use_item, kill_mob, get_item, buy_item };
enum class eQUEST_VALUE {
    none,
    lobby,
    adventure,
    stemina,
    monster,
    boss,
    gold,
    exp,
    pvp,
    daily,
    raid,
    stamina,
    item,
};

struct QuestRecord : RecordBase {
    eQUEST quest{};
    std::string icon;
    int32_t destIdx = 0;
    eQUEST_CLEAR questClear{};
    eQUEST_VALUE clearValue{};
    int32_t clearAmount = 0;  ///< how often; for quest_complete the quest points
    int32_t playerExp = 0;
    int32_t questExp = 0;
    std::vector<RewardData> rewardList;
    eQUICK_MENU quick{};  ///< leads to where it is done
    int32_t menuValue = 0;

    void Fields(Archive& a) override;
    void LoadExcel(SheetRow& row) override;

    /// Returns the description's pattern, which takes `clearAmount`.
    std::string getDest() const;
};

class QuestTable : public TTableBase<QuestRecord> {
public:
    using TTableBase::TTableBase;

    std::vector<const QuestRecord*> GetQuestRecords(eQUEST quest = eQUEST::quest_daily) const;
    /// Returns up to `count` different quests, picked at random.
    std::vector<const QuestRecord*> GetRandomList(eQUEST quest, int32_t count) const;
};
