/*
 * Hands out what the player has earned: quest rewards, the daily stamps of attendance boards,
 * steps of spending events, and gifts in the mail. The handlers share one pattern: find the entry,
 * check that it is due, mark it as claimed or remove it, and only then grant. Quest rewards also
 * add quest points, which can complete further quests.
 */
#include "protocol/shop_generated.h"
#include "standin/Routes.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/CostEventListTable.h"
#include "tables/event/CostEventTable.h"
#include "tables/event/QuestTable.h"

namespace standin {
namespace {
using namespace wire;

// Milestone quests measure the running total, so their count is set to it rather than increased.
// From 90 points, a gain of 20 makes 110: a milestone of 100 becomes reached, and one of 150 stays
// running with a count of 110. Milestones already reached or claimed are left alone.
void AddQuestPoints(Call& call, int32_t points) {
    call.me.questPoints += points;
    for (const QuestRecord* row : call.tables.questTable->GetQuestRecords(eQUEST::quest_complete)) {
        Quest& milestone = call.me.quests[row->index];
        if (milestone.state != Quest::running) continue;
        milestone.count = call.me.questPoints;
        if (milestone.count >= row->clearAmount) milestone.state = Quest::reached;
    }
}

Answer ClaimQuest(Call& call, const C2S_QuestReward& request) {
    const QuestRecord& row = Row(call.tables.questTable, request.QuestID());
    // The old state decides: only a reached quest passes, not one that is running or was claimed
    // before.
    Need(std::exchange(call.me.quests[row.index].state, Quest::claimed) == Quest::reached, Code::eMaxLimit);
    call.needsRoom = true;
    for (const RewardData& reward : row.rewardList) call.Grant(reward);
    call.AddExp(row.playerExp);
    // Must come before QuestUpdates is built, so that a milestone reached through this claim is in
    // the same answer.
    AddQuestPoints(call, row.questExp);
    return CreateS2C_QuestReward(call.out, call.me.exp, ItemUpdates(call), GoldUpdate(call),
                                 call.me.questPoints, QuestUpdates(call), StaminaUpdate(call));
}

/// Grants today's reward of the board whose field has that value.
const Board& Stamp(Call& call, int32_t Board::*field, int32_t value) {
    // The member pointer lets one search serve two callers: attendance boards are found by type,
    // sold boards by product. The first match is used.
    const auto board = std::ranges::find(call.me.boards, value, field);
    Need(board != call.me.boards.end(), Code::eNotFind);
    const AttendRecordGroup* days = call.tables.attendanceTable->GetAttendRecordGroup(
        static_cast<eATTENDANCE_TYPE>(board->type), board->product);
    Need(days != nullptr, Code::eNotFindTable);
    // The first record's opening time stands for the whole group.
    call.NeedOpen(days->GetFirstRecord()->systemTime);
    // Taken from the start of the current day as DayOf counts it, not from the moment of the
    // request.
    const int32_t month = WallClock(StartOf(DayOf(call.now))).Month();
    const auto today = std::ranges::find_if(days->recordList, [&](const AttendanceRecord* day) {
        // A month of zero or less fits every month.
        return day->day == board->day && (day->month <= 0 || day->month == month);
    });
    // The order matters: a board is marked as taken only when a reward for its day exists.
    Need(today != days->recordList.end() && !std::exchange(board->isTaken, true), Code::eMaxLimit);
    call.needsRoom = true;
    call.Grant(RewardData((*today)->itemKind, (*today)->itemValue, (*today)->itemCount));
    return *board;
}

Answer ClaimAttendance(Call& call, const C2S_AttendReward& request) {
    // Types from ration_month upwards are refused here; boards bought in the shop are claimed by
    // product through ClaimStamp.
    Need(request.AttendType() < static_cast<int32_t>(eATTENDANCE_TYPE::ration_month), Code::eNotFind);
    const Board& board = Stamp(call, &Board::type, request.AttendType());
    return CreateS2C_AttendReward(call.out, board.type, board.day, ItemUpdates(call), GoldUpdate(call));
}

Answer ClaimStamp(Call& call, const C2S_Product_Stamp& request) {
    Need(request.ShopID() != 0, Code::eNotFindTable);  // the other boards have no product
    const Board& board = Stamp(call, &Board::product, request.ShopID());
    return CreateS2C_Product_Stamp(call.out, RationOf(board), board.day, GoldUpdate(call),
                                   StaminaUpdate(call), board.product, ItemUpdates(call));
}

Answer ClaimSpendStep(Call& call, const C2S_CostEvent_Reward& request) {
    const CostEventListRecord& step = Row(call.tables.costEventListTable, request.CostEventID());
    Need(step.EventType == request.CostEventType(), Code::eNotFindTable);
    call.NeedOpen(Row(call.tables.costEventTable, step.EventType).OnOff_SystemTime);
    // The amount spent is compared and not used up. With 500 spent, steps at 100 and 300 can both
    // be claimed, each once.
    Need(call.me.spent[step.EventType] >= step.Count &&
             !std::ranges::count(call.me.claimedSpendSteps, step.index),
         Code::eMaxLimit);
    call.me.claimedSpendSteps.push_back(step.index);
    call.needsRoom = true;
    call.Grant(step.RewardIndex, step.RewardCount);
    return CreateS2C_CostEvent_Reward(call.out, ItemUpdates(call), GoldUpdate(call), QuestUpdates(call),
                                      StaminaUpdate(call));
}

// The iterator points into the mail list, so use it before the list changes. The callers here
// search again for each serial.
auto HeldMail(Account& me, int64_t serial) {
    const auto mail = std::ranges::find(me.mail, serial, &Mail::serial);
    Need(mail != me.mail.end(), Code::eNotFind);
    return mail;
}

/// Mails whose gift has no room, or would not fit whole into its stack, stay where they are.
Answer TakeMail(Call& call, const C2S_PostBoxRecvItem& request) {
    std::vector<int64_t> taken;
    bool lacksRoom = false;
    for (int64_t serial : MessageList<int64_t>(request.PSN())) {
        // A copy, because the entry is erased before its gift is granted.
        const Mail mail = *HeldMail(call.me, serial);
        // Mail without a gift is passed over and stays in the box.
        if (mail.item <= 0) continue;
        // Checked anew for each mail, since the gifts granted earlier in the loop use up room.
        if (!call.Fits(mail.item, mail.count) || !call.FitsStack(mail.item, mail.count)) {
            lacksRoom = true;
            continue;
        }
        call.me.mail.erase(HeldMail(call.me, serial));
        call.Grant(mail.item, mail.count);
        taken.push_back(serial);
    }
    // Fails only if nothing was taken and some gift lacked room. If one of three gifts fits, the
    // request succeeds and lists that one serial.
    Need(!taken.empty() || !lacksRoom, Code::eOutOfInven);
    return CreateS2C_PostBoxRecvItem(call.out, ItemUpdates(call), GoldUpdate(call), StaminaUpdate(call),
                                     call.out.CreateVector(taken));
}

Answer DeleteMail(Call& call, const C2S_PostBoxDelete& request) {
    // A serial listed twice fails on its second search, as the first has removed the mail.
    for (int64_t serial : MessageList<int64_t>(request.PSN())) call.me.mail.erase(HeldMail(call.me, serial));
    return Success(call);
}
}  // namespace

// The flags follow the updates in each answer; deleting mail sends none.
void AddRewardRoutes(Routes& routes) {
    routes.Add(Id::eC2S_QuestReward, ClaimQuest, items | wallet | stamina | quests);
    routes.Add(Id::eC2S_AttendReward, ClaimAttendance, items | wallet);
    routes.Add(Id::eC2S_Product_Stamp, ClaimStamp, items | wallet | stamina);
    routes.Add(Id::eC2S_CostEvent_Reward, ClaimSpendStep, items | wallet | stamina | quests);
    routes.Add(Id::eC2S_PostBoxRecvItem, TakeMail, items | wallet | stamina);
    routes.Add(Id::eC2S_PostBoxDelete, DeleteMail);
}

}  // namespace standin
