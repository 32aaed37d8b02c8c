#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Math.h"

class Json;
class Rect;

/// A node of the scene: a name, a place in the tree, an active flag, a placement and components.
/// The scene owns it; hold it with a Ref.
class SceneObject : public Tracked {
public:
    /// Creates an object under `parent`, or at the scene's root.
    static SceneObject* Create(const std::string& name, SceneObject* parent = nullptr);
    /// Copies the object and its children under `parent`. Visible state is copied, listeners are not.
    SceneObject* Copy(SceneObject* parent);
    void Destroy();
    void DestroyChildren();
    ~SceneObject() override;

    const std::string& Name() const { return m_name; }
    void SetName(const std::string& name) { m_name = name; }
    const std::string& Tag() const { return m_tag; }
    void SetTag(const std::string& tag) { m_tag = tag; }
    int Layer() const { return m_layer; }
    void SetLayer(int layer) { m_layer = layer; }
    void SetLayerOfTree(int layer);

    /// Returns the object's own active flag, regardless of its parents.
    bool IsActive() const { return m_active; }
    bool IsActiveInHierarchy() const { return m_shown; }
    void SetActive(bool active);
    /// Keeps the object across scene loads. Only works for objects at the root.
    void KeepOnLoad() { m_kept = true; }

    // Returns the parent, or null for an object at the root.
    SceneObject* Parent() const;
    /// Moves the object under another parent (null: the root) and keeps its place in the world or, when
    /// asked, its local placement.
    void SetParent(SceneObject* parent, bool keepLocal = false);
    SceneObject* Root();
    int ChildCount() const { return static_cast<int>(m_children.size()); }
    SceneObject* Child(int index) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void MoveToFirst() { SetSiblingIndex(0); }
    void MoveToLast();
    /// Returns the object itself or the first below it with this name, depth first.
    SceneObject* Find(std::string_view name);
    /// Finds a descendant by a path that starts at this object's children: "Popup/UIPauseDlg(Clone)/btnExit".
    SceneObject* FindPath(std::string_view path);
    /// Returns the nearest object below this one that has the name and passes `accept`, or null. It looks
    /// inside parts taken from other templates only when there is no such object outside them.
    SceneObject* FindNearest(std::string_view name, bool (*accept)(const SceneObject&) = nullptr);

    template <class T>
    T* Add() {
        return static_cast<T*>(Add(Make<T>, Make<T>()));
    }
    /// Returns the first component that is a T or derives from it.
    template <class T>
    T* Get() const {
        for (size_t i = 0; i < m_components.size(); ++i)
            if (T* found = Match<T>(m_components[i].get())) return found;
        return nullptr;
    }
    /// Searches the object and then its descendants, depth first, for a T.
    template <class T>
    T* GetInTree(bool inactiveToo = true) const {
        if (T* found = Get<T>()) return found;
        for (SceneObject* child : m_children)
            if (inactiveToo || child->IsActive())
                if (T* found = child->GetInTree<T>(inactiveToo)) return found;
        return nullptr;
    }
    template <class T>
    std::vector<T*> GetAllInTree(bool inactiveToo = true) const {
        std::vector<T*> all;
        Collect(all, inactiveToo);
        return all;
    }
    template <class T>
    T* GetInParents() const {
        for (const SceneObject* o = this; o; o = o->Parent())
            if (T* found = o->Get<T>()) return found;
        return nullptr;
    }

    // Position, rotation and scale. For an object with a Rect they always agree with the Rect.
    Vec3 LocalPosition() const;
    void SetLocalPosition(Vec3 position);
    Quat LocalRotation() const { return m_rotation; }
    void SetLocalRotation(Quat rotation);
    Vec3 LocalScale() const { return m_scale; }
    void SetLocalScale(Vec3 scale);
    void SetLocalScale(float scale) { SetLocalScale({scale, scale, scale}); }
    void ResetPlacement();
    Vec3 Position() const { return World().origin; }
    void SetPosition(Vec3 position);
    Quat Rotation() const;
    void SetRotation(Quat rotation);
    Vec3 Forward() const { return Rotation() * Vec3(0, 0, 1); }
    Vec3 Right() const { return Rotation() * Vec3(1, 0, 0); }
    Vec3 Up() const { return Rotation() * Vec3(0, 1, 0); }
    /// Moves along the object's own axes, or the world's.
    void Translate(Vec3 step, bool ownAxes = true);
    const Matrix& World() const {
        if (m_dirty) Resolve();
        return m_world;
    }
    Rect* GetRect() const { return m_rect; }
    void MarkMoved();

    /// Returns the template node that the object was built from, or null if code created it.
    const Json* Source() const { return m_source.get(); }
    void SetSource(std::shared_ptr<const Json> source) { m_source = std::move(source); }

    /// Returns the object's components. Some may be destroyed already.
    const std::vector<std::unique_ptr<Component>>& Components() const { return m_components; }
    Component* Add(std::unique_ptr<Component> (*make)(), std::unique_ptr<Component> component);

private:
    friend class Component;
    friend class Rect;
    friend class Scene;
    friend class TemplateBuilder;

    explicit SceneObject(const std::string& name) : m_name(name) {}

    template <class T>
    static std::unique_ptr<Component> Make() {
        return std::make_unique<T>();
    }
    template <class T>
    static T* Match(Component* component) {
        return component->IsAlive() ? dynamic_cast<T*>(component) : nullptr;
    }
    template <class T>
    void Collect(std::vector<T*>& all, bool inactiveToo) const {
        for (size_t i = 0; i < m_components.size(); ++i)
            if (T* found = Match<T>(m_components[i].get())) all.push_back(found);
        for (SceneObject* child : m_children)
            if (inactiveToo || child->IsActive()) child->Collect(all, inactiveToo);
    }

    void Resolve() const;
    void UpdateShown();
    void CreateTree();  ///< the creation hooks, children first
    void Unlink();
    void Die();
    void DropDeadComponents();

    std::string m_name, m_tag;
    int m_layer = 0;
    bool m_active = true, m_kept = false;
    bool m_shown = false;     ///< active with all its parents, and its components know it
    bool m_building = false;  ///< part of a tree that is still being put together
    SceneObject* m_parent = nullptr;
    std::vector<SceneObject*> m_children;
    std::vector<std::unique_ptr<Component>> m_components;
    Rect* m_rect = nullptr;
    std::shared_ptr<const Json> m_source;

    // Moving marks an object and its descendants dirty until their world matrix is next needed.
    mutable bool m_dirty = true;
    mutable Vec3 m_position;
    Quat m_rotation;
    Vec3 m_scale{1, 1, 1};
    mutable Matrix m_world;
};

template <class T>
T* Component::Get() const {
    return m_object->Get<T>();
}
