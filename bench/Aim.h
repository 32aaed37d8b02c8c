#pragma once
#include <benchmark/benchmark.h>

#include <string>
#include <vector>

/// A number that a benchmark gives: one of its counters or, without a counter's name, its time. That is the
/// wall's time if the benchmark uses it, and else the processor's.
struct Figure {
    std::string benchmark, counter;
};

/// A ratio that should hold. Its file defines it as a constant, and the program ends with a verdict on each.
struct Aim {
    /// `figure` may be at most `limit` times `rival`; without a rival, at most `limit`.
    Aim(std::string what, Figure figure, double limit, Figure rival = {})
        : what(std::move(what)), figure(std::move(figure)), rival(std::move(rival)), limit(limit) {
        All().push_back(this);
    }

    static std::vector<const Aim*>& All() {
        static std::vector<const Aim*> aims;
        return aims;
    }

    std::string what;
    Figure figure, rival;
    double limit;
};

/// For benchmarks that are close to their rivals: `->Apply(BestOfMany)` takes the quickest of many short
/// runs.
inline void BestOfMany(benchmark::internal::Benchmark* benchmark) {
    benchmark->MinTime(0.1)->Repetitions(20);
}
