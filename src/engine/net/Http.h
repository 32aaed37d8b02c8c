#pragma once
#include <cstdint>
#include <functional>
#include <string>

struct HttpAnswer {
    bool failed = false;       ///< no answer, or a status of 300 and above
    bool cannotWrite = false;  ///< a download failed because the device takes no more files
    int status = 0;            ///< 0 when no answer came
    std::string error;         ///< for the log
    std::string body;
};

/// Requests run beside the game; their answers arrive on the main thread, in Poll.
class HttpClient {
public:
    using Done = std::function<void(HttpAnswer)>;
    /// A longer answer to Post or Get is cut off and has failed.
    static constexpr int64_t kLongestAnswer = 16 << 20;

    virtual ~HttpClient() = default;
    /// Sends the bytes as they are: no headers of its own beyond what HTTP demands, and no time limit.
    virtual void Post(const std::string& url, std::string body, Done done) = 0;
    virtual void Get(const std::string& url, Done done) = 0;
    /// Writes the answer to a file atomically, unless it is longer than allowed. `progress` receives values
    /// from 0 to 1.
    virtual void Download(const std::string& url, const std::string& file, int64_t longest,
                          std::function<void(float)> progress, Done done) = 0;
    virtual void Poll() = 0;
};
