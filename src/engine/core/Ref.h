#pragma once
#include <cstdint>
#include <utility>

/// Base of everything that a Ref can point to. A destroyed object stays in memory until the frame ends, but
/// its Refs become null at once.
class Tracked {
public:
    Tracked() : m_life(new Life) {}
    virtual ~Tracked() {
        m_life->alive = false;
        Release(m_life);
    }
    Tracked(const Tracked&) = delete;
    Tracked& operator=(const Tracked&) = delete;

    bool IsAlive() const { return m_life->alive; }

protected:
    void EndLife() { m_life->alive = false; }

private:
    template <class T>
    friend class Ref;
    struct Life {
        uint32_t holders = 1;
        bool alive = true;
    };
    static void Release(Life* life) {
        if (life && --life->holders == 0) delete life;
    }
    Life* m_life;
};

/// A checked handle to a scene object or component: null once the thing is destroyed.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* thing) : m_thing(thing), m_life(thing ? static_cast<Tracked*>(thing)->m_life : nullptr) { Hold(); }
    Ref(const Ref& o) : m_thing(o.m_thing), m_life(o.m_life) { Hold(); }
    Ref(Ref&& o) noexcept
        : m_thing(std::exchange(o.m_thing, nullptr)), m_life(std::exchange(o.m_life, nullptr)) {}
    template <class U>
    Ref(const Ref<U>& o) : Ref(o.Get()) {}
    ~Ref() { Tracked::Release(m_life); }
    Ref& operator=(Ref o) {
        std::swap(m_thing, o.m_thing);
        std::swap(m_life, o.m_life);
        return *this;
    }

    T* Get() const { return m_life && m_life->alive ? m_thing : nullptr; }
    operator T*() const { return Get(); }
    T* operator->() const { return Get(); }

private:
    void Hold() {
        if (m_life) ++m_life->holders;
    }
    T* m_thing = nullptr;
    Tracked::Life* m_life = nullptr;
};
