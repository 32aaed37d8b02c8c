#pragma once
#include <optional>
#include <vector>

#include "engine/net/Http.h"

/// For tests and runs without a network: remembers what was asked and answers as it is told.
class FakeHttp : public HttpClient {
public:
    struct Request {
        std::string url;
        std::string body;  ///< of a POST
        std::string file;  ///< of a download
    };

    /// Asked in every Poll for each request on its way, until it gives an answer. A plain one is
    /// `{.body = "bytes"}`; "no network" is `{.failed = true}`.
    std::function<std::optional<HttpAnswer>(const Request&)> answer = [](const Request&) {
        return HttpAnswer{.failed = true, .error = "no network"};
    };
    std::vector<Request> requests;  ///< all so far

    void Post(const std::string& url, std::string body, Done done) override {
        Start({url, std::move(body), ""}, std::move(done));
    }
    void Get(const std::string& url, Done done) override { Start({url, "", ""}, std::move(done)); }
    void Download(const std::string& url, const std::string& file, std::function<void(float)> progress,
                  Done done) override;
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
