#include "engine/res/Binder.h"

#include <utility>

#include "engine/core/Log.h"
#include "engine/data/Json.h"

void Binder::Lacks(const std::string& who, const std::string& what) {
    m_settings.Problem(who + " has no " + what);
    m_isComplete = false;
}

SceneObject* Binder::Nearest(const char* name, bool required) {
    SceneObject* own = m_component.Object();
    std::vector<SceneObject*> level{own}, parts;
    while (!level.empty()) {
        std::vector<SceneObject*> next;
        for (SceneObject* object : level) {
            if (object->Name() == name) return object;
            const Json* source = object != own ? object->Source() : nullptr;
            auto& later = source && source->Find("from") ? parts : next;  // another template's
            for (int i = 0; i < object->ChildCount(); ++i) later.push_back(object->Child(i));
        }
        level = next.empty() ? std::exchange(parts, {}) : std::move(next);
    }
    if (required) Lacks(TypeName(typeid(m_component)), name);
    return nullptr;
}

std::vector<SceneObject*> Binder::Series(const char* name) {
    std::vector<SceneObject*> found;
    if (SceneObject* object = Nearest(name, false)) found.push_back(object);
    for (int i = 0; SceneObject* object = Nearest((name + std::to_string(i)).c_str(), false); ++i)
        found.push_back(object);
    return found;
}

Binder& Binder::Handler(const char* name, std::function<void()> action) {
    SceneObject* object = m_component.Object();
    Handlers* handlers = object->Get<Handlers>();
    if (!handlers) handlers = object->Add<Handlers>();
    handlers->Add(name, std::move(action));
    return *this;
}

// Handlers

void Handlers::Add(const std::string& name, std::function<void()> action) {
    m_actions.emplace_back(name, std::move(action));
}

std::function<void()> Handlers::Read(NodeReader& node, const char* event, SceneObject* object) {
    const Json* on = node.Raw("on");
    const Json* name = on ? on->Find(event) : nullptr;
    if (!name) return {};
    return [object, name = name->AsText()] { Call(object, name); };
}

void Handlers::Call(SceneObject* object, const std::string& name) {
    for (SceneObject* at = object; at; at = at->Parent()) {
        Handlers* handlers = at->Get<Handlers>();
        if (!handlers) continue;
        for (const auto& [known, action] : handlers->m_actions) {
            if (known != name) continue;
            auto copy = action;  // it may destroy the object
            return copy();
        }
    }
    Log::Warning("nobody handles " + name);
}
