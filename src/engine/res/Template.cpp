#include "engine/res/Template.h"

#include <algorithm>
#include <map>

#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/core/Scene.h"
#include "engine/res/Theme.h"
#include "engine/ui/Rect.h"

namespace {
std::map<std::string, ComponentTypes::Make>& Types() {
    static std::map<std::string, ComponentTypes::Make> types;
    return types;
}

void Report(const std::string& where, const std::string& what) {
    Log::Warning("template " + where + " : " + what);
}

const std::string& NameOf(const Json& node) {
    static const std::string none;
    const Json* name = node.Find("name");
    return name ? name->AsText() : none;
}

/// A node that is another template's. What it holds has names of its own.
bool IsPart(const Json& node) {
    return node.Find("from");
}

/// The nearest node below `node` with this name; inside parts only when there is none outside.
Json* FindNode(Json& node, const std::string& name) {
    std::vector<Json*> level{&node}, parts;
    while (!level.empty()) {
        std::vector<Json*> next;
        for (Json* parent : level) {
            if (!parent->Find("children")) continue;
            for (const Json& child : (*parent)["children"].Items()) {
                auto* found = const_cast<Json*>(&child);
                if (NameOf(child) == name) return found;
                (IsPart(child) ? parts : next).push_back(found);
            }
        }
        level = next.empty() ? std::exchange(parts, {}) : std::move(next);
    }
    return nullptr;
}

/// Puts a template's changes over the node that it takes: keys replace, groups of settings join, children are
/// met by name. New ones go where the base says.
void Merge(Json& base, const Json& change) {
    std::string into = base.Find("into") ? base["into"].AsText() : "";
    for (const auto& [key, value] : change.Members()) {
        if (key == "children") {
            std::vector<const Json*> added;  // only afterwards: they don't meet each other
            for (const Json& child : value.Items()) {
                Json* met = NameOf(child).empty() ? nullptr : FindNode(base, NameOf(child));
                if (met)
                    Merge(*met, child);
                else
                    added.push_back(&child);
            }
            Json* home = into.empty() ? nullptr : FindNode(base, into);
            for (const Json* child : added) (home ? *home : base)["children"].Add(*child);
        } else if (value.IsObject() && base.Find(key)) {
            for (const auto& [name, setting] : value.Members()) base[key][name] = setting;
        } else {
            base[key] = value;
        }
    }
}

/// Puts in what a node and those below it take from other templates.
Json Expand(const Json& node, const std::string& where) {
    Json own = Json::Object();
    Json taken = Json::Object();
    for (const auto& [key, value] : node.Members()) {
        if (key == "from") {
            if (auto other = Resources::Load<Template>(value.AsText()))
                taken = other->Node();
            else
                Report(where, "no template " + value.AsText());
        } else if (key == "children") {
            Json& children = own["children"] = Json::Array();
            for (const Json& child : value.Items()) children.Add(Expand(child, where));
        } else {
            own[key] = value;
        }
    }
    Merge(taken, own);
    if (const Json* from = node.Find("from")) taken["from"] = *from;
    return taken;
}

std::vector<std::string>& Loading() {  // templates that are being read, to notice one that takes itself
    static std::vector<std::string> paths;
    return paths;
}
}  // namespace

bool ComponentTypes::Add(const std::string& name, Make make) {
    return Types().emplace(name, make).second;
}

ComponentTypes::Make ComponentTypes::Find(const std::string& name) {
    auto found = Types().find(name);
    return found == Types().end() ? nullptr : found->second;
}

// Template

std::shared_ptr<Template> Template::Load(std::string bytes, const std::string& path) {
    std::string error = "no object";
    auto json = Json::Parse(bytes, &error);
    if (!json || !json->IsObject()) {
        Report(path, error);
        return nullptr;
    }
    std::string key = Resources::Fold(path);
    auto& loading = Loading();
    if (std::find(loading.begin(), loading.end(), key) != loading.end()) {
        Report(path, "takes itself");
        return nullptr;
    }
    loading.push_back(key);
    auto result = std::make_shared<Template>();
    result->m_path = path;
    result->m_node = std::make_shared<const Json>(Expand(*json, path));
    loading.pop_back();
    return result;
}

