#pragma once
#include <string>
#include <vector>

enum class LogLevel { info, warning, error };

/// The debug log. Its texts are exact, blanks included: players' reports and tests are read by them.
/// Secrets and what other players write never go in here.
class Log {
public:
    static void Info(const std::string& text) { Write(LogLevel::info, text); }
    static void Warning(const std::string& text) { Write(LogLevel::warning, text); }
    static void Error(const std::string& text) { Write(LogLevel::error, text); }

    /// What this operation is meant to do comes with a later part of the game.
    static void Missing(const std::string& operation) {
        Write(LogLevel::warning, "not there yet : " + operation);
    }

    static void Write(LogLevel level, const std::string& text);

    /// While one of these lives, lines are kept here instead of being printed.
    class Capture {
    public:
        Capture();
        ~Capture();
        Capture(const Capture&) = delete;
        Capture& operator=(const Capture&) = delete;

        const std::vector<std::string>& Lines() const { return m_lines; }
        bool Has(const std::string& line) const;
        void Clear() { m_lines.clear(); }

    private:
        friend class Log;
        std::vector<std::string> m_lines;
        Capture* m_outer;
    };
};
