#include "dev/standin/InStep.h"

#include <algorithm>
#include <sstream>

#include "net/channel/Server.h"
#include "standin/StandIn.h"
#include "state/account/SaveData_Attendance.h"
#include "state/account/SaveData_Post.h"
#include "state/account/SaveData_Quest.h"
#include "state/account/SaveData_User.h"
#include "state/account/SaveData_Wealth.h"
#include "state/creature/SaveData_Entity.h"
#include "state/creature/SaveData_Tamer.h"
#include "state/item/SaveData_Inven.h"
#include "state/shop/SaveData_Event.h"
#include "state/shop/SaveData_Gacha.h"
#include "state/shop/SaveData_Shop.h"
#include "state/social/SaveData_Cragmere.h"
#include "state/social/SaveData_Guild.h"
#include "state/social/SaveData_Pvp.h"
#include "state/stage/SaveData_Stage.h"
#include "tables/stage/StageTable.h"

namespace {
using standin::Account;
using Numbers = std::vector<int64_t>;

/// One side's state as named rows of numbers. A row of zeros is the same as none.
struct Facts {
    // Flattens the values into one row, named by the name and the key: Add("item", 7, 100, 2, 0)
    // gives "item 7" with 100 2 0. A second call with the same name and key appends to that row,
    // so the titles of one item must come in the same order on both sides.
    template <class... Values>
    void Add(const std::string& name, int64_t key, const Values&... values) {
        Numbers row;
        (Append(row, values), ...);
        // An empty list leaves here as well, since it has 0 zeros among 0 numbers. Without this,
        // an entry that one side keeps at zero and the other doesn't list would count as a
        // difference.
        if (std::ranges::count(row, 0) == std::ssize(row)) return;
        Numbers& all = rows[key == kNone ? name : name + " " + std::to_string(key)];
        all.insert(all.end(), row.begin(), row.end());
    }
    template <class Value>
    static void Append(Numbers& row, const Value& value) {
        if constexpr (std::ranges::range<Value>)
            row.insert(row.end(), value.begin(), value.end());
        else
            row.push_back(static_cast<int64_t>(value));
    }
    // Each number brings its own leading space, and " nothing" has one too, so Run can put the
    // text straight after its words.
    std::string Text(const std::string& name) const {
        const auto row = rows.find(name);
        if (row == rows.end()) return " nothing";
        std::ostringstream text;
        for (int64_t number : row->second) text << ' ' << number;
        return text.str();
    }

    static constexpr int64_t kNone = -1;
    std::map<std::string, Numbers> rows;
};

class Comparison {
public:
    // The day still counts as the login's as long as the account's day is no later than that of
    // the login time. A later day leaves out five of the methods in Run, and a change of season
    // leaves out Island.
    explicit Comparison(standin::StandIn& standIn)
        : m_world(standIn.Now()),
          m_account(standIn.account),
          m_resendWait(standIn.LongestResendWait()),
          m_isSameDay(m_account.day <= standin::DayOf(standIn.LoginTime())),
          m_isSameSeason(standin::IslandSeasonAt(standIn.LoginTime()) ==
                         standin::IslandSeasonAt(m_world.now)) {}

    std::vector<std::string> Run() {
        Profile();
        Wallet();
        Collection();
        Shops();
        Guild();
        if (m_isSameDay) {
            Stages();
            Goals();
            Purchases();
            SpendEvents();
            Ladders();
        }
        if (m_isSameSeason) Island();
        // The union of both sides' names, so that a row that only the account has is found too.
        // The numbers copied along with them aren't used. Gold of 50 against 40 gives "gold: the
        // client has 50, the account 40".
        std::map<std::string, Numbers> names = m_client.rows;
        names.insert(m_server.rows.begin(), m_server.rows.end());
        for (const auto& [name, row] : names)
            if (m_client.Text(name) != m_server.Text(name))
                m_lines.push_back(name + ": the client has" + m_client.Text(name) + ", the account" +
                                  m_server.Text(name));
        return m_lines;
    }

private:
    // Gives the two sides one fact under the same name and key. A value of 0 is stored on neither
    // side, so 0 against 0 leaves no row, and 0 against 3 reads as "nothing" against 3.
    template <class Client, class Server>
    void Both(const std::string& name, const Client& client, const Server& server,
              int64_t key = Facts::kNone) {
        m_client.Add(name, key, client);
        m_server.Add(name, key, server);
    }
    // For texts, which a row of numbers can't hold. Its lines come before those of the rows,
    // because Run adds the latter at its end.
    void Same(const std::string& name, const std::string& client, const std::string& server) {
        if (client != server)
            m_lines.push_back(name + ": the client has " + client + ", the account " + server);
    }