/// Makes objects out of nodes. Nothing of a tree runs before the whole of it stands and is bound.
class TemplateBuilder {
public:
    SceneObject* Build(std::shared_ptr<const Json> node, const std::string& where, const std::string& name,
                       SceneObject* parent) {
        SceneObject* object = SceneObject::Create(name, parent);
        object->m_building = true;
        object->UpdateShown();
        object->SetSource(node);
        NodeReader reader(*node, where + "/" + name);
        bool inRect = parent && parent->m_building && parent->GetRect();
        if (inRect || HasAny(*node, {"at", "anchors", "size", "pos", "margins"}))
            AddComponent(*object, "rect", reader);
        ReadObject(*object, reader);
        for (const char* key : {"type", "class"}) {
            const Json* types = reader.Raw(key);
            if (!types) continue;
            if (types->IsText()) AddComponent(*object, types->AsText(), reader);
            for (const Json& type : types->Items()) AddComponent(*object, type.AsText(), reader);
        }
        // A key that is a type adds it, with settings of its own: "tweenAlpha": {"from": 0, "to": 1}.
        for (const auto& [key, value] : node->Members()) {
            if (!value.IsObject() || !ComponentTypes::Find(key)) continue;
            reader.Raw(key.c_str());
            NodeReader own(value, reader.Where() + " " + key);
            AddComponent(*object, key, own);
            own.ReportUnread();
        }
        if (const Json* children = reader.Raw("children"))
            for (const Json& child : children->Items())
                Build(std::shared_ptr<const Json>(node, &child), where, NameOf(child), object);
        for (const char* key : {"name", "from", "into", "set"}) reader.Raw(key);
        reader.ReportUnread();
        return object;
    }

    SceneObject* Copy(const SceneObject& from, SceneObject* parent) {
        SceneObject* object = SceneObject::Create(from.m_name, parent);
        object->m_building = true;
        object->UpdateShown();
        object->m_tag = from.m_tag;
        object->m_layer = from.m_layer;
        object->m_active = from.m_active;
        object->m_source = from.m_source;
        for (const auto& component : from.m_components) {
            if (!component->IsAlive()) continue;
            object->Add(component->m_make, component->m_make())->CopyFrom(*component);
        }
        object->SetLocalPosition(from.LocalPosition());
        object->SetLocalRotation(from.m_rotation);
        object->SetLocalScale(from.m_scale);
        for (const SceneObject* child : from.m_children) Copy(*child, object);
        return object;
    }

    void Finish(SceneObject& root, const std::string& where) {
        Bind(root, where);
        root.CreateTree();
        root.UpdateShown();
    }

private:
    static bool HasAny(const Json& node, std::initializer_list<const char*> keys) {
        return std::any_of(keys.begin(), keys.end(), [&](const char* key) { return node.Find(key); });
    }

    static void ReadObject(SceneObject& object, NodeReader& reader) {
        std::string layer;
        Vec3 position;
        float rotation = 0;
        reader("active", object.m_active)("tag", object.m_tag)("layer", layer);
        reader("position", position)("rotation", rotation);
        if (!layer.empty()) object.m_layer = Layers::Number(layer);
        if (reader.Raw("position")) object.SetLocalPosition(position);
        if (rotation != 0) object.SetLocalRotation(Quat::AboutZ(rotation));
        if (const Json* scale = reader.Raw("scale")) {
            auto at = [&](size_t i) {
                return static_cast<float>(scale->IsNumber()           ? scale->AsNumber()
                                          : i < scale->Items().size() ? scale->Items()[i].AsNumber()
                                                                      : 1);
            };
            object.SetLocalScale({at(0), at(1), at(2)});
        }
    }

    static void AddComponent(SceneObject& object, const std::string& type, NodeReader& reader) {
        ComponentTypes::Make make = ComponentTypes::Find(type);
        if (!make) {
            reader.Problem("nothing is called " + type);
            return;
        }
        if (type == "rect" && object.GetRect()) return;
        object.Add(make, make())->Read(reader);
    }

    static void Bind(SceneObject& object, const std::string& where) {
        for (size_t i = 0; i < object.m_children.size(); ++i) Bind(*object.m_children[i], where);
        static const Json none = Json::Object();
        const Json* set = object.Source() ? object.Source()->Find("set") : nullptr;
        NodeReader settings(set ? *set : none, where + "/" + object.Name() + " set");
        for (size_t i = 0; i < object.m_components.size(); ++i) {
            Binder binder(*object.m_components[i], settings);
            object.m_components[i]->Widgets(binder);
        }
        settings.ReportUnread();
    }
};

