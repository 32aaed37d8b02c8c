#pragma once
#include <functional>
#include <memory>
#include <mutex>
#include <stdexcept>

#include "engine/core/Scene.h"

/// A component with a single instance, which is created on first use on an object of its own.
///
///     class Manager : public Singleton<Manager> {};
template <class T>
class Singleton : public Component {
public:
    /// Returns null if no application runs, or if it is shutting down.
    static T* Instance() {
        std::lock_guard lock(s_lock);
        if (Scene::Run() == 0 || Scene::Run() == s_quitRun) return nullptr;
        if (!s_instance) s_instance = SceneObject::Create(TypeName<T>())->template Add<T>();
        return s_instance;
    }

    void OnDestroy() override { s_quitRun = Scene::Run(); }

private:
    static inline Ref<T> s_instance;
    static inline std::recursive_mutex s_lock;
    static inline int s_quitRun = 0;
};

/// Gives access to the most recently created component of its type.
template <class T>
class MonoGetSingleton : public Component {
public:
    static T* Instance() { return s_instance; }
    void OnCreate() override { s_instance = dynamic_cast<T*>(this); }

private:
    static inline Ref<T> s_instance;
};

/// Owns the plain singletons until all are released together.
class SingletonCollect {
public:
    static void Add(std::shared_ptr<void> object, std::function<void()> dispose = {});
    /// Calls Dispose on each singleton that has it, in the order of their creation.
    static void Destory();
};

/// A plain object of which one exists. Its class hides its constructor and names this one a friend; a public
/// `bool Initialize()` runs once, a public `void Dispose()` at the end.
template <class T>
class VZRSingleton {
public:
    static T* Instance() { return Allocator().get(); }
    /// Releases the instance. Instance returns null afterwards.
    void Destory() { Allocator() = nullptr; }

private:
    static std::shared_ptr<T>& Allocator() {
        static std::shared_ptr<T> instance = CreateInstance();
        return instance;
    }
    static std::shared_ptr<T> CreateInstance() {
        if constexpr (std::is_default_constructible_v<T>) {
            throw std::logic_error(TypeName<T>() +
                                   " has one more public constructors so the property cannot be enforced.");
        } else if constexpr (!requires { new T; }) {
            throw std::logic_error(
                TypeName<T>() +
                " doesn't have a private/protected constructor so the property cannnot be enforced.");
        } else {
            std::shared_ptr<T> instance(Construct(), [](T* object) { delete object; });
            if constexpr (requires { instance->Dispose(); })
                SingletonCollect::Add(instance, [object = instance.get()] { object->Dispose(); });
            else
                SingletonCollect::Add(instance);
            if constexpr (requires { instance->Initialize(); }) instance->Initialize();
            return instance;
        }
    }
    static T* Construct() {
        try {
            return new T;
        } catch (...) {
            std::throw_with_nested(std::logic_error("The singleton couldnt be constructed, check if " +
                                                    TypeName<T>() + " has a default constructor"));
        }
    }
};
