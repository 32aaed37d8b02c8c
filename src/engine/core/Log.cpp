/*
 * Passes each text to the error watches if it is an error, then to the innermost capture or,
 * without one, to the console. Captures nest: each puts back the one it replaced, so they must end
 * in the reverse order of their creation. One mutex guards the capture, its lines and the list of
 * watches.
 */
#include "engine/core/Log.h"

#include <algorithm>
#include <cstdio>
#include <mutex>
#include <utility>

#include "engine/core/ErrorWatch.h"

namespace {
Log::Capture* g_capture = nullptr;
std::vector<ErrorWatch*> g_watches;
std::mutex g_mutex;  // the chat connection's threads log too
}  // namespace

void Log::Write(LogLevel level, const std::string& text) {
    std::lock_guard lock(g_mutex);
    // This comes before the capture, which returns early and would hide errors from the watches.
    if (level == LogLevel::error)
        for (ErrorWatch* watch : g_watches) watch->errors.push_back(text);
    if (g_capture) {
        g_capture->m_lines.push_back(text);
        return;
    }
    // The order must follow LogLevel, whose value is the index.
    static const char* const names[] = {"", "warning: ", "error: "};
    std::fprintf(level == LogLevel::info ? stdout : stderr, "%s%s\n", names[static_cast<int>(level)],
                 text.c_str());
}

Log::Capture::Capture() {
    std::lock_guard lock(g_mutex);
    m_outer = std::exchange(g_capture, this);
}

Log::Capture::~Capture() {
    std::lock_guard lock(g_mutex);
    g_capture = m_outer;
}

std::vector<std::string> Log::Capture::Lines() const {
    // The caller gets a copy, made under the lock, and can walk it while other threads log.
    std::lock_guard lock(g_mutex);
    return m_lines;
}

bool Log::Capture::Has(const std::string& line) const {
    std::lock_guard lock(g_mutex);
    return std::ranges::find(m_lines, line) != m_lines.end();
}

void Log::Capture::Clear() {
    std::lock_guard lock(g_mutex);
    m_lines.clear();
}

ErrorWatch::ErrorWatch() {
    std::lock_guard lock(g_mutex);
    g_watches.push_back(this);
}

ErrorWatch::~ErrorWatch() {
    std::lock_guard lock(g_mutex);
    std::erase(g_watches, this);
}
