#pragma once
#include <functional>
#include <utility>
#include <vector>

/// Calls its listeners in the order in which they were added. A listener may add others, clear the event or
/// destroy its owner; all listeners present at the start of the call still run.
template <class... Args>
class Event {
public:
    using Listener = std::function<void(Args...)>;

    /// Adds a listener and returns an id for removing it.
    int Add(Listener listener) {
        m_listeners.emplace_back(++m_last, std::move(listener));
        return m_last;
    }
    void Remove(int number) {
        std::erase_if(m_listeners, [&](const auto& entry) { return entry.first == number; });
    }
    bool HasListener() const {
        for (const auto& [number, listener] : m_listeners)
            if (listener) return true;
        return false;
    }
    void Clear() { m_listeners.clear(); }
    void operator()(Args... args) const {
        auto listeners = m_listeners;
        for (const auto& [number, listener] : listeners)
            if (listener) listener(args...);
    }

private:
    std::vector<std::pair<int, Listener>> m_listeners;
    int m_last = 0;
};
