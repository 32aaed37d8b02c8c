#pragma once
#include <set>
#include <string>

class SceneObject;
struct StageRecord;
namespace standin {
class StandIn;
}

/// Remembers the dialogs, battles and requests that the random player has come across, to tell which not.
class Sights {
public:
    /// Returns the names of the dialogs that are shown now.
    std::string LookAround();
    void SawTheEndOf(const StageRecord& stage);
    void SawRequestsOf(const standin::StandIn& standIn);

    /// Prints lines like "missed dialog UIPostDlg", which fuzz/player.sh merges.
    void PrintMissed() const;

private:
    void Look(const SceneObject& object, std::string& shown);
    void See(const std::string& name);
    void PrintIfMissed(const char* kind, const std::string& name) const;

    std::set<std::string> m_seen;  ///< folded, since code names templates in any letter case
};
