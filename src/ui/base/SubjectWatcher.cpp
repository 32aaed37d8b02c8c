/*
 * Attaches to the subject that `find` returns, at once if already shown and otherwise at the next
 * OnShow.
 */
#include "ui/base/SubjectWatcher.h"

void SubjectWatcher::Begin(std::function<Subject*()> find, std::function<void()> changed) {
    m_find = std::move(find);
    m_changed = std::move(changed);
    if (IsShown()) OnShow();
}

void SubjectWatcher::OnShow() {
    if (Subject* subject = m_find ? m_find() : nullptr) subject->Attach(this);
}
