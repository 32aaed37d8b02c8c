/*
 * Keeps the tree of objects, the life of their components and their placement. An object is shown
 * when it is active, finished building and under a shown parent; UpdateShown carries each change
 * down the tree and calls the hooks. Destruction has two steps: hooks run and Refs become null at
 * once, while the memory stays until Scene::EndFrame. World matrices are computed lazily: setters
 * mark a subtree dirty, and World() resolves it from the parent down.
 */
#include "engine/core/SceneObject.h"

#include <cxxabi.h>

#include "engine/core/Routine.h"
#include "engine/core/World.h"
#include "engine/data/Json.h"
#include "engine/ui/Rect.h"

std::string TypeName(const std::type_info& type) {
    int status = 0;
    // __cxa_demangle returns memory from malloc, hence std::free as the deleter.
    std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, &status),
                                                std::free);
    return status == 0 ? name.get() : type.name();
}

// Component

bool Component::IsShown() const {
    return IsAlive() && m_object->IsActiveInHierarchy();
}

// The hooks run while the component is still alive, so Refs to it work inside them. EndLife then
// makes those Refs null, and the damaged list lets EndFrame free the memory through
// DropDeadComponents.
void Component::Destroy() {
    if (!IsAlive()) return;
    if (m_created && m_object->IsActiveInHierarchy()) OnHide();
    OnDestroy();
    StopRoutines();
    EndLife();
    Scene::s_world->damaged.push_back(m_object);
}

// Runs the routine at once up to its first wait. One that finishes without waiting is never put on
// the list.
void Component::StartRoutine(Routine routine) {
    routine.Resume();
    if (!routine.IsDone())
        Scene::s_world->routines.push_back({this, std::make_shared<Routine>(std::move(routine))});
}

void Component::StopRoutines() {
    // Entries are only disowned, not erased, because RunRoutines may be walking this list; it
    // removes them after its loop.
    for (World::Running& running : Scene::s_world->routines)
        if (running.owner.Get() == this) running.owner = nullptr;
}

// SceneObject: life

SceneObject* SceneObject::Create(const std::string& name, SceneObject* parent) {
    auto* object = new SceneObject(name);
    object->m_parent = parent ? parent : Scene::Root();
    object->m_parent->m_children.push_back(object);
    object->m_layer = parent ? parent->m_layer : 0;
    // A child of a tree still being built inherits the flag, so it stays hidden and its components
    // get no hooks yet.
    object->m_building = object->m_parent->m_building;
    object->UpdateShown();
    return object;
}

SceneObject::~SceneObject() {
    // Children destroyed on their own were unlinked by Destroy and are deleted through the dead
    // list, so none is deleted twice.
    for (SceneObject* child : m_children) delete child;
}

Component* SceneObject::Add(std::unique_ptr<Component> (*make)(), std::unique_ptr<Component> component) {
    Component* added = component.get();
    added->m_object = this;
    added->m_make = make;
    if (auto* rect = dynamic_cast<Rect*>(added)) {
        m_rect = rect;
        MarkMoved();
    }
    // The component is listed before its hooks run, so they can already find it with Get. While
    // the tree is being built the hooks are left to CreateTree.
    m_components.push_back(std::move(component));
    Scene::s_world->Register(added);
    if (!m_building) {
        added->m_created = true;
        added->OnCreate();
        // OnCreate may have destroyed the component or hidden the object, so both are checked
        // again.
        if (m_shown && added->IsAlive()) {
            Scene::s_world->unstarted.push_back(added);
            added->OnShow();
        }
    }
    return added;
}

void SceneObject::CreateTree() {
    for (size_t i = 0; i < m_children.size(); ++i) m_children[i]->CreateTree();
    // Cleared before the own hooks run, so a component that OnCreate adds is created at once by
    // Add; the loop then skips it because m_created is set.
    m_building = false;
    for (size_t i = 0; i < m_components.size(); ++i) {
        Component* component = m_components[i].get();
        if (component->m_created || !component->IsAlive()) continue;
        component->m_created = true;
        component->OnCreate();
    }
}

