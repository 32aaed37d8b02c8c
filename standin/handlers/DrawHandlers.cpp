/*
 * Sells random draws from the pool behind an offer: a request is checked, priced, rolled, granted
 * and written into the account's state for that offer. A direct draw does this in one go and pays
 * before it rolls. A proposed draw takes two requests: the first stores the rolled positions free
 * of charge, the second pays for exactly those positions and grants them. These requests go
 * through Drawing, whose constructor refuses a bad one before anything is paid or rolled.
 */
#include "base/AssetKind.h"
#include "protocol/shop_generated.h"
#include "standin/Routes.h"
#include "tables/creature/EntityTable.h"
#include "tables/shop/GachaShopTable.h"
#include "tables/shop/GachaTable.h"

namespace standin {
namespace {
using namespace wire;
constexpr int32_t kMostDraws = 10;
constexpr size_t kHistoryLength = 50;

/// A draw that the player asks for.
class Drawing {
public:
    // Keeps references to the call, the table rows and the account's state, so a Drawing must not
    // outlive the call.
    template <class Request>
    Drawing(Call& call, const Request& request)
        : m_call(call),
          m_offer(Row(call.tables.gachaShopTable, request.GachaID())),
          m_pool(Row(call.tables.gachaTable, m_offer.gachaType).dataList),
          m_count(request.GachaCnt()),
          m_costType(static_cast<eCOST_TYPE>(request.CostType())),
          state(call.me.draws[m_offer.index]) {
        Need(!m_pool.empty() && m_offer.HasCostType(m_costType), Code::eNotFindTable);
        Need(m_count >= 1 && m_count <= kMostDraws, Code::eMaxLimit);
        call.NeedOpen(m_offer.systemTime);
        call.NeedRoomInBag();
    }

    /// Returns positions in the pool.
    std::vector<int32_t> Roll() const {
        // The line that a certain draw gives: the first of the featured species, or end() if the
        // pool has none.
        const auto pick = std::ranges::find_if(m_pool, [this](const auto& line) { return IsPick(line); });
        std::vector<int32_t> positions;
        // Counts on a copy, so a roll that is merely proposed leaves the stored counter alone.
        // With a pickCount of 50 and a stored 48, the first draw is weighted (49 < 50); if it
        // misses, the second is certain (50 >= 50) and the count restarts at 0.
        for (int32_t sincePick = state.sincePick; std::ssize(positions) < m_count;) {
            const bool isCertain =
                m_offer.pickCount > 0 && sincePick + 1 >= m_offer.pickCount && pick != m_pool.end();
            const size_t position =
                isCertain ? pick - m_pool.begin()
                          : m_call.chance.Weighted(m_pool, [](const auto& line) { return line.succRate; });
            sincePick = CountOn(sincePick, m_pool[position]);
            positions.push_back(static_cast<int32_t>(position));
        }
        return positions;
    }

    /// Whether these are the positions of a draw like this one.
    bool Fits(const std::vector<int32_t>& positions) const {
        // An empty proposal fails here, as m_count is at least 1. A negative position turns into a
        // huge size_t and fails the range check.
        return std::ssize(positions) == m_count &&
               std::ranges::all_of(positions, [&](size_t position) { return position < m_pool.size(); });
    }

    void Pay() {
        const int32_t price = m_offer.GetCost(m_costType);
        // For this cost type GetCost tells what to pay with, not how much: it goes in where the
        // other branch passes kDiamonds or kCoins, and one is taken per draw.
        if (m_costType == eCOST_TYPE::cupon) return m_call.Pay(price, m_count);
        // The discount is for a single draw and comes back discount_time after the last discounted
        // one; a draw at full price leaves that timer alone.
        const bool isDiscount =
            m_count == 1 && m_offer.discount_cost > 0 &&
            m_call.now >= state.discountTime + static_cast<int64_t>(m_offer.discount_time);
        m_call.Pay(m_costType == eCOST_TYPE::cash ? kDiamonds : kCoins,
                   isDiscount ? m_offer.discount_cost : int64_t{price} * m_count);
        if (isDiscount) state.discountTime = m_call.now;
    }

    /// Works out what the player would get; a second creature of a species is its pieces.
    void Show(const std::vector<int32_t>& positions) {
        // Species that are new within this draw. Without it, two creatures of one unowned species
        // would both count as new.
        std::vector<int32_t> newSpecies;
        for (int32_t position : positions) {
            const GachaPieceRecord& drawn = m_pool[position];
            Draw::Line& line = m_lines.emplace_back();
            line.time = m_call.now;
            line.id = drawn.rewardIdx;
            line.count = drawn.count;
            line.rare = drawn.rare;
            if (!IsCreature(drawn)) continue;
            const EntityRecord& form = Row(m_call.tables.entityTable, drawn.rewardIdx);
            const bool isNew =
                !m_call.OwnsSpecies(form.zibbetidx) && !std::ranges::count(newSpecies, form.zibbetidx);
            // A new creature is told by its form with a count of 1, a duplicate by its species
            // with pieceNum as the count. m_duplicates still gets the form.
            line.type = isNew ? Draw::Line::creature : Draw::Line::duplicate;
            line.id = isNew ? form.index : form.zibbetidx;
            line.count = isNew ? 1 : form.pieceNum;
            (isNew ? newSpecies : m_duplicates).push_back(isNew ? form.zibbetidx : form.index);
        }
    }

