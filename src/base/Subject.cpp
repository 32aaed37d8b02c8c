/*
 * Links subjects and observers in both directions, so that whichever is destroyed first takes
 * itself out of the other. SetNotify only marks a subject; its next UpdateLogic calls Notify once.
 * Observers may attach or detach while Notify runs.
 */
#include "base/Subject.h"

#include <algorithm>

#include "engine/core/Ref.h"

Observer::~Observer() {
    DetachAll();
}

void Observer::DetachAll() {
    while (!m_subjects.empty()) m_subjects.back()->Subject::Detach(this);
}

Subject::~Subject() {
    Subject::Clear();
}

void Subject::Attach(Observer* observer) {
    if (!observer ||
        std::find(m_observerList.begin(), m_observerList.end(), observer) != m_observerList.end())
        return;
    m_observerList.push_back(observer);
    observer->m_subjects.push_back(this);
}

void Subject::Clear() {
    // Goes backwards, because Detach may erase the entry and would shift those behind it.
    for (size_t i = m_observerList.size(); i-- > 0;) Subject::Detach(m_observerList[i]);
}

void Subject::Detach(Observer* observer) {
    if (!observer) return;
    auto found = std::find(m_observerList.begin(), m_observerList.end(), observer);
    if (found == m_observerList.end()) return;
    if (m_notifying > 0)
        *found = nullptr;  // erasing would shift the next observer past the running loop
    else
        m_observerList.erase(found);
    std::erase(observer->m_subjects, this);
}

void Subject::Notify() {
    ++m_notifying;
    // Indexes outlast the reallocation that an Attach during the loop can cause; iterators would
    // not.
    for (size_t i = 0; i < m_observerList.size(); ++i) {
        if (!m_observerList[i]) continue;
        auto* widget = dynamic_cast<Tracked*>(m_observerList[i]);
        if (!widget || widget->IsAlive()) m_observerList[i]->Notify(this);
    }
    // Nested calls leave the null entries alone, since the outer loop still counts on its
    // positions.
    if (--m_notifying == 0) std::erase(m_observerList, nullptr);
}

void Subject::UpdateLogic() {
    if (!m_isNotify) return;
    Notify();
    m_isNotify = false;
}
