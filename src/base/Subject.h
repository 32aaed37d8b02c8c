#pragma once
#include <vector>

class Subject;

/// Is notified when a subject has changed. It detaches from its subjects when it is destroyed.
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

/// State that screens observe. Observers are notified once per frame, however often it changed.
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
    /// Notifies all observers now, including those that attach during the call.
    virtual void Notify();
    virtual void UpdateLogic();

private:
    bool m_isNotify = false;
    int m_notifying = 0;                    ///< how many calls of Notify are running
    std::vector<Observer*> m_observerList;  ///< holds null for an observer that left during Notify
};
