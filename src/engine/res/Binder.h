#pragma once
#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/SceneObject.h"
#include "engine/res/NodeReader.h"

/// Gives a component the widgets that it names and the settings in the node's "set".
class Binder {
public:
    /// `settings` reads the "set" of the component's node.
    Binder(Component& component, NodeReader& settings) : m_component(component), m_settings(settings) {}

    /// Binds the nearest object with this name: the component's own or a descendant. Parts taken from other
    /// templates are searched last. If it is missing, the template is not instantiated.
    template <class T>
    Binder& operator()(const char* name, Ref<T>& widget) {
        return Widget(name, widget, true);
    }
    /// Binds a widget that some templates of the class leave out.
    template <class T>
    Binder& Maybe(const char* name, Ref<T>& widget) {
        return Widget(name, widget, false);
    }
    /// Binds the objects NAME, NAME0, NAME1, ... as far as they exist. The list may be empty.
    template <class T>
    Binder& operator()(const char* name, std::vector<Ref<T>>& widgets) {
        widgets.clear();
        for (SceneObject* object : Series(name)) widgets.push_back(Take<T>(name, object));
        return *this;
    }
    /// Reads a value from the template's "set". If it is absent, the field keeps its value.
    template <class T>
    requires requires(NodeReader& settings, T& value) { settings("", value); }
    Binder& operator()(const char* name, T& value) {
        m_settings(name, value);
        return *this;
    }
    template <class E, class = std::enable_if_t<std::is_enum_v<E>>>
    Binder& operator()(const char* name, E& value) {
        int number = static_cast<int>(value);
        (*this)(name, number);
        value = static_cast<E>(number);
        return *this;
    }
    /// Registers a handler that the template calls by name: "on": {"click": "OnClick_Help"}.
    Binder& Handler(const char* name, std::function<void()> action);
    /// The same for the events of an input field; the action receives the field's text.
    Binder& TextHandler(const char* name, std::function<void(const std::string&)> action);

    /// Returns false if a required widget is missing or of the wrong type.
    bool IsComplete() const { return m_isComplete; }

private:
    template <class T>
    Binder& Widget(const char* name, Ref<T>& widget, bool required) {
        SceneObject* object = Nearest(name, required);
        widget = object ? Take<T>(name, object) : nullptr;
        return *this;
    }
    template <class T>
    T* Take(const char* name, SceneObject* object) {
        if constexpr (std::is_same_v<T, SceneObject>) {
            return object;
        } else {
            T* found = object->Get<T>();
            if (!found) Lacks(name, TypeName<T>());
            return found;
        }
    }
    void Lacks(const std::string& who, const std::string& what);
    SceneObject* Nearest(const char* name, bool required);
    std::vector<SceneObject*> Series(const char* name);

    Component& m_component;
    NodeReader& m_settings;
    bool m_isComplete = true;
};

/// Holds an object's named handlers. `Call` searches from `object` up to the root.
class Handlers : public Component {
public:
    using Action = std::function<void(const std::string& text)>;

    static void Call(SceneObject* object, const std::string& name, const std::string& text = {});
    /// Returns an empty function if no class on the object or above it has this handler.
    static Action Find(const SceneObject* object, const std::string& name);
    /// Returns what a node's "on": {"click": "OnClick_Help"} calls for an event, or an empty function.
    static std::function<void()> Read(NodeReader& node, const char* event, SceneObject* object);
    static Action ReadWithText(NodeReader& node, const char* event, SceneObject* object);
    using Component::Read;
    void Add(const std::string& name, Action action);

private:
    std::vector<std::pair<std::string, Action>> m_actions;
};
