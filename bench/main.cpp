// Runs the benchmarks, and then says which aims hold. It fails if one doesn't.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <map>
#include <optional>

#include "Aim.h"

namespace {
// The clock is picked by the end of time_type, so "process_time/real_time" counts as wall time
// too. The sum over all iterations is divided by their number: 3 s in 60 iterations gives 0.05. A
// time of 0 becomes NaN, since as a plain 0 it would hold any limit.
double Seconds(const benchmark::BenchmarkReporter::Run& run) {
    const bool isByWall = run.run_name.time_type.ends_with("real_time");
    const double seconds = isByWall ? run.real_accumulated_time : run.cpu_accumulated_time;
    return seconds > 0 ? seconds / static_cast<double>(run.iterations) : NAN;
}

class Judge : public benchmark::ConsoleReporter {
public:
    Judge() : ConsoleReporter(OO_None) {}

    /// Of a benchmark's repetitions the quickest counts, which the machine has disturbed least.
    void ReportRuns(const std::vector<Run>& runs) override {
        // Aggregates such as a mean or median are reported through here too, and must not replace
        // the measured run.
        if (runs.empty() || runs.front().run_type != Run::RT_Iteration) return;
        const Run& run = *std::ranges::min_element(runs, {}, Seconds);
        ConsoleReporter::ReportRuns({run});
        const benchmark::BenchmarkName& name = run.run_name;
        // The key is the function and its arguments, as in TurnBattleWithoutDrawing/60. Suffixes
        // such as iterations:1 stay out of it, so an aim finds its benchmark by the short name.
        m_runs.insert_or_assign(name.function_name + (name.args.empty() ? "" : "/" + name.args), run);
    }

    /// Returns whether all aims hold whose benchmarks have run.
    bool PrintVerdicts() const {
        int held = 0, missed = 0;
        std::printf("\n%-7s %9s %8s\n", "", "measured", "at most");
        for (const Aim* aim : Aim::All()) {
            const std::optional<double> figure = Value(aim->figure), rival = Value(aim->rival);
            if (!figure || !rival) continue;
            const bool holds = *figure / *rival <= aim->limit;
            ++(holds ? held : missed);
            std::printf("%-7s %9.3f %8g  %s\n", holds ? "holds" : "MISSED", *figure / *rival, aim->limit,
                        aim->what.c_str());
        }
        std::printf("%d of %zu aims hold, %d are missed, %zu were not measured.\n", held, Aim::All().size(),
                    missed, Aim::All().size() - held - missed);
        return missed == 0;
    }

private:
    /// A benchmark that has given up yields NaN, which holds no limit.
    std::optional<double> Value(const Figure& figure) const {
        // An aim without a rival is divided by 1, so its limit applies to the figure itself: 0.08
        // / 1 holds a limit of 0.1.
        if (figure.benchmark.empty()) return 1;
        const auto found = m_runs.find(figure.benchmark);
        if (found == m_runs.end()) return std::nullopt;
        const Run& run = found->second;
        if (!figure.counter.empty())
            return run.counters.contains(figure.counter) ? run.counters.at(figure.counter).value : NAN;
        return Seconds(run);
    }

    std::map<std::string, Run> m_runs;
};
}  // namespace

int main(int count, char** arguments) {
    benchmark::Initialize(&count, arguments);
    // Initialize has taken out the flags it knows, so whatever is left is a mistake. It ends with
    // 2, to be told from the 1 of a missed aim.
    if (benchmark::ReportUnrecognizedArguments(count, arguments)) return 2;
    Judge judge;
    benchmark::RunSpecifiedBenchmarks(&judge);
    return judge.PrintVerdicts() ? 0 : 1;
}
