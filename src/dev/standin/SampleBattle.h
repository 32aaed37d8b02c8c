#pragma once
#include <cstdint>
#include <vector>

/// Starts any stage at once for a game that is logged in to the stand-in, whatever the account has unlocked
/// or can pay for.
class SampleBattle {
public:
    struct Member {
        int32_t tableIdx;
        int32_t posIdx;  ///< 1 to 9
        int32_t level = 1;
        int32_t grade = 0;  ///< 0 for the one that the creature starts with
    };

    /// Loads the stage's scene. Ladders, the tower and the island get another player of the stand-in as their
    /// opponent. Returns false if there is no such stage.
    static bool Open(int32_t stageIdx);

    // These change the client's state alone, so the account no longer agrees with it.
    /// Adds the creatures to the collection, and makes them the team of every stage type.
    static void SetTeam(const std::vector<Member>& team);
    /// Gives the selected tamer an item with that skill, or nothing for 0.
    static void SetTamerSkill(int32_t skillIdx);
};
