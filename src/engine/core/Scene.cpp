/*
 * Drives the one running World: it calls the component hooks phase by phase, resumes routines and
 * does the work put off until the frame ends. Hooks may add or destroy things at any moment, so
 * the loops go by index over lists that can grow, and dead entries are removed only after a loop.
 * EndFrame is the point where loads take effect and destroyed objects are really deleted. Begin
 * must come before everything else that touches the world, and End closes it.
 */
#include "engine/core/Scene.h"

#include "engine/core/Log.h"
#include "engine/core/Routine.h"
#include "engine/core/World.h"
#include "engine/res/Template.h"

World* Scene::s_world = nullptr;
int Scene::s_run = 0;

void World::Register(Component* component) {
    for (Phase phase : {kPhaseUpdate, kPhaseAnimate, kPhaseLate, kPhaseLayout})
        if (component->Phases() & phase) phases[phase].push_back(component);
}

std::shared_ptr<SceneLoad> Scene::Load(const std::string& name) {
    auto load = std::make_shared<SceneLoad>();
    load->name = name;
    s_world->loads.push_back(load);
    return load;
}

const std::string& Scene::Name() {
    return s_world->sceneName;
}

SceneObject* Scene::Root() {
    return s_world->root;
}

SceneObject* Scene::FindByTag(const std::string& tag) {
    std::function<SceneObject*(SceneObject*)> find = [&](SceneObject* object) -> SceneObject* {
        if (object->Tag() == tag && object->IsActiveInHierarchy()) return object;
        for (int i = 0; i < object->ChildCount(); ++i)
            if (SceneObject* found = find(object->Child(i))) return found;
        return nullptr;
    };
    return find(Root());
}

SceneObject* Scene::FindPath(const std::string& path) {
    return Root()->FindPath(path);
}

SceneObject* Scene::FindControl(std::string_view path) {
    SceneObject* root = FindByTag("Scene");
    SceneObject* at = root && !path.empty() ? root->FindPath("Popup") : nullptr;
    while (at && !path.empty()) {
        std::string_view name = path.substr(0, path.find('/'));
        // The last step has no slash behind it: for "btnExit" the name plus one is 8, but only 7
        // characters are left to remove.
        path.remove_prefix(std::min(name.size() + 1, path.size()));
        if (name.empty()) return nullptr;
        SceneObject* shown =
            at->FindNearest(name, [](const SceneObject& o) { return o.IsActiveInHierarchy(); });
        at = shown ? shown : at->FindNearest(name);
    }
    return at;
}

void Scene::AtFrameEnd(std::function<void()> action) {
    s_world->atFrameEnd.push_back(std::move(action));
}

void Scene::Begin() {
    s_world = new World;
    ++s_run;
    s_world->root = new SceneObject("");
    // Set directly because UpdateShown reads the parent, which the root lacks. Every other
    // object's shown state derives from this one.
    s_world->root->m_shown = true;
}

void Scene::End() {
    s_world->root->DestroyChildren();
    s_world->loads.clear();  // a scene that was asked for in the last frame would find the game gone
    EndFrame();
    s_world->routines.clear();
    delete s_world->root;
    delete std::exchange(s_world, nullptr);
}

void Scene::RunStarts() {
    // The size is read anew each time, so components queued by an OnStart still start in this
    // pass. Hidden ones drop out here, and UpdateShown queues them again when they are next shown.
    // That can list a component twice, which m_started catches.
    for (size_t i = 0; i < s_world->unstarted.size(); ++i) {
        Component* component = s_world->unstarted[i];
        if (!component || component->m_started || !component->IsShown()) continue;
        component->m_started = true;
        component->OnStart();
    }
    s_world->unstarted.clear();
}

void Scene::RunPhase(Phase phase) {
    auto& list = s_world->phases[phase];
    size_t count = list.size();  // components that are added now begin in the next frame
    for (size_t i = 0; i < count; ++i) {
        Component* component = list[i];
        if (!component || !component->IsShown()) continue;
        switch (phase) {
            case kPhaseUpdate:
                component->OnUpdate();
                break;
            case kPhaseAnimate:
                component->OnAnimate();
                break;
            case kPhaseLate:
                component->OnLateUpdate();
                break;
            case kPhaseLayout:
                component->OnLayout();
                break;
        }
    }
    std::erase_if(list, [](const Ref<Component>& component) { return !component; });
    if (phase == kPhaseUpdate) RunRoutines(false);
}

void Scene::RunRoutines(bool frameEnd) {
    auto& routines = s_world->routines;
    size_t count = routines.size();
    for (size_t i = 0; i < count; ++i) {
        // The copied shared pointer also keeps the coroutine alive while it runs, even if the list
        // reallocates.
        auto [owner, routine] = routines[i];  // a copy: the routine may start others
        if (owner && routine->IsReady(frameEnd)) routine->Resume();
    }
    std::erase_if(routines, [](const World::Running& r) { return !r.owner || r.routine->IsDone(); });
}

void Scene::Resume() {
    for (Component* component : s_world->root->GetAllInTree<Component>())
        if (component->IsAlive() && component->m_created) component->OnResume();
}

void Scene::EndFrame() {
    RunRoutines(true);
    // Taking the list out first means that an action queued by another action waits for the next
    // frame.
    auto actions = std::exchange(s_world->atFrameEnd, {});
    for (auto& action : actions) action();

    auto loads = std::exchange(s_world->loads, {});
    for (auto& load : loads) {
        // Goes backwards because Destroy unlinks each object from the root's children. If several
        // loads are queued, each scene replaces the one before, and the last one stays.
        for (int i = s_world->root->ChildCount() - 1; i >= 0; --i)
            if (SceneObject* object = s_world->root->Child(i); object && !object->m_kept) object->Destroy();
        s_world->sceneName = load->name;
        if (auto scene = Resources::Load<Template>("Scene/" + load->name)) {
            scene->CreateScene();
        } else {
            Log::Error("no scene : " + load->name);
        }
        // Set even when the template was not found, so code that waits for the load does not wait
        // forever.
        load->complete = true;
    }

    for (const Ref<SceneObject>& object : std::exchange(s_world->damaged, {}))
        if (object) object->DropDeadComponents();
    for (SceneObject* object : std::exchange(s_world->dead, {})) delete object;
    // Comes after the deletes, because objects hold shared pointers to the template nodes they
    // were built from.
    if (!loads.empty()) Resources::ForgetUnused();
}
