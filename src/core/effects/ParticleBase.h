#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Ref.h"

class SceneObject;

/// One part of an effect, whatever draws it. What a kind can't do, it leaves out.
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

    /// The parts on an object and its active children: particle systems, then skeletons in the scene, then
    /// those of the interface.
    static std::vector<std::unique_ptr<ParticleBase>> Collect(SceneObject* object);
};
