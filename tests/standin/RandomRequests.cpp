#include "RandomRequests.h"

#include "dev/standin/InStep.h"
#include "engine/app/App.h"
#include "engine/core/EnumName.h"
#include "net/channel/HttpServer.h"
#include "net/requests/AccountRequests.h"
#include "net/requests/CreatureRequests.h"
#include "net/requests/GachaRequests.h"
#include "net/requests/GuildRequests.h"
#include "net/requests/IslandRequests.h"
#include "net/requests/ItemRequests.h"
#include "net/requests/LadderRequests.h"
#include "net/requests/RewardRequests.h"
#include "net/requests/ShopRequests.h"
#include "net/requests/StageRequests.h"
#include "net/requests/TamerRequests.h"
#include "net/requests/TowerRequests.h"
#include "standin/StandIn.h"
#include "state/social/SaveData_Pvp.h"
#include "tables/event/AttendanceTable.h"
#include "tables/event/QuestTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/ShopListTable.h"
#include "tables/stage/StageTable.h"

namespace {
using standin::Fault;
// Turns a request that never ends into a failure instead of a hang. With the plain steps of 1/64
// second it allows 312.5 seconds of game time.
constexpr int kMostFrames = 20'000;

class Sender {
public:
    Sender(standin::StandIn& standIn, const std::function<size_t(size_t)>& choose,
           const std::function<void()>& step)
        : m_standIn(standIn),
          m_me(standIn.account),
          m_tables(*standIn.options.tables),
          m_choose(choose),
          m_step(step) {}

    std::string Run(int count) {
        constexpr void (Sender::*subjects[])() = {&Sender::Stages, &Sender::Creatures, &Sender::Items,
                                                  &Sender::Shops,  &Sender::Rewards,   &Sender::Rivals,
                                                  &Sender::Island};
        while (m_sent < count && m_failure.empty()) (this->*subjects[Below(std::size(subjects))])();
        return m_failure;
    }

private:
    int32_t Below(size_t limit) { return static_cast<int32_t>(m_choose(limit)); }
    bool Maybe() { return Below(2) == 0; }
    template <class Table>
    int32_t AnyRow(const Table* table) {
        // The table must have a row, because there is no number below 0.
        return table->getRecordList()[Below(table->getRecordList().size())]->index;
    }
    template <class Things>
    int64_t AnySerial(const Things& things) {
        // With nothing to choose from, serial 0 is sent all the same, and the refusal becomes part
        // of the mix.
        return things.empty() ? 0 : things[Below(things.size())].serial;
    }
    int64_t Stack(int32_t id) { return m_me.ItemOf(id) ? m_me.ItemOf(id)->serial : 0; }

    int Handled() const {
        int sum = 0;
        for (const auto& [id, count] : m_standIn.handled) sum += count;
        return sum;
    }

    /// Returns whether it has succeeded.
    template <class Record>
    bool Ask(Record record) {
        // After a failure the rest of the subject still calls Ask, and this turns those calls into
        // nothing, so the first failure is the one reported.
        if (!m_failure.empty()) return false;
        constexpr Fault::Kind kinds[] = {Fault::loseRequest, Fault::loseAnswer, Fault::status500,
                                         Fault::delay,       Fault::twice,      Fault::result};
        // Read before sending, because the request itself raises the sum.
        int due = Handled() + 1;
        if (Below(10) == 9) {
            const Fault::Kind kind = kinds[Below(std::size(kinds))];
            m_standIn.faults.Add(
                {.kind = kind, .value = static_cast<int>(standin::Code::eOutOfGold), .times = 1 + Below(2)});
            // A forced result replaces the handling, so the sum must stay as it was: with 40
            // handled before, 40 is due and not 41. The other faults must still end in exactly one
            // handling, however often the request travels.
            if (kind == Fault::result) --due;
        }
        // Must come before the record is moved away below.
        const std::string name = EnumName(record.packet()) + ", request " + std::to_string(++m_sent) + ": ";
        // Shared with the callback, which may still be called after this function has given up
        // waiting. A list rather than a single value, so that a second outcome is noticed.
        const auto outcomes = std::make_shared<std::vector<eRESULT>>();
        record.isReportRefusal = true;
        SendRequest(std::move(record), [outcomes](eRESULT result) { outcomes->push_back(result); });
        auto& server = static_cast<HttpServer&>(*Server::Instance());
        for (int frames = 0; server.IsBusy() && frames < kMostFrames; ++frames) {
            server.OnReSend();  // the player allows it
            m_step ? m_step() : App::Get().Step(1 / 64.0f);
        }
        // A fault armed for two times may have struck just once. Left in place, it would hit the
        // next request and upset its count.
        m_standIn.faults.Clear();

        std::vector<std::string> faults = FindDifferences(m_standIn);
        faults.insert(faults.end(), m_standIn.complaints.begin(), m_standIn.complaints.end());
        if (outcomes->size() != 1) faults.push_back("it has not exactly one outcome");
        if (Handled() != due) faults.push_back("it was not handled exactly once");
        // The last entry is named, so a wrong number of outcomes or handlings takes precedence
        // over complaints, and those over differences.
        if (!faults.empty()) m_failure = name + faults.back();
        // The order matters: without a failure there is exactly one outcome, so front() has
        // something to return.
        return m_failure.empty() && outcomes->front() == eRESULT::succ;
    }

