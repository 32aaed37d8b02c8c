/*
 * Splits a job into numbered parts that the calling thread and up to 15 helpers draw from one
 * counter. Run returns only when every helper has finished the round, so the job need not outlive
 * the call. Calls to Run must not overlap, as they share the job and the counters.
 */
#pragma once
#include <algorithm>
#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

/// Runs the parts of one job on all processors.
class Workers {
public:
    Workers() {
        // An unknown processor count is reported as 0 and becomes 1: no helpers, and Run does
        // every part itself.
        unsigned count = std::clamp(std::thread::hardware_concurrency(), 1u, 16u);
        for (unsigned i = 1; i < count; ++i) m_threads.emplace_back([this] { Serve(); });
    }
    ~Workers() {
        {
            std::lock_guard lock(m_mutex);
            m_quit = true;
        }
        m_wake.notify_all();
        for (std::thread& thread : m_threads) thread.join();
    }

    void Run(int parts, const std::function<void(int)>& job) {
        {
            std::lock_guard lock(m_mutex);
            m_job = &job;
            m_parts = parts;
            m_next = 0;
            // Helpers that find no part left count too, so none can still be reading m_job when
            // the next round replaces it.
            m_busy = static_cast<int>(m_threads.size());
            ++m_round;
        }
        m_wake.notify_all();
        Work();
        std::unique_lock lock(m_mutex);
        m_done.wait(lock, [this] { return m_busy == 0; });
    }

private:
    void Work() {
        for (int part; (part = m_next++) < m_parts;) (*m_job)(part);
    }
    void Serve() {
        std::unique_lock lock(m_mutex);
        for (int round = 0;;) {
            // Comparing rounds lets a helper that was not yet waiting at notify_all still see the
            // new job.
            m_wake.wait(lock, [&] { return m_quit || m_round != round; });
            if (m_quit) return;
            round = m_round;
            lock.unlock();
            Work();
            lock.lock();
            if (--m_busy == 0) m_done.notify_one();
        }
    }

    std::vector<std::thread> m_threads;
    std::mutex m_mutex;
    std::condition_variable m_wake, m_done;
    const std::function<void(int)>* m_job = nullptr;
    std::atomic<int> m_next = 0;
    int m_parts = 0, m_busy = 0, m_round = 0;
    bool m_quit = false;
};
