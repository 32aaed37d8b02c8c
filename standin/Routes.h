#pragma once
#include <functional>
#include <optional>
#include <span>

#include "protocol/Message.h"
#include "protocol/MessageList.h"
#include "standin/Wire.h"

namespace standin {

using Id = wire::enumHeaderType;

/// What a handler has built: the answer with the id after its request's, or a bare result.
struct Answer {
    template <class T>
    Answer(Offset<T> table) : root(table.Union()), isResult(std::is_same_v<T, wire::S2C_Result>) {}

    Offset<void> root;
    bool isResult;
};

inline Answer Success(Call& call) {
    return wire::CreateS2C_Result(call.out, Code::eSuccess);
}

/// Finds the handler of a request by its id.
class Routes {
public:
    struct Route {
        unsigned carries = 0;
        /// Returns the user number of a body that verifies.
        std::function<std::optional<int64_t>(std::span<const uint8_t>)> readUsn;
        std::function<Answer(Call&, std::span<const uint8_t>)> handle;
    };

    /// Returns null for a request that the game never sends.
    static const Route* Find(uint16_t id);

    template <class Request>
    void Add(Id id, Answer (*handle)(Call&, const Request&), unsigned carries = 0) {
        m_routes[static_cast<uint16_t>(id)] = {carries,
                                               [](std::span<const uint8_t> body) {
                                                   const Message<Request> request(body);
                                                   return request ? std::optional(request->USN())
                                                                  : std::nullopt;
                                               },
                                               [handle](Call& call, std::span<const uint8_t> body) {
                                                   return handle(call, *Message<Request>(body));
                                               }};
    }

private:
    std::map<uint16_t, Route> m_routes;
};

// One for each file of handlers/.
void AddAccountRoutes(Routes& routes);
void AddStageRoutes(Routes& routes);
void AddDrawRoutes(Routes& routes);
void AddCreatureRoutes(Routes& routes);
void AddItemRoutes(Routes& routes);
void AddShopRoutes(Routes& routes);
void AddRewardRoutes(Routes& routes);
void AddGuildRoutes(Routes& routes);
void AddLadderRoutes(Routes& routes);
void AddIslandRoutes(Routes& routes);

}  // namespace standin
