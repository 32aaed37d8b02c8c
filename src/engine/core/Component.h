#pragma once
#include <memory>
#include <string>
#include <typeinfo>

#include "engine/core/Ref.h"

class Binder;
class Collider;
class NodeReader;
class Painter;
class Routine;
class SceneObject;

/// When in a frame the engine calls a component that asks for it with `Phases`. The game's own logic
/// hangs on one object, its manager; everything else is updated by its owner.
enum Phase : unsigned {
    kPhaseUpdate = 1,   ///< OnUpdate: once per frame
    kPhaseAnimate = 2,  ///< OnAnimate: tweens, skeletons, particles
    kPhaseLate = 4,     ///< OnLateUpdate: after all updates and animations
    kPhaseLayout = 8,   ///< OnLayout: after everything has moved, before it is drawn
};

/// Gives a scene object a behaviour. Components are created by SceneObject::Add or from a template.
class Component : public Tracked {
public:
    SceneObject* Object() const { return m_object; }
    /// Returns whether the object and all its parents are active.
    bool IsShown() const;
    template <class T>
    T* Get() const;
    void Destroy();  ///< the component alone; the object stays

    /// Names the widgets, settings and handlers that the template gives; runs before OnCreate.
    virtual void Widgets(Binder&) {}
    /// Takes the engine's own settings from the template's node.
    virtual void Read(NodeReader&) {}
    /// Copies the visible state for SceneObject::Copy. Listeners and other ties to the original's owner are
    /// not copied.
    virtual void CopyFrom(const Component&) {}

    /// Runs once, before anybody can open the object. Children are created before their parents.
    virtual void OnCreate() {}
    /// Runs once, before the first frame in which the object is shown.
    virtual void OnStart() {}
    virtual void OnShow() {}
    virtual void OnHide() {}
    virtual void OnDestroy() {}
    /// Runs when the application returns from the background.
    virtual void OnResume() {}

    virtual unsigned Phases() const { return 0; }
    virtual void OnUpdate() {}
    virtual void OnAnimate() {}
    virtual void OnLateUpdate() {}
    virtual void OnLayout() {}

    virtual void OnTriggerEnter(Collider&) {}
    virtual void OnTriggerStay(Collider&) {}

    virtual bool Draws() const { return false; }
    virtual void Draw(Painter&) {}
    /// Returns true if the component wraps the drawing of the children: clips, masks and shared alpha do.
    virtual bool Frames() const { return false; }
    /// Returns true if that wrapping also applies to the object's own graphics.
    virtual bool FramesOwn() const { return false; }
    virtual void BeginChildren(Painter&) {}
    virtual void EndChildren(Painter&) {}

    /// Runs a routine over the coming frames; it ends with the component.
    void StartRoutine(Routine routine);
    void StopRoutines();

private:
    friend class Scene;
    friend class SceneObject;
    friend class TemplateBuilder;
    SceneObject* m_object = nullptr;
    std::unique_ptr<Component> (*m_make)() = nullptr;
    bool m_created = false, m_started = false;
};

/// Returns the class name, as used in templates and in the log: "UICouponDlg".
std::string TypeName(const std::type_info& type);
template <class T>
std::string TypeName() {
    return TypeName(typeid(T));
}
