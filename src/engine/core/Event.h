#pragma once
#include <functional>
#include <utility>
#include <vector>

/// Tells its listeners in the order in which they came. A listener may add others, clear the event or
/// destroy its owner: who was there at the call still hears of it.
template <class... Args>
class Event {
public:
    using Listener = std::function<void(Args...)>;

    /// The result takes the listener off again.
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
