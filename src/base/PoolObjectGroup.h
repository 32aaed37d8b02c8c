#pragma once
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "base/MonoBase.h"
#include "base/ResUtil.h"

/// A pooled object and the resource that it was made from.
template <class T>
struct PoolObject {
    std::string resKey;  ///< the folded path
    Ref<T> model;

    bool IsFrom(const std::string& path) const { return resKey == Resources::Fold(path); }
};

/// Pools objects by resource path. Closing an object returns it: the next update moves it to the hidden list
/// without resetting it.
template <class T>
class PoolObjectGroup {
public:
    /// Supplies the T for a new object whose template has none.
    using AddComponentAction = std::function<T*(SceneObject*)>;

    explicit PoolObjectGroup(SceneObject* attach) : m_attach(attach) {}
    virtual ~PoolObjectGroup() = default;

    /// Sets how many closed objects are kept; further ones are destroyed.
    void SetMaxCount(int count) { m_maxCount = count; }
    const std::vector<PoolObject<T>>& getActiveList() const { return m_activeList; }
    const std::vector<PoolObject<T>>& getHideList() const { return m_hideList; }

    /// Returns a closed object of that path, or a new one. The model is null if the resource does not exist.
    PoolObject<T> GetPoolObject(const std::string& path, const AddComponentAction& factory = {}) {
        PoolObject<T> entry = TakeHidden(path);
        if (!entry.model) entry = {Resources::Fold(path), Make(path, factory)};
        if (entry.model) m_activeList.push_back(entry);
        return entry;
    }

    /// Returns a pooled object, opened.
    virtual T* Get(const std::string& path, const AddComponentAction& factory = {}) {
        PoolObject<T> entry = GetPoolObject(path, factory);
        if (entry.model) entry.model->Open();
        return entry.model;
    }

    void UpdateLogic() {
        for (size_t i = 0; i < m_activeList.size();) {
            PoolObject<T> entry = m_activeList[i];
            if (entry.model && entry.model->isOpen()) {
                entry.model->UpdateLogic();
                ++i;
                continue;
            }
            m_activeList.erase(m_activeList.begin() + i);
            if (!entry.model) continue;
            if (static_cast<int>(m_hideList.size()) < m_maxCount)
                m_hideList.push_back(entry);
            else
                entry.model->Object()->Destroy();
        }
    }

    /// Closes all objects and keeps them, ignoring the maximum count.
    void Close() {
        for (size_t i = 0; i < m_activeList.size(); ++i)
            if (T* model = m_activeList[i].model) model->Close();
        for (PoolObject<T>& entry : std::exchange(m_activeList, {}))
            if (entry.model) m_hideList.push_back(std::move(entry));
    }

    /// Destroys everything under the pool's parent.
    void Clear() {
        if (m_attach) m_attach->DestroyChildren();
        m_activeList.clear();
        m_hideList.clear();
    }

private:
    PoolObject<T> TakeHidden(const std::string& path) {
        std::erase_if(m_hideList, [](const PoolObject<T>& entry) { return !entry.model; });
        for (size_t i = 0; i < m_hideList.size(); ++i) {
            if (!m_hideList[i].IsFrom(path)) continue;
            PoolObject<T> entry = m_hideList[i];
            m_hideList.erase(m_hideList.begin() + i);
            return entry;
        }
        return {};
    }

    T* Make(const std::string& path, const AddComponentAction& factory) {
        SceneObject* object = ResUtil::Create(path, m_attach);
        if (!object) return nullptr;
        if (T* model = object->Get<T>()) return model;
        return factory ? factory(object) : object->Add<T>();
    }

    std::vector<PoolObject<T>> m_activeList, m_hideList;
    Ref<SceneObject> m_attach;
    int m_maxCount = 50;
};
