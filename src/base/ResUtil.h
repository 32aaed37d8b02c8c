#pragma once
#include <memory>
#include <string>
#include <type_traits>

#include "engine/core/Log.h"
#include "engine/core/SceneObject.h"
#include "engine/res/Resources.h"

/// Loads assets by resource path, like "UI/Dlg/UIHelpDlg", and has helpers for trees of scene objects.
class ResUtil {
public:
    /// Looks in the downloaded bundles first, then in the built-in assets. Returns null and logs if the asset
    /// does not exist.
    template <class T>
    static std::shared_ptr<T> Load(const std::string& path) {
        std::shared_ptr<T> asset = path.empty() ? nullptr : Resources::Load<T>(path);
        if (!asset) LogMissing(path);
        return asset;
    }

    /// Instantiates a template: at the parent's origin, or without a parent where the template places it.
    static SceneObject* Create(const std::string& path, SceneObject* parent = nullptr);
    /// Instantiates a template and returns its T. Returns null if it has none; the object is kept.
    template <class T>
    static T* Create(const std::string& path, SceneObject* parent = nullptr) {
        SceneObject* object = Create(path, parent);
        return object ? object->Get<T>() : nullptr;
    }
    /// Instantiates a template. With `isStretch`, one that is anchored to its parent's edges fills the
    /// parent.
    static SceneObject* CreateStretch(const std::string& path, SceneObject* parent, bool isStretch = true);
    /// Like CreateStretch, but returns the object's T. An object without a T is destroyed.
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
    /// Creates an object named after T and adds a T to it.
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
