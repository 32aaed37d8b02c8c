#pragma once
#include <string>
#include <vector>

enum class LogLevel { info, warning, error };

/// The debug log. Its texts are exact, including blanks, because bug reports and tests rely on them. Never
/// log secrets or what other players write.
class Log {
public:
    static void Info(const std::string& text) { Write(LogLevel::info, text); }
    static void Warning(const std::string& text) { Write(LogLevel::warning, text); }
    static void Error(const std::string& text) { Write(LogLevel::error, text); }

    static void Write(LogLevel level, const std::string& text);

    /// Collects log lines instead of printing them, for as long as it exists.
    class Capture {
    public:
        Capture();
        ~Capture();
        Capture(const Capture&) = delete;
        Capture& operator=(const Capture&) = delete;

        std::vector<std::string> Lines() const;
        bool Has(const std::string& line) const;
        void Clear();

    private:
        friend class Log;
        std::vector<std::string> m_lines;
        Capture* m_outer;
    };
};
