#pragma once
#include <cstdint>
#include <functional>
#include <string>

struct HttpAnswer {
    bool failed = false;  ///< no answer, or a status of 400 and above
    int status = 0;       ///< 0 when no answer came
    std::string error;    ///< for the log
    std::string body;
};

/// Requests run beside the game; their answers arrive on the main thread, in Poll.
class HttpClient {
public:
    using Done = std::function<void(HttpAnswer)>;

    virtual ~HttpClient() = default;
    /// Sends the bytes as they are: no headers of its own beyond what HTTP demands, and no time limit.
    virtual void Post(const std::string& url, std::string body, Done done) = 0;
    virtual void Get(const std::string& url, Done done) = 0;
    /// Writes the answer to a file atomically. `progress` receives values from 0 to 1.
    virtual void Download(const std::string& url, const std::string& file,
                          std::function<void(float)> progress, Done done) = 0;
    virtual void Poll() = 0;
};
