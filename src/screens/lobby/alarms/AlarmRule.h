#pragma once
#include <vector>

class Observer;
class Subject;

/// When a red dot is lit, and which sets of player state decide it.
struct AlarmRule {
    std::vector<Subject* (*)()> sets;
    bool (*isLit)();

    void Attach(Observer* observer) const;
    void Detach(Observer* observer) const;
    bool Observes(const Subject* subject) const;

    static const AlarmRule kShop, kNotice, kPost, kZibbet, kInven, kQuest, kZero, kGuild, kCostEvent, kStamp;
    /// Never lit.
    static const AlarmRule kNone;
};
