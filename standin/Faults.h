#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "protocol/ids_generated.h"

namespace standin {

/// Something that a test orders to go wrong:
///
///     faults.Add({.kind = Fault::loseAnswer, .id = Id::eC2S_ItemBuy});
///     faults.Add({.kind = Fault::result, .value = 12, .times = 2});
///     faults.Add({.kind = Fault::spoil, .path = "version.bytes"});
struct Fault {
    enum Kind {
        loseRequest,  ///< nothing is applied
        loseAnswer,   ///< the request is applied and its answer stored
        status500,    ///< nothing is applied
        delay,        ///< the answer comes `value` frames late
        hold,         ///< the answer waits for Faults::Release
        twice,        ///< the request is handed in twice
        otherId,      ///< this and the next two garble the answer before scrambling: the keys stay in step
        cutBody,
        emptyBody,
        spoil,       ///< garbles the answer after scrambling, or the manifest or the bundle
        result,      ///< answers with the code `value`; no handler runs
        endSession,  ///< answers with 65529; no handler runs
    };
    static constexpr int kAlways = INT32_MAX;

    Kind kind = loseRequest;
    nsProtocol_HTTP::enumHeaderType id{};  ///< the request that it hits; none hits the next packet
    std::string path;                      ///< in place of an id: the end of the path that it hits
    int value = 0;
    int times = 1;
};

class Faults {
public:
    void Add(Fault fault) { m_waiting.push_back(std::move(fault)); }
    void Clear() { m_waiting.clear(); }
    /// Lets the answers go that are held now.
    void Release() { ++m_releases; }
    int Releases() const { return m_releases; }

    /// Uses up the first fault that waits for this packet, or for this path.
    std::optional<Fault> Take(uint16_t id, const std::string& path = "") {
        for (auto fault = m_waiting.begin(); fault != m_waiting.end(); ++fault) {
            const auto wanted = static_cast<uint16_t>(fault->id);
            const bool hits = fault->path.empty() ? path.empty() && (wanted == 0 || wanted == id)
                                                  : path.ends_with(fault->path);
            if (!hits) continue;
            const Fault taken = *fault;
            if (--fault->times <= 0) m_waiting.erase(fault);
            return taken;
        }
        return std::nullopt;
    }

private:
    std::vector<Fault> m_waiting;
    int m_releases = 0;
};

}  // namespace standin
