#pragma once
#include <memory>
#include <vector>

#include "engine/net/Http.h"

/// The real HTTP client. Apart from name resolution it only works inside Poll.
class CurlHttp : public HttpClient {
public:
    /// After some `patience` seconds a server that has vanished is given up, and so is a GET or a download to
    /// which nothing comes.
    explicit CurlHttp(int patience = 60);
    ~CurlHttp() override;  ///< requests on their way are dropped without a call

    void Post(const std::string& url, std::string body, Done done) override;
    void Get(const std::string& url, Done done) override;
    void Download(const std::string& url, const std::string& file, int64_t longest,
                  std::function<void(float)> progress, Done done) override;
    void Poll() override;
    bool IsBusy() const { return !m_running.empty(); }

private:
    struct Request;
    void Start(std::shared_ptr<Request> request);
    void Fetch(std::shared_ptr<Request> request);

    const int m_patience, m_silence;  ///< in seconds; and, for a single connection, in milliseconds
    void* m_multi;
    std::vector<std::shared_ptr<Request>> m_running;
};
