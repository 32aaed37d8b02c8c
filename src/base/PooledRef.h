#pragma once
#include "engine/core/Ref.h"

/// A Ref to something from a pool. It also reads as null once the pool has handed the object out again, which
/// T tells by a new `getUseNumber()`.
template <class T>
class PooledRef {
public:
    PooledRef() = default;
    PooledRef(std::nullptr_t) {}
    PooledRef(T* thing) : m_thing(thing), m_useNumber(thing ? thing->getUseNumber() : 0) {}

    T* Get() const {
        T* thing = m_thing;
        return thing && thing->getUseNumber() == m_useNumber ? thing : nullptr;
    }
    operator T*() const { return Get(); }
    T* operator->() const { return Get(); }

private:
    Ref<T> m_thing;
    uint32_t m_useNumber = 0;
};
