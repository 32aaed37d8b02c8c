/*
 * Holds the registered singletons until Destory disposes them in order and then releases them.
 */
#include "base/Singleton.h"

#include <utility>
#include <vector>

namespace {
struct Kept {
    std::shared_ptr<void> object;
    std::function<void()> dispose;
};
std::vector<Kept> g_kept;
}  // namespace

void SingletonCollect::Add(std::shared_ptr<void> object, std::function<void()> dispose) {
    g_kept.push_back({std::move(object), std::move(dispose)});
}

void SingletonCollect::Destory() {
    // Emptying the list first leaves an object that a dispose call adds for the next Destory.
    for (const Kept& kept : std::exchange(g_kept, {}))
        if (kept.dispose) kept.dispose();
}
