/*
 * Turns JSON descriptions into trees of scene objects, in two stages. On loading, Expand fetches
 * the template that a "from" names and Merge lays the node's own keys over it, so Node() holds the
 * finished description. On creation, TemplateBuilder makes all objects and components of a tree,
 * Bind then connects their widgets, and only after that does Finish call CreateTree. Copies of
 * live objects go through the same Finish. Component types are found by name in a table that
 * Registered objects fill.
 */
#include "engine/res/Template.h"

#include <algorithm>
#include <map>

#include "engine/core/Layers.h"
#include "engine/core/Scene.h"
#include "engine/data/Json.h"
#include "engine/ui/Rect.h"

namespace {
std::map<std::string, ComponentTypes::Make>& Types() {
    // A static inside the function exists from its first use, so Registered objects in other .cpp
    // files can add to it during start-up, whatever their order.
    static std::map<std::string, ComponentTypes::Make> types;
    return types;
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
        // The search goes level by level. Parts wait until the nodes outside them are used up,
        // then it goes on inside them, and parts within parts wait again.
        level = next.empty() ? std::exchange(parts, {}) : std::move(next);
    }
    return nullptr;
}

/// Puts a template's changes over the node that it takes: keys replace, groups of settings join, children are
/// met by name. New ones go where the base says.
void Merge(Json& base, const Json& change) {
    // Taken before the loop, which may put a new "into" in the base; that one is for whoever takes
    // the result next.
    std::string into = base.Find("into") ? base["into"].AsText() : "";
    for (const auto& [key, value] : change.Members()) {
        if (key == "children") {
            // New children are appended after the loop, so that they are not merged with each other.
            std::vector<const Json*> added;
            for (const Json& child : value.Items()) {
                Json* met = NameOf(child).empty() ? nullptr : FindNode(base, NameOf(child));
                if (met)
                    Merge(*met, child);
                else
                    added.push_back(&child);
            }
            Json* home = into.empty() ? nullptr : FindNode(base, into);
            // Without an "into", or if no node has that name, they go under the base itself.
            for (const Json* child : added) (home ? *home : base)["children"].Add(*child);
        } else if (value.IsObject() && base.Find(key)) {
            // Joins one level deep: {"to": 0} over {"from": 0, "to": 1} gives {"from": 0, "to":
            // 0}.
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
            // The other template was expanded by its own Load, and its node is copied, so the
            // merge below leaves the shared one unchanged. If there is none, the node is made from
            // its own keys alone.
            if (auto other = Resources::Load<Template>(value.AsText()))
                taken = other->Node();
            else
                NodeReader::Report(where, "no template " + value.AsText());
        } else if (key == "children") {
            Json& children = own["children"] = Json::Array();
            for (const Json& child : value.Items()) children.Add(Expand(child, where));
        } else {
            own[key] = value;
        }
    }
    // Without a "from" the base is empty, and the merge just copies the node's own keys.
    Merge(taken, own);
    // Put back for IsPart, by which FindNode knows where the names of another template begin.
    if (const Json* from = node.Find("from")) taken["from"] = *from;
    return taken;
}

std::vector<std::string>& Loading() {  // templates that are being read, to notice one that takes itself
    static std::vector<std::string> paths;
    return paths;
}
}  // namespace