    // Values in braces are evaluated from left to right, so the same choices build the same
    // request with any compiler. Parentheses would not promise that.
    void Stages() {
        const int32_t stage = AnyRow(m_tables.stageTable);
        // An end is sent only after a start that succeeded, as the game would do. The other pairs
        // of start and end below follow the same rule.
        if (Ask(PacketData_StageStart{stage, Maybe()}))
            Ask(PacketData_StageEnd{stage, Maybe(), {AnySerial(m_me.creatures), AnySerial(m_me.creatures)}});
        Ask(PacketData_UseClearTicket{10101 + Below(10), Stack(4101)});
        Ask(PacketData_StageOpen{
            static_cast<eSTAGE_TYPE>(static_cast<int32_t>(eSTAGE_TYPE::mon) + Below(6))});
        Ask(PacketData_CampBuff{Below(5) == 0, Below(3),
                                static_cast<PacketData_CampBuff::eCOST_TYPE>(Below(2))});
    }

    void Creatures() {
        const int64_t creature = AnySerial(m_me.creatures);
        Ask(PacketData_EntityLvUp{creature, Stack(3001 + Below(3)), 1 + Below(5)});
        Ask(PacketData_EntitySkillUp{creature, Below(5)});
        Ask(PacketData_EntityGradeUp{creature, Stack(2001 + Below(4))});
        Ask(PacketData_EntityEvolution{creature});
        Ask(PacketData_EntityCreateByPiece{10012 + 10 * Below(16)});
        // One time in four serial 0 is sent in place of an item.
        Ask(PacketData_EntityItemEquip{creature, Below(4) ? AnySerial(m_me.items) : 0, Below(3)});
        Ask(PacketData_TamerBuy{1 + Below(4)});
        Ask(PacketData_TamerChange{1 + Below(4)});
        Ask(PacketData_TamerItemEquip{m_me.tamer, Below(4) ? AnySerial(m_me.items) : 0, Below(2)});
    }

    void Items() {
        const int64_t item = AnySerial(m_me.items);
        Ask(PacketData_ItemLvUp{item, Stack(Maybe() ? 3003 : 3202), 1 + Below(20)});
        Ask(PacketData_ItemLvUp{item, {AnySerial(m_me.items)}});
        Ask(PacketData_ItemGradeUp{item, {AnySerial(m_me.items)}});
        if (Ask(PacketData_ItemOptionChange{item})) Ask(PacketData_ItemOptionChangeApply{item});
        Ask(PacketData_UseItem{Stack(4301), 4301});
        if (Maybe()) Ask(PacketData_ItemSell{{{AnySerial(m_me.items), 1 + Below(2)}}});
        if (Maybe()) Ask(PacketData_ItemDecomposition{{AnySerial(m_me.items)}});
    }

