/*
 * Ties one handler at a time to a skeleton's events: Listen drops the previous subscription before
 * it adds another, and Stop removes it by its stored number.
 */
#include "engine/anim/SkeletonListener.h"

#include "engine/anim/Skeleton.h"

void SkeletonListener::Listen(Skeleton* skeleton, Handler handler) {
    if (!skeleton || !handler) return;
    Stop();
    m_skeleton = skeleton;
    m_number =
        skeleton->events.Add([handler = std::move(handler)](const Skeleton::Track&,
                                                            const SkeletonEvent& event) { handler(event); });
}

void SkeletonListener::Stop() {
    if (m_skeleton) m_skeleton->events.Remove(m_number);
    m_skeleton = nullptr;
}
