#pragma once
#include <vector>

struct EventRecord;
struct StageRecord;

/// What the screens of event stages look up.
namespace EventStages {
/// Returns the open events in the order in which they are shown.
std::vector<const EventRecord*> OpenEvents();
/// Returns the open event that has the stage, or null.
const EventRecord* OpenEventOf(const StageRecord& stage);
const EventRecord* SampleEvent();
std::vector<const StageRecord*> StagesOf(const EventRecord& event);
/// Returns the stage whose limit stands for the event, or null without a limit.
const StageRecord* LastStageOf(const EventRecord& event);
bool IsLocked(const StageRecord& stage);
}  // namespace EventStages