SceneObject* Template::Create(SceneObject* parent) const {
    TemplateBuilder builder;
    std::string name = m_path.substr(m_path.rfind('/') + 1) + "(Clone)";
    SceneObject* object = builder.Build(m_node, m_path, name, parent);
    builder.Finish(*object, m_path);
    return object;
}

void Template::CreateScene() const {
    TemplateBuilder builder;
    std::vector<SceneObject*> roots;
    if (const Json* children = m_node->Find("children"))
        for (const Json& child : children->Items())
            roots.push_back(
                builder.Build(std::shared_ptr<const Json>(m_node, &child), m_path, NameOf(child), nullptr));
    for (SceneObject* root : roots) builder.Finish(*root, m_path);
}

SceneObject* SceneObject::Copy(SceneObject* parent) {
    TemplateBuilder builder;
    SceneObject* copy = builder.Copy(*this, parent);
    builder.Finish(*copy, "copy");
    return copy;
}

// NodeReader

const Json* NodeReader::Raw(const char* key) {
    const Json* value = m_node.Find(key);
    if (value) m_read.push_back(value);
    return value;
}

void NodeReader::Problem(const std::string& what) const {
    Report(m_where, what);
}

void NodeReader::ReportUnread() const {
    for (const auto& [key, value] : m_node.Members())
        if (std::find(m_read.begin(), m_read.end(), &value) == m_read.end())
            Problem("nobody knows the key " + key);
}

namespace {
/// Runs `take` on a value that is there, and reports one of the wrong kind.
template <class Take>
void Read(NodeReader& reader, const char* key, const char* kind, Take take) {
    const Json* value = reader.Raw(key);
    if (value && !take(*value)) reader.Problem(std::string(key) + " is not " + kind);
}

template <class Vec>
bool ReadNumbers(const Json& value, Vec& out, std::initializer_list<float Vec::*> parts) {
    if (value.Items().size() < 2 || value.Items().size() > parts.size()) return false;
    size_t i = 0;
    for (float Vec::*part : parts)
        if (i < value.Items().size()) out.*part = static_cast<float>(value.Items()[i++].AsNumber());
    return true;
}
}  // namespace

NodeReader& NodeReader::operator()(const char* key, bool& value) {
    ::Read(*this, key, "true or false", [&](const Json& v) {
        value = v.AsBool(value);
        return v.IsBool();
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, int& value) {
    ::Read(*this, key, "a whole number", [&](const Json& v) {
        value = static_cast<int>(v.AsInteger(value));
        return v.IsInteger();
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, float& value) {
    ::Read(*this, key, "a number or a size of the theme", [&](const Json& v) {
        if (v.IsText()) return Theme::FindSize(v.AsText(), value);
        value = static_cast<float>(v.AsNumber(value));
        return v.IsNumber();
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, std::string& value) {
    ::Read(*this, key, "a text", [&](const Json& v) {
        value = v.AsText();
        return v.IsText();
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, Vec2& value) {
    ::Read(*this, key, "[x, y]", [&](const Json& v) { return ReadNumbers(v, value, {&Vec2::x, &Vec2::y}); });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, Vec3& value) {
    ::Read(*this, key, "[x, y, z]", [&](const Json& v) {
        return ReadNumbers(v, value, {&Vec3::x, &Vec3::y, &Vec3::z});
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, Color& value) {
    ::Read(*this, key, "a colour", [&](const Json& v) {
        return Theme::ParseColor(v.AsText(), value) || Theme::FindColor(v.AsText(), value);
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, int& value, std::initializer_list<const char*> words) {
    ::Read(*this, key, "one of its words", [&](const Json& v) {
        auto found = std::find(words.begin(), words.end(), v.AsText());
        if (found == words.end()) return false;
        value = static_cast<int>(found - words.begin());
        return true;
    });
    return *this;
}

// Binder

SceneObject* Binder::Nearest(const char* name, bool required) {
    SceneObject* own = m_component.Object();
    std::vector<SceneObject*> level{own}, parts;
    while (!level.empty()) {
        std::vector<SceneObject*> next;
        for (SceneObject* object : level) {
            if (object->Name() == name) return object;
            bool isPart = object != own && object->Source() && IsPart(*object->Source());
            auto& later = isPart ? parts : next;
            for (int i = 0; i < object->ChildCount(); ++i) later.push_back(object->Child(i));
        }
        level = next.empty() ? std::exchange(parts, {}) : std::move(next);
    }
    if (required) m_settings.Problem(TypeName(typeid(m_component)) + " has no " + name);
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
