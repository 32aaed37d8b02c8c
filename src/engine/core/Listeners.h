#pragma once
#include <functional>
#include <utility>
#include <vector>

/// Those who want to hear of something, in the order in which they came. While it is told, a listener may add
/// and remove others, and destroy the object that tells it.
template <class... Args>
class Listeners {
public:
    /// The result takes the listener off again.
    int Add(std::function<void(Args...)> listener) {
        if (m_telling == 0) std::erase_if(m_all, [](const auto& entry) { return !entry.second; });
        m_all.emplace_back(++m_last, std::move(listener));
        return m_last;
    }
    void Remove(int number) {
        for (auto& [own, listener] : m_all)
            if (own == number) listener = nullptr;
    }
    void Clear() {
        for (auto& entry : m_all) entry.second = nullptr;
    }
    void Tell(Args... args) {
        ++m_telling;
        size_t count = m_all.size();
        for (size_t i = 0; i < count; ++i)
            if (auto listener = m_all[i].second) listener(args...);
        --m_telling;
    }

private:
    std::vector<std::pair<int, std::function<void(Args...)>>> m_all;
    int m_last = 0, m_telling = 0;
};
