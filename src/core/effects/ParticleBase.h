#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Ref.h"

class SceneObject;

/// One part of an effect: particles or a skeleton. A subclass ignores operations that do not apply to it.
class ParticleBase {
public:
    virtual ~ParticleBase() = default;
    virtual void Play(bool loop) = 0;
    virtual void Play(const std::string&, bool) {}
    virtual void Stop() = 0;
    virtual bool IsStop() = 0;
    virtual void SetSpeed(float speed) = 0;
    virtual float GetMaxTime() { return 0; }
    virtual void SetSize(float) {}
    virtual void SetSkin(const std::string&) {}
    virtual void SkipToEnd() {}

    /// Collects the parts on an object and its active children: particle systems, then world skeletons, then
    /// UI skeletons.
    static std::vector<std::unique_ptr<ParticleBase>> Collect(SceneObject* object);
};