void SceneObject::UpdateShown() {
    bool shown = m_active && !m_building && IsAlive() && m_parent->m_shown;
    // Without a change here nothing below can have changed either, so the walk stops. A child that
    // is itself inactive stays hidden in this way when its parent is shown.
    if (shown == m_shown) return;
    m_shown = shown;
    for (size_t i = 0; i < m_components.size(); ++i) {
        Component* component = m_components[i].get();
        if (!component->m_created || !component->IsAlive()) continue;
        if (shown) {
            if (!component->m_started) Scene::s_world->unstarted.push_back(component);
            component->OnShow();
        } else {
            component->OnHide();
        }
        if (m_shown != shown) return;  // the hook changed it again, and that call has done the rest
    }
    for (size_t i = 0; i < m_children.size() && m_shown == shown; ++i) m_children[i]->UpdateShown();
}

void SceneObject::SetActive(bool active) {
    if (m_active == active || !IsAlive()) return;
    m_active = active;
    UpdateShown();
}

void SceneObject::Destroy() {
    if (!IsAlive() || this == Scene::Root()) return;
    m_active = false;
    // Sends OnHide through the whole subtree while everything is still alive and linked; only then
    // does Die call OnDestroy. Just the top object goes on the dead list, since its destructor
    // deletes the descendants.
    UpdateShown();
    Die();
    Unlink();
    Scene::s_world->dead.push_back(this);
}

// Works from the leaves up, so the children's OnDestroy hooks run before those of their parent.
// Components that never got OnCreate get no OnDestroy.
void SceneObject::Die() {
    for (size_t i = 0; i < m_children.size(); ++i) m_children[i]->Die();
    for (size_t i = 0; i < m_components.size(); ++i) {
        Component* component = m_components[i].get();
        if (!component->IsAlive()) continue;
        if (component->m_created) component->OnDestroy();
        component->EndLife();
    }
    EndLife();
}

void SceneObject::DropDeadComponents() {
    // Must come before the erase, which frees the rect that m_rect points to.
    if (m_rect && !m_rect->IsAlive()) m_rect = nullptr;
    std::erase_if(m_components, [](const auto& component) { return !component->IsAlive(); });
}

void SceneObject::DestroyChildren() {
    while (!m_children.empty()) m_children.back()->Destroy();
}

// SceneObject: the tree

SceneObject* SceneObject::Parent() const {
    // The scene's root stays hidden from callers: top-level objects report no parent, which is
    // also where Root() stops climbing.
    return m_parent == Scene::Root() ? nullptr : m_parent;
}

SceneObject* SceneObject::Root() {
    SceneObject* top = this;
    while (SceneObject* parent = top->Parent()) top = parent;
    return top;
}

SceneObject* SceneObject::Child(int index) const {
    return index >= 0 && index < ChildCount() ? m_children[index] : nullptr;
}

// Needs the parent to list this object still; otherwise erase would be given the end iterator.
void SceneObject::Unlink() {
    auto& siblings = m_parent->m_children;
    siblings.erase(std::find(siblings.begin(), siblings.end(), this));
}

void SceneObject::SetParent(SceneObject* parent, bool keepLocal) {
    SceneObject* target = parent ? parent : Scene::Root();
    if (target == m_parent || !IsAlive()) return;
    for (SceneObject* o = target; o; o = o->m_parent)
        if (o == this) return;  // an object cannot become its own descendant
    // A copy, since World() returns a reference to the cached matrix, which is recomputed under
    // the new parent.
    Matrix world = World();
    Quat rotation = Rotation();
    Unlink();
    m_parent = target;
    target->m_children.push_back(this);
    MarkMoved();
    if (!keepLocal) {
        const Matrix& around = target->World();
        auto ratio = [](Vec3 own, Vec3 outer) {
            return outer.Length() > 0 ? own.Length() / outer.Length() : 0;
        };
        // The local scale is the quotient of the axis lengths: a world axis of length 6 under a
        // parent axis of length 2 gives 3. A parent axis of length zero gives 0 instead of a
        // division by zero.
        m_scale = {ratio(world.right, around.right), ratio(world.up, around.up),
                   ratio(world.forward, around.forward)};
        SetRotation(rotation);
        SetPosition(world.origin);
    }
    UpdateShown();
}

int SceneObject::SiblingIndex() const {
    const auto& siblings = m_parent->m_children;
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
    if (!IsAlive()) return;
    auto& siblings = m_parent->m_children;
    Unlink();
    // The index counts among the other siblings, as the object is already out. Moving A in A, B, C
    // to index 2 gives B, C, A; MoveToLast passes 3, which is clamped to 2.
    index = std::clamp(index, 0, static_cast<int>(siblings.size()));
    siblings.insert(siblings.begin() + index, this);
}

void SceneObject::MoveToLast() {
    SetSiblingIndex(m_parent->ChildCount());
}

