/*
 * Puts particle systems and skeletons behind one interface, so that an effect can play, stop,
 * scale and time them alike. Collect searches an object's tree and wraps each component it finds,
 * with separate wrappers for skeletons in the scene and in the interface. A wrapper whose
 * component is missing counts as stopped, so it does not hold up the end of the effect.
 */
#include "core/effects/ParticleBase.h"

#include <map>

#include "core/sound/SoundMgr.h"
#include "engine/anim/Animation.h"
#include "engine/anim/Particles.h"
#include "engine/anim/Skeleton.h"
#include "engine/core/Log.h"

namespace {
class Particle_particleSystem : public ParticleBase {
public:
    explicit Particle_particleSystem(Particles* particle)
        : m_particle(particle), m_startSize(particle->StartSize()) {}

    // The loop flag is not passed on to the particle system.
    void Play(bool) override {
        if (m_particle) m_particle->Play();
    }
    void Stop() override {
        if (m_particle) m_particle->Stop();
    }
    bool IsStop() override { return !m_particle || !m_particle->IsPlaying(); }
    void SetSpeed(float speed) override {
        if (m_particle) m_particle->SetSpeed(speed);
    }
    float GetMaxTime() override { return m_particle ? m_particle->Duration() : 0; }
    void SetSize(float size) override {
        // Scaling the size read at construction keeps repeated calls from adding up: a start size
        // of 2 with size 1.5 gives 3 every time.
        if (m_particle) m_particle->SetStartSize(m_startSize * size);
    }

private:
    Ref<Particles> m_particle;
    float m_startSize;
};

/// A skeleton in the scene. Its event "sound" plays the sound that it names.
class Particle_spineAnimation : public ParticleBase {
public:
    explicit Particle_spineAnimation(Skeleton* spine) : m_spine(spine) {
        // An event with the text "hit" plays "Sound/Fx/hit".
        m_EventList["sound"] = [](const SkeletonEvent& event) {
            if (SoundMgr* sound = SoundMgr::Instance()) sound->Play("Sound/Fx/" + event.text);
        };
        // The listener captures this, so the wrapper must stay at one address; Collect ensures
        // that by holding it in a unique_ptr.
        m_listener = spine->events.Add(
            [this](const Skeleton::Track&, const SkeletonEvent& event) { Spine_Event(event); });
    }
    ~Particle_spineAnimation() override {
        // Without the removal, a skeleton that outlives its wrapper would call into a destroyed
        // object.
        if (m_spine) m_spine->events.Remove(m_listener);
    }

    void Play(bool loop) override {
        const Skeleton::Track* track = m_spine ? m_spine->Current() : nullptr;
        if (track) m_spine->Play(std::string(track->name), loop);
    }
    void Play(const std::string& aniName, bool loop) override {
        // If the clip does not start, the current one is played again without looping, whatever
        // was asked, so the part can still come to an end.
        if (m_spine && !m_spine->Play(aniName, loop)) Play(false);
    }
    void Stop() override {
        if (m_spine) m_spine->StopRoutines();
    }
    bool IsStop() override {
        const Skeleton::Track* track = m_spine ? m_spine->Current() : nullptr;
        // A looping track never counts as stopped, so an effect with one stays open until
        // something else closes it.
        return !track || (!track->loop && track->IsCompleted());
    }
    void SetSpeed(float speed) override {
        if (m_spine) m_spine->SetTimeScale(speed);
    }

protected:
    Ref<Skeleton> m_spine;

private:
    void Spine_Event(const SkeletonEvent& event) {
        auto found = m_EventList.find(event.name);
        if (found != m_EventList.end()) found->second(event);
    }

    std::map<std::string, std::function<void(const SkeletonEvent&)>> m_EventList;
    int m_listener = 0;
};

/// A skeleton of the interface.
class Particle_spineGrapthic : public Particle_spineAnimation {
public:
    using Particle_spineAnimation::Particle_spineAnimation;
    using Particle_spineAnimation::Play;

    void Play(const std::string& aniName, bool loop) override {
        // The warning does not end the call; the base version still tries the clip and then falls
        // back to the current one.
        if (m_spine && !m_spine->HasClip(aniName)) Log::Warning("NotFound Animation:" + aniName);
        Particle_spineAnimation::Play(aniName, loop);
    }
    void SetSize(float size) override {
        if (m_spine) m_spine->Object()->SetLocalScale(size);
    }
    void SkipToEnd() override {
        // A looping track still counts as running after this, because IsStop does not look at its
        // time.
        if (Skeleton::Track* track = m_spine ? m_spine->Current() : nullptr) track->time = track->end;
    }
};

// Wraps each T in the tree that the filter accepts. The filter is a plain function pointer, so the
// lambdas given to it cannot capture anything.
template <class T, class Part>
void Add(std::vector<std::unique_ptr<ParticleBase>>& parts, SceneObject* object, bool (*fits)(T*)) {
    for (T* component : object->GetAllInTree<T>(false))
        if (fits(component)) parts.push_back(std::make_unique<Part>(component));
}
}  // namespace

std::vector<std::unique_ptr<ParticleBase>> ParticleBase::Collect(SceneObject* object) {
    std::vector<std::unique_ptr<ParticleBase>> parts;
    Add<Particles, Particle_particleSystem>(parts, object, [](Particles*) { return true; });
    // This filter and the next are opposites, so a skeleton gets exactly one wrapper.
    Add<Skeleton, Particle_spineAnimation>(parts, object, [](Skeleton* s) { return !s->IsInInterface(); });
    Add<Skeleton, Particle_spineGrapthic>(parts, object, [](Skeleton* s) { return s->IsInInterface(); });
    return parts;
}
