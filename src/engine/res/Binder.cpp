/*
 * Connects a component with the widgets and handlers that its template names. Whatever is required
 * but missing goes through Lacks, which reports it and marks the binding incomplete for good.
 * Handlers are kept in a Handlers component on the same object, and Call looks them up from an
 * object through its parents when an event comes.
 */
#include "engine/res/Binder.h"

#include <utility>

#include "engine/core/Log.h"

void Binder::Lacks(const std::string& who, const std::string& what) {
    m_settings.Problem(who + " has no " + what);
    m_isComplete = false;
}

SceneObject* Binder::Nearest(const char* name, bool required) {
    SceneObject* own = m_component.Object();
    SceneObject* found = own->Name() == name ? own : own->FindNearest(name);
    if (!found && required) Lacks(TypeName(typeid(m_component)), name);
    return found;
}

std::vector<SceneObject*> Binder::Series(const char* name) {
    std::vector<SceneObject*> found;
    if (SceneObject* object = Nearest(name, false)) found.push_back(object);
    // Counting ends at the first gap: with NAME0, NAME1 and NAME3, the last is not found.
    for (int i = 0; SceneObject* object = Nearest((name + std::to_string(i)).c_str(), false); ++i)
        found.push_back(object);
    return found;
}

Binder& Binder::Handler(const char* name, std::function<void()> action) {
    return TextHandler(name, [action = std::move(action)](const std::string&) { action(); });
}

Binder& Binder::TextHandler(const char* name, std::function<void(const std::string&)> action) {
    SceneObject* object = m_component.Object();
    // All components of an object share one Handlers, which the first registration adds.
    Handlers* handlers = object->Get<Handlers>();
    if (!handlers) handlers = object->Add<Handlers>();
    handlers->Add(name, std::move(action));
    return *this;
}

// Handlers

void Handlers::Add(const std::string& name, Action action) {
    m_actions.emplace_back(name, std::move(action));
}

std::function<void()> Handlers::Read(NodeReader& node, const char* event, SceneObject* object) {
    Action call = ReadWithText(node, event, object);
    // Wrapping an empty function would give one that looks callable, so callers could no longer
    // test for a missing handler.
    if (!call) return {};
    return [call] { call(""); };
}

Handlers::Action Handlers::ReadWithText(NodeReader& node, const char* event, SceneObject* object) {
    std::string name = node.HandlerOf(event);
    if (name.empty()) return {};
    // Only the name is kept and looked up at each call, so the handler may be registered later.
    // The object must outlive the returned function.
    return [object, name](const std::string& text) { Call(object, name, text); };
}

Handlers::Action Handlers::Find(const SceneObject* object, const std::string& name) {
    for (; object; object = object->Parent())
        if (const Handlers* handlers = object->Get<Handlers>())
            for (const auto& [known, action] : handlers->m_actions)
                if (known == name) return action;
    return {};
}

void Handlers::Call(SceneObject* object, const std::string& name, const std::string& text) {
    if (Action action = Find(object, name))
        action(text);
    else
        Log::Warning("nobody handles " + name);
}
