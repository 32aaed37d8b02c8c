#pragma once
#include <cstdint>

struct CutScenePageEvent;

/// What a press on a tutorial page does to the game. The page ends at once, so the answers to its requests
/// belong to no widget.
namespace TutorialActions {
/// Returns whether the real control is clicked before the action. Some actions stand in for that click.
bool RunsOwnClick(const CutScenePageEvent& event);
/// `step` is the index of the script that is playing.
void Run(const CutScenePageEvent& event, int32_t step);
}  // namespace TutorialActions
