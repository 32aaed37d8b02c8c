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

    void Add(Listener listener) { m_listeners.push_back(std::move(listener)); }
    void Clear() { m_listeners.clear(); }
    void operator()(Args... args) const {
        auto listeners = m_listeners;
        for (const Listener& listener : listeners)
            if (listener) listener(args...);
    }

private:
    std::vector<Listener> m_listeners;
};
