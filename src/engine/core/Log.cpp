#include "engine/core/Log.h"

#include <algorithm>
#include <cstdio>
#include <mutex>

#include "engine/core/ErrorWatch.h"

namespace {
Log::Capture* g_capture = nullptr;
std::vector<ErrorWatch*> g_watches;
std::mutex g_mutex;  // the chat connection's threads log too
}  // namespace

void Log::Write(LogLevel level, const std::string& text) {
    std::lock_guard lock(g_mutex);
    if (level == LogLevel::error)
        for (ErrorWatch* watch : g_watches) watch->errors.push_back(text);
    if (g_capture) {
        g_capture->m_lines.push_back(text);
        return;
    }
    static const char* const names[] = {"", "warning: ", "error: "};
    std::fprintf(level == LogLevel::info ? stdout : stderr, "%s%s\n", names[static_cast<int>(level)],
                 text.c_str());
}

Log::Capture::Capture() : m_outer(g_capture) {
    g_capture = this;
}

Log::Capture::~Capture() {
    g_capture = m_outer;
}

bool Log::Capture::Has(const std::string& line) const {
    return std::find(m_lines.begin(), m_lines.end(), line) != m_lines.end();
}

ErrorWatch::ErrorWatch() {
    std::lock_guard lock(g_mutex);
    g_watches.push_back(this);
}

ErrorWatch::~ErrorWatch() {
    std::lock_guard lock(g_mutex);
    std::erase(g_watches, this);
}
