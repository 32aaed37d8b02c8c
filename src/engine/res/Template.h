#pragma once
#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/SceneObject.h"
#include "engine/data/Json.h"
#include "engine/res/Resources.h"

/// A description of scene objects: the files under UI/, Fx/ and Scene/. See docs/templates.md.
class Template : public Asset {
public:
    static constexpr const char* kEndings = ".json";
    static std::shared_ptr<Template> Load(std::string bytes, const std::string& path);

    /// A live copy under `parent`, named after the template with "(Clone)" behind. Its placement is the
    /// template's own. Its hooks have run when it is returned.
    SceneObject* Create(SceneObject* parent) const;
    /// The template's children as objects of their own at the scene's root.
    void CreateScene() const;

    /// The node with everything that it takes from others put in.
    const Json& Node() const { return *m_node; }

private:
    std::string m_path;
    std::shared_ptr<const Json> m_node;
};

/// A component class that templates may name: `static const Registered<UICouponDlg> registered;` stands in
/// the class's .cpp file.
class ComponentTypes {
public:
    using Make = std::unique_ptr<Component> (*)();
    static bool Add(const std::string& name, Make make);
    static Make Find(const std::string& name);
};
template <class T>
struct Registered {
    /// `name` when templates call it differently: "image" for an Image.
    explicit Registered(const std::string& name = TypeName<T>()) {
        ComponentTypes::Add(name, [] { return std::unique_ptr<Component>(std::make_unique<T>()); });
    }
};

/// Reads the engine's settings of one node, and knows afterwards which nobody read.
class NodeReader {
public:
    NodeReader(const Json& node, std::string where) : m_node(node), m_where(std::move(where)) {}

    // Each leaves the value as it is when the key is missing, and tells when its kind is wrong.
    NodeReader& operator()(const char* key, bool& value);
    NodeReader& operator()(const char* key, int& value);
    NodeReader& operator()(const char* key, float& value);  ///< a number, or a size of the theme by name
    NodeReader& operator()(const char* key, std::string& value);
    NodeReader& operator()(const char* key, Vec2& value);
    NodeReader& operator()(const char* key, Vec3& value);
    NodeReader& operator()(const char* key,
                           Color& value);  ///< "#RRGGBB[AA]", or a colour of the theme by name
    /// A word out of a fixed set.
    NodeReader& operator()(const char* key, int& value, std::initializer_list<const char*> words);
    /// The value as it stands, or null.
    const Json* Raw(const char* key);

    const std::string& Where() const { return m_where; }
    void Problem(const std::string& what) const;
    void ReportUnread() const;

private:
    const Json& m_node;
    std::string m_where;
    std::vector<const Json*> m_read;
};

/// Gives a component the widgets that it names and the settings in the node's "set".
class Binder {
public:
    /// `settings` reads the "set" of the component's node.
    Binder(Component& component, NodeReader& settings) : m_component(component), m_settings(settings) {}

    /// The nearest object below (or the component's own) with this name, inside parts that are other
    /// templates only when there is none outside; a missing one is a fault of the template.
    template <class T>
    Binder& operator()(const char* name, Ref<T>& widget) {
        return Widget(name, widget, true);
    }
    /// The same for one that some templates of the class leave out.
    template <class T>
    Binder& Maybe(const char* name, Ref<T>& widget) {
        return Widget(name, widget, false);
    }
    /// The objects NAME, NAME0, NAME1, ... as far as they go; none is fine.
    template <class T>
    Binder& operator()(const char* name, std::vector<Ref<T>>& widgets) {
        widgets.clear();
        for (SceneObject* object : Series(name)) widgets.push_back(Take<T>(name, object));
        return *this;
    }
    /// A value from the template's "set"; without one the field keeps its own.
    Binder& operator()(const char* name, bool& value) {
        return Setting([&](NodeReader& r) { r(name, value); });
    }
    Binder& operator()(const char* name, int& value) {
        return Setting([&](NodeReader& r) { r(name, value); });
    }
    Binder& operator()(const char* name, float& value) {
        return Setting([&](NodeReader& r) { r(name, value); });
    }
    Binder& operator()(const char* name, std::string& value) {
        return Setting([&](NodeReader& r) { r(name, value); });
    }
    Binder& operator()(const char* name, Vec2& value) {
        return Setting([&](NodeReader& r) { r(name, value); });
    }
    Binder& operator()(const char* name, Vec3& value) {
        return Setting([&](NodeReader& r) { r(name, value); });
    }
    Binder& operator()(const char* name, Color& value) {
        return Setting([&](NodeReader& r) { r(name, value); });
    }
    template <class E, class = std::enable_if_t<std::is_enum_v<E>>>
    Binder& operator()(const char* name, E& value) {
        int number = static_cast<int>(value);
        (*this)(name, number);
        value = static_cast<E>(number);
        return *this;
    }
    /// An operation that the template calls by name, where no code binds it: "on": {"click": "OnClick_Help"}.
    Binder& Handler(const char* name, std::function<void()> action);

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
            if (!found) m_settings.Problem(std::string(name) + " has no " + TypeName<T>());
            return found;
        }
    }
    template <class Read>
    Binder& Setting(Read read) {
        read(m_settings);
        return *this;
    }
    SceneObject* Nearest(const char* name, bool required);
    std::vector<SceneObject*> Series(const char* name);

    Component& m_component;
    NodeReader& m_settings;
};

/// The named operations of an object; `Call` looks for one from `object` up to the root.
class Handlers : public Component {
public:
    static void Call(SceneObject* object, const std::string& name);
    /// What a node's "on": {"click": "OnClick_Help"} calls for an event; empty when it names nothing.
    static std::function<void()> Read(NodeReader& node, const char* event, SceneObject* object);
    using Component::Read;
    void Add(const std::string& name, std::function<void()> action);

private:
    std::vector<std::pair<std::string, std::function<void()>>> m_actions;
};