    void Profile() {
        const SaveData_User& user = *SaveData_User::Instance();
        Same("name", user.nickName, m_account.name);
        Both("character", Server::Instance()->userCSN, m_account.csn);
        Both("experience", user.exp, m_account.exp);
        Both("tutorial step", user.tutoIdx, m_account.tutorialStep);
        Both("sub-tutorials", user.subTuto_ClearList, m_account.subTutorials);
        for (const auto& buff : user.campBuffDataList)
            m_client.Add("camp buff", buff->idx, buff->level, buff->value_1, buff->value_2);
        // The values are flattened after the level, so they must give the same two numbers in the
        // same order as value_1 and value_2 of the client.
        for (const auto& [row, buff] : m_account.campBuffs)
            m_server.Add("camp buff", row, buff.level, buff.values);
        // Goes by the client's mails and looks up each in the account. A mail that only the
        // account has adds no row, while one that only the client has is reported.
        for (const auto& mail : SaveData_Post::Instance()->dataList) {
            m_client.Add("mail", mail->slot, mail->titleIdx, mail->itemID, mail->itemCnt, mail->recvTime);
            for (const standin::Mail& own : m_account.mail)
                if (own.serial == mail->slot)
                    m_server.Add("mail", own.serial, own.title, own.item, own.count, own.time);
        }
    }

    void Wallet() {
        const SaveData_Wealth& wealth = *SaveData_Wealth::Instance();
        Both("gold", wealth.gold, m_account.gold);
        Both("diamonds", wealth.cash, m_account.diamonds);
        Both("coins", wealth.point, m_account.coins);
        Both("mileage", wealth.mileage, m_account.mileage);
        Both("souls", wealth.zibsoul, m_account.souls);
        // The client counts stamina from when an answer arrives: it may lag behind, but not run ahead.
        standin::World soon = m_world;
        soon.now += 1;
        // The account's side is the client's own value, held between the stored stamina and that
        // of one second from now. With 10 stored and 12 a second from now, a client with 11
        // agrees, one with 13 is compared with 12, and one with 9 with 10. The lower bound must
        // not exceed the upper one.
        Both("stamina", wealth.heart,
             std::clamp<int64_t>(wealth.heart, m_account.stamina, soon.StaminaOf(m_account)));
    }

    void Collection() {
        // Makes negative serials 0, so that {-1, 25} is compared as {0, 25}. The list is taken by
        // value, which leaves the client's own state as it was.
        const auto serials = [](auto worn) {
            for (int64_t& serial : worn) serial = std::max<int64_t>(serial, 0);
            return worn;
        };
        for (const auto& item : SaveData_Inven::Instance()->dataList) {
            m_client.Add("item", item->slot, item->tableIdx, item->count, item->exp);
            for (const ItemTitleData& title : item->titleDataList)
                m_client.Add("titles of item", item->slot, title.tableIdx, title.statValue);
        }
        for (const standin::Item& item : m_account.items) {
            m_server.Add("item", item.serial, item.id, item.count, item.exp);
            // titles and titleStats run in parallel, so there must be a stat for each title.
            for (size_t i = 0; i < item.titles.size(); ++i)
                m_server.Add("titles of item", item.serial, item.titles[i], item.titleStats[i]);
        }
        for (const auto& c : SaveData_Entity::Instance()->dataList)
            m_client.Add("creature", c->slotIdx, c->tableIdx, c->exp, c->grade, c->skillLevel,
                         serials(c->equipItemSlot));
        for (const standin::Creature& c : m_account.creatures)
            m_server.Add("creature", c.serial, c.id, c.exp, c.grade, c.skills, c.equipment);
        Both("selected tamer", SaveData_Tamer::Instance()->select, m_account.tamer);
        // The true puts a 1 in the row. Without it, a tamer who wears nothing would be a row of
        // zeros and be dropped, and a tamer that only one side owns could go unseen.
        for (const auto& tamer : SaveData_Tamer::Instance()->dataList)
            m_client.Add("tamer", tamer->tableIdx, true, serials(tamer->equipItemSlot));
        for (const auto& [id, tamer] : m_account.tamers) m_server.Add("tamer", id, true, tamer.equipment);
    }

