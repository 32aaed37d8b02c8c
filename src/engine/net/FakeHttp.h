#pragma once
#include <optional>
#include <vector>

#include "engine/net/Http.h"

/// Records requests and answers them as the test says. Tests and runs without a network use it.
class FakeHttp : public HttpClient {
public:
    struct Request {
        std::string url;
        std::string body;     ///< the body of a POST
        std::string file;     ///< the file that a download writes
        int64_t longest = 0;  ///< how long that file may become
    };

    /// Each Poll calls this for every pending request until it returns an answer, such as `{.body = "bytes"}`
    /// or, for no network, `{.failed = true}`.
    std::function<std::optional<HttpAnswer>(const Request&)> answer = [](const Request&) {
        return HttpAnswer{.failed = true, .error = "no network"};
    };
    std::vector<Request> requests;  ///< all requests so far

    void Post(const std::string& url, std::string body, Done done) override {
        Start({url, std::move(body)}, std::move(done));
    }
    void Get(const std::string& url, Done done) override { Start({url}, std::move(done)); }
    void Download(const std::string& url, const std::string& file, int64_t longest,
                  std::function<void(float)> progress, Done done) override;
    void Poll() override;

private:
    struct Running {
        Request request;
        Done done;
    };
    void Start(Request request, Done done) {
        requests.push_back(request);
        m_running.push_back({std::move(request), std::move(done)});
    }
    std::vector<Running> m_running;
};
