#pragma once
#include "tables/text/CutSceneTable.h"

class UICutSceneContent;

/// Something that happens to a content of a cut scene at a time of its page.
class UICutSceneContentEvent {
public:
    /// Returns null for a kind that does nothing.
    static std::unique_ptr<UICutSceneContentEvent> Create(UICutSceneContent& content,
                                                          const CutScenePageContentEvent& record);

    UICutSceneContentEvent(UICutSceneContent& content, const CutScenePageContentEvent& record)
        : m_pageContent(content), m_event(record) {}
    virtual ~UICutSceneContentEvent() = default;
    float getTime() const { return m_event.time; }
    virtual void Action() {}

protected:
    UICutSceneContent& m_pageContent;  ///< owns the event
    const CutScenePageContentEvent& m_event;
};

class UICutSceneContentEvent_Hide : public UICutSceneContentEvent {
public:
    using UICutSceneContentEvent::UICutSceneContentEvent;
    void Action() override;
};

class UICutSceneContentEvent_Shake : public UICutSceneContentEvent {
public:
    UICutSceneContentEvent_Shake(UICutSceneContent& content, const CutScenePageContentEvent& record, Vec3 way)
        : UICutSceneContentEvent(content, record),
          m_shake(way * record.applyData),
          m_speed(record.applySpeed) {}
    void Action() override;

private:
    Vec3 m_shake;
    float m_speed;
};