    void Stages() {
        using enum eSTAGE_TYPE;
        SaveData_Stage& stages = *SaveData_Stage::Instance();
        for (int32_t number = 1; number <= static_cast<int32_t>(nest); ++number) {
            const auto type = static_cast<eSTAGE_TYPE>(number);
            const StageRecord* cleared = stages.GetClearStage(type);
            const int32_t client = cleared ? cleared->index : 0, server = m_account.furthest[number];
            // A login tells nothing of the other types, so the client only knows its own wins there.
            const bool isTold = type <= raid || type == event_normal || type == theme || type == defence;
            // For a type that isn't told, the smaller number stands for the account. A client at 5
            // against 9 agrees, while a client at 12 is compared with 9 and reported, since it
            // can't have won more than the account knows.
            Both("furthest stage of type", client, isTold ? server : std::min(client, server), number);
            // Types with the same group are compared with one counter of the account. A negative
            // group has no counter and must not be used as an index.
            if (const int32_t group = standin::PlayGroup(type); group >= 0)
                Both("plays of type", stages.GetPlayCnt(type), m_account.plays[group], number);
        }
        for (int32_t day = 0; day < std::ssize(m_account.openedDays); ++day)
            Both("opened day", stages.IsStageOpne(day), m_account.openedDays[day], day);
    }

    void Goals() {
        Both("quest points", SaveData_Quest::Instance()->questExp, m_account.questPoints);
        for (const auto& quest : SaveData_Quest::Instance()->dataList)
            m_client.Add("quest", quest->tableIdx, quest->state, quest->amount);
        // A quest with state 0 and count 0 is a row of zeros, so it agrees with a side that
        // doesn't list the quest.
        for (const auto& [id, quest] : m_account.quests) m_server.Add("quest", id, quest.state, quest.count);
        for (const auto& board : SaveData_Attendance::Instance()->dataList)
            m_client.Add("board", static_cast<int64_t>(board->attendType), board->groupIdx, board->count,
                         board->isReceive);
        for (const standin::Board& board : m_account.boards)
            m_server.Add("board", board.type, board.product, board.day, board.isTaken);
    }

    void SpendEvents() {
        for (const auto& event : SaveData_Event::Instance()->CostEvent.CostEventGroupList) {
            m_client.Add("spend event", event->EventType, event->TotalUseCost);
            for (const CostEventData& step : event->CostEventDataList)
                m_client.Add("claimed spend step", step.Index, step.IsClear);
        }
        for (const auto& [event, total] : m_account.spent) m_server.Add("spend event", event, total);
        // The client lists its steps with a flag, and the unclaimed ones drop out as zeros. The
        // account therefore adds only its claimed steps, each with a 1.
        for (int32_t step : m_account.claimedSpendSteps) m_server.Add("claimed spend step", step, true);
    }

    void Purchases() {
        // Both counts stop at 255, so 300 on one side agrees with 255 on the other.
        for (const auto& bought : SaveData_Inven::Instance()->buyCntList)
            m_client.Add("purchases of row", bought->tableIdx, std::min(bought->count, UINT8_MAX));
        for (const auto& [row, count] : m_account.purchases)
            m_server.Add("purchases of row", row, std::min(count, UINT8_MAX));
    }