bool ComponentTypes::Add(const std::string& name, Make make) {
    // emplace leaves an existing entry alone, so the first type of a name stays and a second Add
    // returns false.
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
        NodeReader::Report(path, error);
        return nullptr;
    }
    std::string key = Resources::Fold(path);
    auto& loading = Loading();
    // Catches a ring such as A from B from A. Resources caches an asset only after its reader
    // returns, so the second Load of A arrives here while its key is still in the list.
    if (std::find(loading.begin(), loading.end(), key) != loading.end()) {
        NodeReader::Report(path, "takes itself");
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
        // Below a rectangle of the same build, every node gets one too; under a parent that is not
        // being built, only the node's keys decide. It is added first, so that later components
        // find it.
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
        // Children come after the components, since their `inRect` asks for this object's
        // rectangle. The pointer to a child shares ownership of the whole description, so an
        // object's source can outlive the cached template.
        if (const Json* children = reader.Raw("children"))
            for (const Json& child : children->Items())
                Build(std::shared_ptr<const Json>(node, &child), where, NameOf(child), object);
        // "name", "from", "into" and "set" are used by other steps, so they are marked as read
        // before the rest is reported.
        for (const char* key : {"name", "from", "into", "set", "mayOverlap"}) reader.Raw(key);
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
        // The copy shares the description, from which Bind reads "set" again.
        object->m_source = from.m_source;
        for (const auto& component : from.m_components) {
            if (!component->IsAlive()) continue;
            object->Add(component->m_make, component->m_make())->CopyFrom(*component);
        }
        // A rectangle keeps its distance to its anchors, also under a parent of another size.
        if (!object->GetRect()) object->SetLocalPosition(from.LocalPosition());
        object->SetLocalRotation(from.m_rotation);
        object->SetLocalScale(from.m_scale);
        for (const SceneObject* child : from.m_children) Copy(*child, object);
        return object;
    }

    /// Returns null if a class in the tree lacks a widget that it requires, before any hook has run, or if a
    /// class has destroyed the object while it was created.
    SceneObject* Finish(SceneObject& root, const std::string& where) {
        if (!Bind(root, where)) {
            NodeReader::Report(where, "not made: a required widget is missing");
            root.Destroy();
            return nullptr;
        }
        root.CreateTree();
        root.UpdateShown();
        return root.IsAlive() ? &root : nullptr;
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
        // Raw tells a given [0, 0, 0] from a missing key, which leaves the position as it is.
        if (reader.Raw("position")) object.SetLocalPosition(position);
        if (rotation != 0) object.SetLocalRotation(Quat::AboutZ(rotation));
        if (const Json* scale = reader.Raw("scale")) {
            auto at = [&](size_t i) {
                // A number scales all three axes; a short list is filled up with 1, so [2, 3]
                // gives (2, 3, 1).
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
        // Build may have added the rectangle already when a "type" names it.
        if (type == "rect" && object.GetRect()) return;
        object.Add(make, make())->Read(reader);
    }

    static bool Bind(SceneObject& object, const std::string& where) {
        bool isComplete = true;
        // The &= does not stop at the first failure, so the whole tree is gone through even when a
        // widget is missing.
        for (size_t i = 0; i < object.m_children.size(); ++i)
            isComplete &= Bind(*object.m_children[i], where);
        // NodeReader keeps a reference to its node, so the empty object has to outlive the reader.
        static const Json none = Json::Object();
        const Json* set = object.Source() ? object.Source()->Find("set") : nullptr;
        NodeReader settings(set ? *set : none, where + "/" + object.Name() + " set");
        // All components share one reader, so a key of "set" is reported only if none of them read
        // it. The size is asked anew each time, which covers components added on the way.
        for (size_t i = 0; i < object.m_components.size(); ++i) {
            Binder binder(*object.m_components[i], settings);
            object.m_components[i]->Widgets(binder);
            isComplete &= binder.IsComplete();
        }
        settings.ReportUnread();
        return isComplete;
    }
};

SceneObject* Template::Create(SceneObject* parent) const {
    TemplateBuilder builder;
    // "UI/Dlg/UIHelpDlg" gives "UIHelpDlg(Clone)". Without a slash rfind gives npos, and npos + 1
    // is 0, so the whole path is taken. A "name" in the root node is not used.
    std::string name = m_path.substr(m_path.rfind('/') + 1) + "(Clone)";
    SceneObject* object = builder.Build(m_node, m_path, name, parent);
    return builder.Finish(*object, m_path);
}

void Template::CreateScene() const {
    TemplateBuilder builder;
    std::vector<SceneObject*> roots;
    if (const Json* children = m_node->Find("children"))
        for (const Json& child : children->Items())
            roots.push_back(
                builder.Build(std::shared_ptr<const Json>(m_node, &child), m_path, NameOf(child), nullptr));
    // All roots are built before the first is finished, so its hooks find the others in place. A
    // root that fails is dropped, and the rest go on.
    for (SceneObject* root : roots) builder.Finish(*root, m_path);
}

SceneObject* SceneObject::Copy(SceneObject* parent) {
    TemplateBuilder builder;
    SceneObject* copy = builder.Copy(*this, parent);
    return builder.Finish(*copy, "copy");
}
