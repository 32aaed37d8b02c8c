#pragma once
#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "engine/core/Scene.h"

class Routine;

/// The scene's bookkeeping besides its tree. Only the engine's core uses it.
struct World {
    struct Running {
        Ref<Component> owner;
        std::shared_ptr<Routine> routine;
    };

    void Register(Component* component);

    SceneObject* root = nullptr;
    std::string sceneName;
    std::vector<std::shared_ptr<SceneLoad>> loads;
    std::map<Phase, std::vector<Ref<Component>>> phases;
    std::vector<Ref<Component>> unstarted;
    std::vector<Running> routines;
    std::vector<std::function<void()>> atFrameEnd;
    std::vector<SceneObject*> dead;         ///< destroyed in this frame, freed at its end
    std::vector<Ref<SceneObject>> damaged;  ///< objects that hold destroyed components
};
