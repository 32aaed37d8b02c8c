/*
 * Builds the table of handlers on the first lookup, by letting each Add function enter its own,
 * and answers later lookups from that same unchanging table.
 */
#include "standin/Routes.h"

namespace standin {

const Routes::Route* Routes::Find(uint16_t id) {
    static const Routes all = [] {
        Routes routes;
        for (const auto add :
             {AddAccountRoutes, AddStageRoutes, AddDrawRoutes, AddCreatureRoutes, AddItemRoutes,
              AddShopRoutes, AddRewardRoutes, AddGuildRoutes, AddLadderRoutes, AddIslandRoutes})
            add(routes);
        return routes;
    }();
    const auto found = all.m_routes.find(id);
    return found == all.m_routes.end() ? nullptr : &found->second;
}

}  // namespace standin
