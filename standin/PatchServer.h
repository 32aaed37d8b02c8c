#pragma once
#include <optional>
#include <string>

namespace standin {

/// Serves the version manifest and the one bundle that it lists, which holds the built tables.
class PatchServer {
public:
    /// Returns nothing for an unknown path. `address` is what the manifest names as the game server.
    std::optional<std::string> Get(const std::string& path, const std::string& address);

private:
    void MakeBundle();

    std::string m_bundle;  ///< made when it is first asked for
    std::string m_entry;   ///< its line in the manifest
};

}  // namespace standin
