/*
 * Builds the event object for a record and carries out its effect on the content that owns it. The
 * content checks the time and calls Action, so nothing here looks at the clock.
 */
#include "ui/cutscene/UICutSceneContentEvent.h"

#include "ui/cutscene/UICutSceneContent.h"

std::unique_ptr<UICutSceneContentEvent> UICutSceneContentEvent::Create(
    UICutSceneContent& content, const CutScenePageContentEvent& record) {
    using enum CutScenePageContentEvent::eEVENT_TYPE;
    auto shake = [&](Vec3 way) {
        // The constructor scales the direction by applyData: with 10, shake_xy becomes a power of
        // 10 on both x and y.
        return std::make_unique<UICutSceneContentEvent_Shake>(content, record, way);
    };
    switch (record.eventType) {
        case hide:
            return std::make_unique<UICutSceneContentEvent_Hide>(content, record);
        case shake_x:
            return shake({1, 0, 0});
        case shake_y:
            return shake({0, 1, 0});
        case shake_xy:
            return shake({1, 1, 0});
        default:
            return nullptr;
    }
}

void UICutSceneContentEvent_Hide::Action() {
    m_pageContent.Close();
}

void UICutSceneContentEvent_Shake::Action() {
    m_pageContent.SetShake(m_shake, m_speed);
}