    void Shops() {
        Ask(PacketData_ItemBuy{AnyRow(m_tables.shopListTable), 1 + Below(2)});
        const int32_t offer = AnyRow(m_tables.gachaShopTable), count = Maybe() ? 1 : 10;
        const auto cost = static_cast<eCOST_TYPE>(Below(2));
        const auto draw = [&](ePACKET_TYPE kind) {
            return Ask(PacketData_Gacha{kind, offer, count, cost, 1});
        };
        // A repeated draw has to be applied in a second request, which makes sense only if the
        // draw itself succeeded.
        if (Maybe())
            draw(ePACKET_TYPE::gacha);
        else if (draw(ePACKET_TYPE::gachaRepeat))
            draw(ePACKET_TYPE::gachaRepeatApply);
        Ask(PacketData{Maybe() ? ePACKET_TYPE::gacha_info : ePACKET_TYPE::timebox_info});
        Ask(PacketData_TimeBoxStartTime{AnySerial(m_me.timeBoxes)});
        Ask(PacketData_TimeBoxOpen{AnySerial(m_me.timeBoxes), m_me.offeredBox, Maybe()});
        Ask(PacketData_LuckyBox{});
        const int32_t tab = 1 + Below(6);
        if (Ask(PacketData_EventShopData{Below(2), tab}))
            Ask(PacketData_EventShopBuy{tab, m_me.eventShops[tab].lineUp, Below(10)});
    }

    void Rewards() {
        Ask(PacketData_QuestReward{AnyRow(m_tables.questTable)});
        Ask(PacketData_AttendReward{static_cast<eATTENDANCE_TYPE>(Below(4))});
        Ask(PacketData_ProductStamp{4501 + Below(2)});
        Ask(PacketData_CostEventReward{1 + Below(5), 1});
        Ask(PacketData_PostReward{{AnySerial(m_me.mail)}, false});
        if (Below(4) == 0) Ask(PacketData_PostDelete{{AnySerial(m_me.mail)}});
        Ask(PacketData_Coupon{"WELCOME"});
        Ask(PacketData{ePACKET_TYPE::lobby});
    }

    void Rivals() {
        const ePVP_TYPE arena = Maybe() ? ePVP_TYPE::pvp : ePVP_TYPE::event_pvp;
        // Expects at least twelve players in the cast.
        const int64_t other = m_standIn.Now().cast.players[Below(12)].csn;
        Ask(PacketData_PvpZibbetPos{
            {{AnySerial(m_me.creatures), 1 + Below(9)}, {AnySerial(m_me.creatures), 5}}});
        Ask(PacketData_PvpMatching{Maybe(), Maybe(), arena});
        if (Ask(PacketData_PvpStart{other, Maybe(), arena, Below(4) == 0}))
            Ask(PacketData_PvpEnd{other, Maybe(), arena});
        Ask(PacketData_PvpReward{Maybe() ? arena : ePVP_TYPE::tower});
        const int32_t floor = 230101 + Below(10), raid = 220101 + Below(7);
        if (Ask(PacketData_StartTower{floor, Maybe()}))
            Ask(PacketData_EndTower{floor, Maybe(), ePVP_TYPE::tower});
        Ask(PacketData_TowerOwnerList{});
        if (Ask(PacketData_GuildRaidStart{raid, Maybe()})) Ask(PacketData_GuildRaidEnd{raid, Below(200)});
    }

    void Island() {
        const int32_t map = 1 + Below(12), type = Below(2);
        Ask(PacketData_Battle_Map_Detail{map});
        if (Ask(PacketData_CragmereStart{map, 0, 1}))
            Ask(PacketData_CragmereEnd{map, Maybe(), {{5, AnySerial(m_me.creatures), 0}}, 1});
        Ask(PacketData_CragmereRecive{map});
        Ask(PacketData_CragmereItemUse{map, 301 + Below(3)});
        // The row depends on the type: 101 to 105 for type 0, 201 to 205 for type 1.
        Ask(PacketData_CragmereUpgrade{type, 101 + 100 * type + Below(5)});
        Ask(PacketData_CragmereReward{});
    }

    standin::StandIn& m_standIn;
    standin::Account& m_me;
    const TableMgr& m_tables;
    const std::function<size_t(size_t)>& m_choose;
    const std::function<void()>& m_step;
    int m_sent = 0;
    std::string m_failure;
};
}  // namespace

std::string SendRandomRequests(standin::StandIn& standIn, int count,
                               const std::function<size_t(size_t)>& choose,
                               const std::function<void()>& step) {
    return Sender(standIn, choose, step).Run(count);
}