    void Shops() {
        // Each side empties a lucky box whose time has run out when it next looks at it.
        LuckyBoxCommon shown = SaveData_Inven::Instance()->luckBoxCommon;
        const standin::LuckyBox& lucky = m_account.luckyBox;
        // An end time of 0 means that no time is running, so it must not count as run out.
        const bool isLost = lucky.endTime != 0 && lucky.endTime <= m_world.now;
        // An answer that is sent again tells the seconds that were left when it was made, so the client's
        // countdown may end later by that wait.
        if (lucky.endTime <= m_world.now) shown.time -= static_cast<float>(m_resendWait);
        // Called for what it does to the copy, not for the time it returns. The index and points
        // must be read after it.
        shown.GetRemainTime();
        if (shown.index != 0) Both("lucky box", shown.index, lucky.id);
        // Once the time has run out, 0 is expected even if the account still stores the old
        // points. The id is compared with the stored one either way.
        if (shown.index != 0) Both("lucky box points", shown.exp, isLost ? 0 : lucky.points);

        const SaveData_Shop& shop = *SaveData_Shop::Instance();
        if (shop.isReceiveTimeBox) {
            for (const auto& box : shop.timeBoxInfoList)
                m_client.Add("time box", box->slot, box->itemIdx, box->isStartTime);
            // The account's boxes are added only along with the client's. Before the client has
            // received its own, each of them would look like a difference.
            for (const auto& box : m_account.timeBoxes)
                m_server.Add("time box", box.serial, box.item, box.endTime != 0);
        }
        // Goes by the tabs that the client holds, so a tab that only the account knows adds
        // nothing.
        for (const auto& [tab, page] : shop.m_dicEventShopData) {
            m_client.Add("event shop", tab, page->groupIdx, page->buyItem);
            m_server.Add("event shop", tab, m_account.eventShops[tab].lineUp,
                         m_account.eventShops[tab].bought);
        }

        const SaveData_Gacha& draws = *SaveData_Gacha::Instance();
        for (const auto& timer : draws.gachaDiscountDataList)
            m_client.Add("discount of draw", timer->gachaID, timer->updateTick);
        for (const PickupCnt& pick : draws.pickupCntList)
            m_client.Add("pick-up count of draw", pick.idx, pick.cnt);
        for (const auto& [id, draw] : m_account.draws) {
            m_server.Add("discount of draw", id, draw.discountTime);
            // If the flag is unset and the client has a count for draw 3 alone, draw 3 is compared
            // and draw 4 is left out.
            if (draws.isRecevePickupInfo || std::ranges::count(draws.pickupCntList, id, &PickupCnt::idx))
                m_server.Add("pick-up count of draw", id, draw.sincePick);
        }
    }

    void Ladders() {
        SaveData_Pvp& ladders = *SaveData_Pvp::Instance();
        for (int32_t type : {standin::Ladder::arena, standin::Ladder::eventArena}) {
            const PvpDataInfo& client = ladders.GetDataInfo(static_cast<ePVP_TYPE>(type));
            const standin::Ladder& server = m_account.ladders[type];
            m_client.Add("points, wins and losses in ladder", type, client.point, client.winCnt,
                         client.loseCnt);
            m_server.Add("points, wins and losses in ladder", type, server.points, server.wins,
                         server.losses);
        }
        for (const ServerSNnValue& place : ladders.posList)
            m_client.Add("arena position", place.Value, place.slot);
        for (const standin::Place& place : m_account.arenaTeam)
            m_server.Add("arena position", place.position, place.serial);
        // This leaves the whole method, so checks that don't depend on the tower belong above it.
        if (ladders.towerOwnerGroup.IsReset()) return;
        for (const auto& floor : ladders.towerOwnerGroup.dataList)
            m_client.Add("tower time", floor->stageIdx, floor->clearTick);
        for (const auto& [floor, seconds] : m_account.towerTimes) m_server.Add("tower time", floor, seconds);
    }

    void Guild() {
        const standin::Guild* guild = m_account.OwnGuild();
        // The answers to leaving and dissolving change nothing: the guild's screens forget the guild.
        const bool hasJustLeft = !guild && m_account.guildLeftDay == m_account.day;
        // No guild counts as 0. A client that still has a guild's number is reported, unless the
        // account left its guild on its current day.
        if (!hasJustLeft) Both("guild", SaveData_Guild::Instance()->gsn, guild ? guild->gsn : 0);
    }

    void Island() {
        const standin::Island& island = m_account.island;
        const auto& storage = SaveData_Cragmere::Instance()->m_BattleMapReposit;
        if (storage)
            m_client.Add("soul storage", Facts::kNone, storage->m_iZibPoint, storage->m_repoLv,
                         storage->m_slotCnt);
        // Added even if the client has no storage, which is then a difference unless the account's
        // three numbers are all 0.
        m_server.Add("soul storage", Facts::kNone, island.souls, island.storageLevel, island.boughtSlots);
        // The reward is compared only if the client holds one, and any nonzero m_reciveReward
        // counts as taken.
        if (const auto& reward = SaveData_Cragmere::Instance()->m_battleReward)
            Both("island reward taken", reward->m_reciveReward != 0, island.isRewardTaken);
    }

    // Members are set up in the order they are declared, and m_isSameDay reads m_account, so the
    // account must stay above it.
    standin::World m_world;
    Account m_account;                 ///< a copy, in which look-ups may add empty entries
    int64_t m_resendWait;              ///< in seconds
    bool m_isSameDay, m_isSameSeason;  ///< as at the login
    Facts m_client, m_server;
    std::vector<std::string> m_lines;
};
}  // namespace

std::vector<std::string> FindDifferences(standin::StandIn& standIn) {
    return Comparison(standIn).Run();
}