SceneObject* SceneObject::Find(std::string_view name) {
    if (m_name == name) return this;
    for (SceneObject* child : m_children)
        if (SceneObject* found = child->Find(name)) return found;
    return nullptr;
}

SceneObject* SceneObject::FindPath(std::string_view path) {
    // Each step takes the first direct child of that name, hidden or not, and never goes back to
    // try a second one. An empty path returns the object itself.
    SceneObject* at = this;
    while (at && !path.empty()) {
        size_t slash = path.find('/');
        std::string_view name = path.substr(0, slash);
        path = slash == std::string_view::npos ? "" : path.substr(slash + 1);
        SceneObject* next = nullptr;
        for (SceneObject* child : at->m_children)
            if (!next && child->m_name == name) next = child;
        at = next;
    }
    return at;
}

SceneObject* SceneObject::FindNearest(std::string_view name, bool (*accept)(const SceneObject&)) {
    std::vector<SceneObject*> level = m_children, next, parts;
    while (!level.empty()) {
        for (SceneObject* object : level)
            if (object->m_name == name && (!accept || accept(*object))) return object;
        next.clear();
        for (SceneObject* object : level) {
            if (object->m_children.empty()) continue;
            // Children of an object whose source has a "from" entry are set aside in `parts`,
            // which is searched only when no level outside is left.
            auto& later = object->m_source && object->m_source->Find("from") ? parts : next;
            later.insert(later.end(), object->m_children.begin(), object->m_children.end());
        }
        // Emptied before the swap, so the list that is taken over is left empty and is not
        // searched twice.
        level.clear();
        level.swap(next.empty() ? parts : next);
    }
    return nullptr;
}

void SceneObject::SetLayerOfTree(int layer) {
    m_layer = layer;
    for (SceneObject* child : m_children) child->SetLayerOfTree(layer);
}

// SceneObject: the placement

void SceneObject::MarkMoved() {
    // Stopping early relies on a rule: below a dirty object everything is dirty. Resolve keeps it
    // by resolving the parent before it clears its own flag.
    if (m_dirty) return;
    m_dirty = true;
    for (SceneObject* child : m_children) child->MarkMoved();
}

void SceneObject::Resolve() const {
    if (!m_parent) {  // the scene's root
        m_world = Matrix();
    } else {
        const Matrix& outer = m_parent->World();
        if (m_rect) m_rect->Resolve();
        m_world = outer * Matrix::Place(m_position, m_rotation, m_scale);
        if (m_rect && m_rect->Zoom() != 1) m_world = m_rect->Zoomed(m_world);
    }
    m_dirty = false;
}

Vec3 SceneObject::LocalPosition() const {
    // Called for its effect: a pending Resolve brings m_position in line with the rect.
    if (m_rect) World();
    return m_position;
}

void SceneObject::SetLocalPosition(Vec3 position) {
    // The rect keeps its place as an offset from its anchor point, so that offset has to follow
    // the new position.
    if (m_rect) m_rect->m_anchored = position.Xy() - m_rect->AnchorPoint();
    m_position = position;
    MarkMoved();
}

void SceneObject::SetLocalRotation(Quat rotation) {
    m_rotation = rotation;
    MarkMoved();
}

void SceneObject::SetLocalScale(Vec3 scale) {
    m_scale = scale;
    MarkMoved();
}

void SceneObject::ResetPlacement() {
    SetLocalPosition({});
    SetLocalRotation({});
    SetLocalScale(1);
}

void SceneObject::SetPosition(Vec3 position) {
    // Turns the world position into the parent's space: under an unrotated parent at x = 10 with
    // scale 2, world x = 14 becomes local x = 2. The scene's root has no parent, so this is not
    // for it.
    SetLocalPosition(m_parent->World().Inverse().Point(position));
}

Quat SceneObject::Rotation() const {
    return m_parent ? m_parent->Rotation() * m_rotation : m_rotation;
}

void SceneObject::SetRotation(Quat rotation) {
    // Solves parent * local = rotation for local. Inverse() only negates x, y and z, which is
    // right for unit quaternions.
    SetLocalRotation(m_parent->Rotation().Inverse() * rotation);
}

void SceneObject::Translate(Vec3 step, bool ownAxes) {
    // The step is turned but not scaled, so its length is in world units. For an object turned 90
    // degrees about z, a step of (1, 0, 0) along its own axes moves it by (0, 1, 0).
    SetPosition(Position() + (ownAxes ? Rotation() * step : step));
}
