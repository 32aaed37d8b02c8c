#pragma once
#include <functional>

#include "engine/core/Ref.h"

class Skeleton;
struct SkeletonEvent;

/// A subscription to the events of a skeleton, which ends with its owner.
class SkeletonListener {
public:
    using Handler = std::function<void(const SkeletonEvent&)>;

    SkeletonListener() = default;
    SkeletonListener(const SkeletonListener&) = delete;
    SkeletonListener& operator=(const SkeletonListener&) = delete;
    ~SkeletonListener() { Stop(); }

    /// Replaces the last subscription. Without a skeleton or a handler the last one stays.
    void Listen(Skeleton* skeleton, Handler handler);
    void Stop();

private:
    Ref<Skeleton> m_skeleton;
    int m_number = 0;
};