    void Grant(const std::vector<int32_t>& positions) {
        // Has to come before the grants, because OwnsSpecies must answer for the collection as it
        // was before this draw.
        Show(positions);
        for (int32_t position : positions) {
            const GachaPieceRecord& drawn = m_pool[position];
            if (IsCreature(drawn))
                m_call.GrantCreature(Row(m_call.tables.entityTable, drawn.rewardIdx));
            else
                m_call.Grant(ItemIdOf(drawn.rewardKind, drawn.rewardIdx), drawn.count);
            // Repeats on the stored counter what Roll counted on its copy.
            state.sincePick = CountOn(state.sincePick, drawn);
        }
        state.total += m_count;
        // A finished draw voids the offer's open proposal, so a proposal cannot be kept twice or
        // outlast the counter it was rolled with.
        state.proposal.clear();
        // Reversed so that the last line drawn stands first; the cut below then drops the oldest.
        // 45 stored lines and 10 new ones make 55, of which 50 stay.
        state.history.insert(state.history.begin(), m_lines.rbegin(), m_lines.rend());
        state.history.resize(std::min(state.history.size(), kHistoryLength));
    }

    /// The three answers begin alike.
    template <class Create, class... Rest>
    Answer Tell(Create create, Rest... rest) {
        // Reads what Show collected, so Show or Grant has to run first.
        auto& out = m_call.out;
        std::vector<uint8_t> rarities;
        for (const Draw::Line& line : m_lines) rarities.push_back(line.rare);
        const auto lines = ListOf(m_call, m_lines, [&](const Draw::Line& line) {
            return CreateIDnValue(out, line.id, line.count);
        });
        return create(out, lines, out.CreateVector(rarities), out.CreateVector(m_duplicates),
                      NewCreatures(m_call), ItemUpdates(m_call), GoldUpdate(m_call), QuestUpdates(m_call),
                      state.discountTime, state.sincePick, rest..., SpendTotals(m_call));
    }

private:
    static bool IsCreature(const GachaPieceRecord& line) {
        return line.rewardKind == eASSET_KIND::zibbet || line.rewardKind == eASSET_KIND::entity;
    }
    /// Whether the line is a creature of the species that the offer features.
    bool IsPick(const GachaPieceRecord& line) const {
        return IsCreature(line) &&
               Row(m_call.tables.entityTable, line.rewardIdx).zibbetidx == m_offer.pickIdx;
    }
    int32_t CountOn(int32_t sincePick, const GachaPieceRecord& drawn) const {
        return m_offer.pickCount <= 0 || IsPick(drawn) ? 0 : sincePick + 1;
    }

    // Members are initialised in the order of their declaration: m_offer has to precede m_pool and
    // state, which are looked up through it.
    Call& m_call;
    const GachaShopRecord& m_offer;
    const std::vector<GachaPieceRecord>& m_pool;
    const int32_t m_count;
    const eCOST_TYPE m_costType;
    std::vector<Draw::Line> m_lines;
    std::vector<int32_t> m_duplicates;

public:
    Draw& state;
};

Answer DrawNow(Call& call, const C2S_Gacha& request) {
    Drawing drawing(call, request);
    drawing.Pay();
    drawing.Grant(drawing.Roll());
    return drawing.Tell(CreateS2C_Gacha);
}

Answer Propose(Call& call, const C2S_Gacha_Repeat& request) {
    Drawing drawing(call, request);
    drawing.state.proposal = drawing.Roll();
    drawing.Show(drawing.state.proposal);
    return drawing.Tell(CreateS2C_Gacha_Repeat, false);
}

// Grant sorts new from duplicate afresh, so the result depends on what the player owns now, not on
// what was owned when it was proposed.
Answer Keep(Call& call, const C2S_Gacha_Repeat_Apply& request) {
    Drawing drawing(call, request);
    const std::vector<int32_t> proposal = drawing.state.proposal;
    Need(drawing.Fits(proposal), Code::eNotFind);
    drawing.Pay();
    drawing.Grant(proposal);
    return drawing.Tell(CreateS2C_Gacha_Repeat_Apply);
}

Answer Counters(Call& call, const C2S_GachaInfo&) {
    const auto list = [&](int32_t Draw::*counter) {
        return ListOf(call, call.me.draws, [&](const auto& draw) {
            return CreateIDnValue(call.out, draw.first, draw.second.*counter);
        });
    };
    return CreateS2C_GachaInfo(call.out, list(&Draw::total), list(&Draw::sincePick));
}

Answer History(Call& call, const C2S_GachaHistory& request) {
    const Draw& draw = call.me.draws[Row(call.tables.gachaShopTable, request.GachaID()).index];
    return CreateS2C_GachaHistory(call.out, ListOf(call, draw.history, [&](const Draw::Line& line) {
                                      return CreateGachaHistoryData(call.out, line.time, line.id, line.count,
                                                                    line.type, line.rare);
                                  }));
}
}  // namespace

// The flags on the two paying draws name the updates that their answers carry. Propose changes
// none of these parts of the account and has no flags.
void AddDrawRoutes(Routes& routes) {
    routes.Add(Id::eC2S_Gacha, DrawNow, items | wallet | creatures | quests | spending);
    routes.Add(Id::eC2S_Gacha_Repeat, Propose);
    routes.Add(Id::eC2S_Gacha_Repeat_Apply, Keep, items | wallet | creatures | quests | spending);
    routes.Add(Id::eC2S_GachaInfo, Counters);
    routes.Add(Id::eC2S_GachaHistory, History);
}

}  // namespace standin
