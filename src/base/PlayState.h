#pragma once

/// The states of a battle, turn by turn or in lanes.
enum class ePLAY_STATE {
    none,
    ready,
    wave,
    play,
    result,
    scene_load,
    user_create,
    monster_create,
    battle,
    check,
};

enum class ePLAY_MSG {};  ///< a battle changes its state without a message
