/*
 * Gathers the registration functions of all subjects, so that one call to AddAllSenders equips a
 * server with every sender listed here.
 */
#pragma once
#include <initializer_list>

class HttpServer;

// Each subject's file registers its own senders.
void AddLoginSenders(HttpServer& server);
void AddAccountSenders(HttpServer& server);
void AddStageSenders(HttpServer& server);
void AddCreatureSenders(HttpServer& server);
void AddItemSenders(HttpServer& server);
void AddTamerSenders(HttpServer& server);
void AddShopSenders(HttpServer& server);
void AddRewardSenders(HttpServer& server);
void AddGachaSenders(HttpServer& server);
void AddGuildSenders(HttpServer& server);
void AddLadderSenders(HttpServer& server);
void AddTowerSenders(HttpServer& server);
void AddIslandSenders(HttpServer& server);

inline void AddAllSenders(HttpServer& server) {
    // The list holds plain function pointers, so each function needs this same signature. A new
    // subject needs both a declaration above and an entry here; with the declaration alone, its
    // senders are not registered by this call.
    for (auto add : {AddLoginSenders, AddAccountSenders, AddStageSenders, AddCreatureSenders, AddItemSenders,
                     AddTamerSenders, AddShopSenders, AddRewardSenders, AddGachaSenders, AddGuildSenders,
                     AddLadderSenders, AddTowerSenders, AddIslandSenders})
        add(server);
}
