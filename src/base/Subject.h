#pragma once
#include <vector>

class Subject;

/// Hears when a subject has changed. It leaves its subjects by itself when it ends.
class Observer {
public:
    Observer() = default;
    virtual ~Observer();
    Observer(const Observer&) = delete;
    Observer& operator=(const Observer&) = delete;
    virtual void Notify(Subject* subject) = 0;
    void DetachAll();

private:
    friend class Subject;
    std::vector<Subject*> m_subjects;
};

/// Something that screens watch. However often it changes in a frame, they are told once.
class Subject {
public:
    Subject() = default;
    virtual ~Subject();
    Subject(const Subject&) = delete;
    Subject& operator=(const Subject&) = delete;

    virtual void Attach(Observer* observer);
    virtual void Clear();
    virtual void Detach(Observer* observer);
    /// Asks for a notification at the next update.
    virtual void SetNotify(bool notify) { m_isNotify = notify; }
    /// Tells everybody now. Who joins meanwhile is told too.
    virtual void Notify();
    virtual void UpdateLogic();

private:
    bool m_isNotify = false;
    int m_notifying = 0;                    ///< how many calls of Notify are running
    std::vector<Observer*> m_observerList;  ///< holds null for an observer that left during Notify
};
