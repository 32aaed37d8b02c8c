/*
 * Wraps a coroutine so that it can run a piece at a time. A co_await on one of the pauses stores
 * the kind of wait, an optional condition and the current frame number in the promise, then hands
 * control back to whoever called Resume. The scene's routine pass asks IsReady and resumes the
 * routine once the wait is over. A Routine owns its coroutine frame, can be moved but not copied,
 * and destroys the frame with itself.
 */
#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <utility>

#include "engine/core/Time.h"

/// Work that spans frames, written as one function:
///
///     Routine Blink() {
///         for (;;) { Toggle(); co_await Routine::Delay(0.5f); }
///     }
///
/// Component::StartRoutine runs it; it ends with its component. Parameters are taken by value.
class Routine {
public:
    enum class Wait { frame, frameEnd, condition };

    struct promise_type {
        Wait wait = Wait::frame;
        std::function<bool()> ready;
        int64_t frame = 0;  ///< the frame in which it began to wait

        Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        // Staying suspended at the end keeps the coroutine frame alive, so done() can still be
        // asked; the destructor frees it.
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { std::terminate(); }
    };
    using Handle = std::coroutine_handle<promise_type>;

    struct Pause {
        Wait wait;
        std::function<bool()> ready;
        bool await_ready() const { return false; }
        void await_suspend(Handle handle) {
            handle.promise().wait = wait;
            handle.promise().ready = std::move(ready);
            handle.promise().frame = Time::Frame();
        }
        void await_resume() const {}
    };
    static Pause NextFrame() { return {Wait::frame, {}}; }
    static Pause FrameEnd() { return {Wait::frameEnd, {}}; }
    static Pause Delay(float seconds) {
        double end = Time::Now() + seconds;
        return {Wait::condition, [end] { return Time::Now() >= end; }};
    }
    static Pause Until(std::function<bool()> done) { return {Wait::condition, std::move(done)}; }

    explicit Routine(Handle handle) : m_handle(handle) {}
    Routine(Routine&& o) noexcept : m_handle(std::exchange(o.m_handle, {})) {}
    Routine& operator=(Routine&& o) noexcept {
        std::swap(m_handle, o.m_handle);
        return *this;
    }
    ~Routine() {
        if (m_handle) m_handle.destroy();
    }

    bool IsDone() const { return m_handle.done(); }
    // A frame-end wait is ready only in the frame-end pass, the other kinds only in the normal
    // one. Those also need a later frame, so even Delay(0) begun in frame 7 resumes in frame 8 at
    // the earliest.
    bool IsReady(bool frameEnd) const {
        const promise_type& p = m_handle.promise();
        if (p.wait == Wait::frameEnd) return frameEnd;
        return !frameEnd && Time::Frame() > p.frame && (!p.ready || p.ready());
    }
    void Resume() { m_handle.resume(); }

private:
    Handle m_handle;
};
