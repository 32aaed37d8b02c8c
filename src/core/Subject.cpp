/*
 * Connects subjects and observers, each side listing the other. Attach and Detach change both
 * lists together, so whichever end is destroyed first can remove itself from the other.
 * UpdateLogic turns a raised m_isNotify into one Notify.
 */
#include "core/Subject.h"

#include <algorithm>

#include "engine/core/Ref.h"

Observer::~Observer() {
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
    while (!m_observerList.empty()) Subject::Detach(m_observerList.back());
}

void Subject::Detach(Observer* observer) {
    if (!observer) return;
    std::erase(m_observerList, observer);
    std::erase(observer->m_subjects, this);
}

void Subject::Notify() {
    for (size_t i = 0; i < m_observerList.size(); ++i) {
        // Only an observer that is also Tracked can be skipped, when it is no longer alive.
        auto* widget = dynamic_cast<Tracked*>(m_observerList[i]);
        if (!widget || widget->IsAlive()) m_observerList[i]->Notify(this);
    }
}

void Subject::UpdateLogic() {
    if (!m_isNotify) return;
    Notify();
    m_isNotify = false;
}
