/*
 * Tests how a subject tells its observers about changes. SetNotify only marks a change and
 * UpdateLogic passes it on once, while Notify tells them at once. The observers count their calls
 * and can run an action in the middle of one, which lets the tests change the subject while it is
 * going through its list.
 */
#include "base/Subject.h"

#include <gtest/gtest.h>

#include <functional>
#include <memory>

#include "base/MonoBase.h"
#include "engine/app/App.h"

namespace {
class Watcher : public Observer {
public:
    void Notify(Subject* subject) override {
        // Counted before the action, so the count includes the call in progress.
        ++told;
        if (action) action(subject);
    }
    int told = 0;
    std::function<void(Subject*)> action;
};

class Widget : public MonoBase, public Watcher {};
}  // namespace

TEST(SubjectTest, ManyChangesOfAFrameAreToldOnceToEachObserver) {
    Subject subject;
    Watcher watcher;
    subject.Attach(&watcher);
    // Attaching twice must not count twice, and null must be ignored.
    subject.Attach(&watcher);
    subject.Attach(nullptr);
    // Marks the subject again while it is telling. The count of 1 after two updates shows that
    // such a mark does not lead to another round.
    watcher.action = [](Subject* s) { s->SetNotify(true); };
    for (int i = 0; i < 3; ++i) subject.SetNotify(true);
    EXPECT_EQ(watcher.told, 0);
    subject.UpdateLogic();
    subject.UpdateLogic();
    EXPECT_EQ(watcher.told, 1);
    subject.Detach(&watcher);
    subject.Notify();
    EXPECT_EQ(watcher.told, 1);
}

TEST(SubjectTest, ObserversAndSubjectsMayEndInAnyOrder) {
    App app(AppOptions{});
    auto subject = std::make_unique<Subject>();
    auto early = std::make_unique<Watcher>();
    // Declared after the subject's pointer but still alive when the subject is reset at the end,
    // so it covers an observer that outlives its subject.
    Watcher late;
    auto* widget = SceneObject::Create("widget")->Add<Widget>();
    for (Observer* observer :
         {static_cast<Observer*>(early.get()), static_cast<Observer*>(&late), static_cast<Observer*>(widget)})
        subject->Attach(observer);
    // This observer ends while still attached, and the Notify below must no longer reach it.
    early = nullptr;
    widget->Object()->Destroy();
    subject->Notify();
    EXPECT_EQ(late.told, 1);
    EXPECT_EQ(widget->told, 0) << "it is destroyed, though its memory lasts until the frame ends";
    // Ends the frame, after which the widget's memory is gone too; the next Notify checks that the
    // subject kept no pointer to it.
    app.Step(0.1f);
    subject->Notify();
    subject = nullptr;
}

TEST(SubjectTest, AnObserverThatDetachesItselfDoesNotMakeTheNextOneMissItsTurn) {
    Subject subject;
    Watcher first, second;
    subject.Attach(&first);
    subject.Attach(&second);
    // `first` was attached ahead of `second`, so removing it shifts the list while it is being
    // walked. Without care for that, `second` would be skipped in the first round and reach only
    // 1.
    first.action = [&](Subject*) { subject.Detach(&first); };
    subject.Notify();
    subject.Notify();
    EXPECT_EQ(first.told, 1);
    EXPECT_EQ(second.told, 2);
}
