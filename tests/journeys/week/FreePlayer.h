#pragma once
#include <map>
#include <set>

#include "../../battle/LaneBattleFixture.h"
#include "dev/standin/StandInLink.h"
#include "net/channel/PacketData.h"

struct PvpCharInfo;

/// An ordinary player who pays nothing and comes once a day. It decides from the stand-in's account, acts
/// through the real senders, and fights the real battles on auto.
class FreePlayer : public LaneBattleFixture {
protected:
    /// What one visit came to.
    struct Day {
        int32_t level = 0, power = 0, stage = 0;  ///< the stage is the furthest of the adventure
        int32_t gold = 0, diamonds = 0, bag = 0;
        int32_t battles = 0, questPoints = 0;
        float minutes = 0;
        std::vector<std::string> news;     ///< what opened, or happened for the first time
        std::vector<std::string> defeats;  ///< the stages that were lost
    };

    /// Makes a new account and takes it through the tutorial.
    void Begin(DateTime wallClock, int seed);
    void PlayDays(int count);
    /// One line for each day.
    std::string Diary() const;

    std::vector<Day> days;
    std::set<std::string> firsts;                       ///< the news of all days
    std::map<eSTAGE_TYPE, std::vector<bool>> outcomes;  ///< of the battles that were fought, in order
    std::set<int32_t> claimedQuests;
    /// Without it, a stage that was won before is only reported as won again, and the guild raids once a
    /// week. That saves most of the time.
    bool fightsRepeats = false;

private:
    static const TableMgr& tables() { return *TableMgr::Instance(); }
    standin::World world() { return standIn().Now(); }
    int32_t Level() { return world().LevelOf(account()); }
    int32_t Hearts() { return world().StaminaOf(account()); }
    float Power() const;
    /// Counts a currency or an item.
    int32_t Owned(int32_t itemId);
    Day& today() { return days.back(); }
    void Note(const std::string& news);
    /// Sends the request and hands over its answer, without a frame.
    template <class Request>
    void Ask(Request request) {
        request.isShowLoading = false;
        Ask(std::shared_ptr<PacketData>(std::make_shared<Request>(std::move(request))));
    }
    void Ask(std::shared_ptr<PacketData> request);
    void PlayDay();

    // FreePlayerChores.cpp
    void Tend();
    void TakeGifts();
    void ClaimQuests();
    void OpenBoxes();
    void Shop();
    void Exchange();
    void Draw();
    void PickTeam();
    int32_t SavedGold() const;
    void Raise(int64_t serial);
    void Feed(int64_t serial);
    void Dress();
    void ImproveGear(int64_t serial);
    void Train();

    // FreePlayerBattles.cpp
    bool Fight(const StageRecord& stage, std::shared_ptr<PvpCharInfo> opponent = nullptr);
    bool WatchTurnBattle();
    bool PlayLaneBattle();
    bool Play(const StageRecord& stage, std::shared_ptr<PvpCharInfo> opponent = nullptr);
    bool MayEnter(const StageRecord* stage);
    const StageRecord* NextStage(eSTAGE_TYPE type);
    const StageRecord* NextAdventure();
    void Adventure(int stages);
    void Visit(eSTAGE_TYPE type);
    void VisitSideStages();
    void Climb();
    void Duel(eSTAGE_TYPE type, int battles);
    void RaidWithGuild();
    void SailToIsland();
    void SpendHearts();

    DateTime m_start;
    std::vector<int64_t> m_team;          ///< serials, the front row first
    std::map<int32_t, float> m_seconds;   ///< the seconds that a stage took when it was last won
    std::map<int32_t, float> m_lostWith;  ///< the power that the team must pass to try a stage again
};
