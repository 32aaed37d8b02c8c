#pragma once
#include <memory>
#include <string>
#include <type_traits>

#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/res/Resources.h"

/// Assets by their resource path, like "UI/Dlg/UIHelpDlg", and operations on trees of scene objects.
class ResUtil {
public:
    /// What a downloaded bundle holds comes before what was built in. Null, with a line in the log, when
    /// there is none.
    template <class T>
    static std::shared_ptr<T> Load(const std::string& path) {
        std::shared_ptr<T> asset = path.empty() ? nullptr : Resources::Load<T>(path);
        if (!asset) LogMissing(path);
        return asset;
    }

    /// A copy of the template. Under a parent it stands at the parent's origin; without one it stays as the
    /// template places it.
    static SceneObject* Create(const std::string& path, SceneObject* parent = nullptr);
    /// The copy's T. Null when it has none; the copy stays.
    template <class T>
    static T* Create(const std::string& path, SceneObject* parent = nullptr) {
        SceneObject* object = Create(path, parent);
        return object ? object->Get<T>() : nullptr;
    }
    /// Stretched, a template that is anchored to its parent's edges fills it.
    static SceneObject* CreateStretch(const std::string& path, SceneObject* parent, bool isStretch = true);
    /// The same with the copy's T. A copy without one is destroyed.
    template <class T>
    static T* CreateUI(const std::string& path, SceneObject* parent = nullptr, bool isStretch = false) {
        SceneObject* object = CreateStretch(path, parent, isStretch);
        T* component = object ? object->Get<T>() : nullptr;
        if (object && !component) {
            Log::Error("error GetComponent() : " + TypeName<T>() + " : Path : " + path);
            object->Destroy();
        }
        return component;
    }
    /// A new object, named after T, with a T.
    template <class T>
    static T* CreateComponent(SceneObject* parent = nullptr) {
        return SceneObject::Create(TypeName<T>(), parent)->template Add<T>();
    }

    /// Puts the object under the parent: a widget on its anchors in the parent's rectangle, anything else at
    /// the parent's origin. Does nothing without a parent.
    static void SetAttach(SceneObject* object, SceneObject* parent);
    static SceneObject* FindName(SceneObject* object, const std::string& name);
    static void SetLayer(SceneObject* object, int layer);
    static void SetActive(SceneObject* object, bool active);
    static void SetActive(Component* component, bool active);

private:
    static void LogMissing(const std::string& path);
};
