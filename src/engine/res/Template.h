#pragma once
#include <memory>
#include <string>

#include "engine/res/Binder.h"
#include "engine/res/Resources.h"

/// A description of scene objects: the files under UI/, Fx/ and Scene/. See docs/templates.md.
class Template : public Asset {
public:
    static constexpr const char* kEndings = ".json";
    static std::shared_ptr<Template> Load(std::string bytes, const std::string& path);

    /// A live copy under `parent`, named after the template with "(Clone)" behind. Its placement is the
    /// template's own. Its hooks have run when it is returned. Returns null, and logs why, if one of its
    /// classes lacks a required widget.
    SceneObject* Create(SceneObject* parent) const;
    /// Instantiates the template's children at the scene's root.
    void CreateScene() const;

    /// Returns the root node with every "from" expanded.
    const Json& Node() const { return *m_node; }

private:
    std::string m_path;
    std::shared_ptr<const Json> m_node;
};

/// A component class that templates may name: `const Registered<UICouponDlg> registered;` stands in the
/// unnamed namespace of the class's .cpp file.
class ComponentTypes {
public:
    using Make = std::unique_ptr<Component> (*)();
    static bool Add(const std::string& name, Make make);
    static Make Find(const std::string& name);
};
template <class T>
struct Registered {
    /// Pass `name` if templates call the class differently: "image" for an Image.
    explicit Registered(const std::string& name = TypeName<T>()) {
        ComponentTypes::Add(name, [] { return std::unique_ptr<Component>(std::make_unique<T>()); });
    }
};
