#pragma once
#include <functional>

#include "base/Subject.h"
#include "engine/core/Component.h"

/// Observes one subject while its object is shown. Widgets create it with `UIElement::Watch`.
class SubjectWatcher : public Component, public Observer {
public:
    /// `find` is asked each time the object is shown, because a new session replaces the sets. It may return
    /// null.
    void Begin(std::function<Subject*()> find, std::function<void()> changed);

    void OnShow() override;
    void OnHide() override { DetachAll(); }
    void Notify(Subject*) override { m_changed(); }

private:
    std::function<Subject*()> m_find;
    std::function<void()> m_changed;
};
