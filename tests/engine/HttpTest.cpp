/*
 * Runs the curl client against a server on a thread of the same process. Loopback hands each
 * connection to Answer, which chooses its behaviour by the path in the request. Finish starts a
 * request and polls the client until the answer comes. Download goes through Finish and writes
 * into a scratch folder, where Kept reads the file back.
 */
#include <gtest/gtest.h>
#include <linux/filter.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "../ScratchFolder.h"
#include "Loopback.h"
#include "engine/net/CurlHttp.h"

namespace {
/// From now on the caller hears nothing more, not even from this end's operating system. Some systems let
/// only root do that; there the server just hangs up.
void Vanish(int socket) {
    // A filter returns how many bytes of a packet to keep. With 0 each one is dropped before TCP
    // sees it, so the caller gets neither an acknowledgement nor a reset.
    sock_filter dropAll = BPF_STMT(BPF_RET, 0);
    const sock_fprog filter{1, &dropAll};
    if (setsockopt(socket, SOL_SOCKET, SO_ATTACH_FILTER, &filter, sizeof filter) == 0)
        dup(socket);  // it stays open when Loopback closes it
}

/// "a bundle", as gzip writes it.
const std::string kPacked(
    "\x1f\x8b\x08\x00\x00\x00\x00\x00\x02\x03\x4b\x54\x48\x2a"
    "\xcd\x4b\xc9\x49\x05\x00\x8e\xd5\x67\xa2\x08\x00\x00\x00",
    28);

/// Answers by path: "/echo" with the request's own head and body, "/short" with less than it promises.
void Answer(int socket) {
    std::string head = Loopback::Read(socket, "\r\n\r\n"), status = "200 OK", body = "a bundle";
    size_t size = 0;
    const auto asksFor = [&head](const char* path) { return head.find(path) != head.npos; };
    // The length header is not looked at: reading stops at the word "end", so a body posted to
    // this server has to finish with it.
    if (head.starts_with("POST")) body = head + Loopback::Read(socket, "end");
    if (asksFor("/vanishing")) return Vanish(socket);
    if (asksFor("/slow")) std::this_thread::sleep_for(std::chrono::seconds(3));
    // Promises 1000 bytes, while the body has at most the eight of "a bundle".
    if (asksFor("/short") || asksFor("/stalling")) size = 1000;
    if (asksFor("/stalling")) body.clear();
    if (asksFor("/long")) body.resize(HttpClient::kLongestAnswer + 1);
    if (asksFor("/missing")) status = "404 Not Found";
    // The status is followed by a line break in the head, so a further header can ride along in
    // it.
    if (asksFor("/moved")) status = "302 Found\r\nLocation: /bundle";
    if (asksFor("/circle")) status = "302 Found\r\nLocation: /circle";
    if (asksFor("/packed")) {
        status += "\r\nContent-Encoding: gzip";
        body = kPacked;
    }
    Loopback::Write(socket, "HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: " +
                                std::to_string(std::max(size, body.size())) + "\r\n\r\n" + body);
    // The copy keeps the connection open after Loopback closes its own, so the caller waits for
    // the promised bytes instead of seeing the end.
    if (asksFor("/stalling")) dup(socket);
}

class HttpTest : public testing::Test {
protected:
    // Must stand before the url, which needs the port that the system chose.
    Loopback server{Answer};
    // Optional, so that a test can put a client with other settings in its place.
    std::optional<CurlHttp> http{std::in_place};
    std::string url = "http://127.0.0.1:" + std::to_string(server.port);

    const ScratchFolder scratch;
    const std::string file = scratch.path + "/bundles/bundle";
    float progress = 0;

    HttpAnswer Finish(const std::function<void(HttpClient::Done)>& start) {
        std::optional<HttpAnswer> answer;
        start([&](HttpAnswer a) { answer = std::move(a); });
        // The callback is waited for by polling, 5000 times with a pause of a millisecond, which
        // makes at least five seconds.
        for (int i = 0; !answer && i < 5000; ++i) {
            http->Poll();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return answer.value_or(HttpAnswer{.error = "no answer within five seconds"});
    }
    HttpAnswer Download(const std::string& path) {
        return Finish([&](auto done) {
            // 8 is the length of "a bundle", the plain size that the download is expected to have.
            http->Download(
                url + path, file, 8, [this](float p) { progress = p; }, done);
        });
    }
    std::string Kept() const {
        std::stringstream text;
        text << std::ifstream(file).rdbuf();
        return text.str();
    }
};
}  // namespace

TEST_F(HttpTest, APostSendsItsBytesAndNothingOfItsOwn) {
    // The length is given because the text starts with a zero byte, which would otherwise end it.
    std::string bytes("\0\xff\r\n end", 8);
    HttpAnswer answer = Finish([&](auto done) { http->Post(url + "/echo", bytes, done); });
    EXPECT_FALSE(answer.failed) << answer.error;
    // The server echoes the whole head, so a header that the client added by itself would show up
    // here.
    EXPECT_EQ(answer.body, "POST /echo HTTP/1.1\r\nHost: 127.0.0.1:" + std::to_string(server.port) +
                               "\r\nContent-Length: 8\r\n\r\n" + bytes);
}

TEST_F(HttpTest, AServerOnThisMachineIsNotAskedThroughTheUsersProxy) {
    // Nothing is expected to listen on port 1, so a request sent through this proxy would fail.
    // The exception list names another host, so it cannot be what spares this address.
    setenv("http_proxy", "http://127.0.0.1:1", true);
    setenv("no_proxy", "example.org", true);
    const HttpAnswer answer = Finish([&](auto done) { http->Get(url + "/bundle", done); });
    // The environment belongs to the process, and later tests would inherit the proxy.
    unsetenv("http_proxy");
    unsetenv("no_proxy");
    EXPECT_EQ(answer.body, "a bundle") << answer.error;
}

TEST_F(HttpTest, FailuresAreToldWithTheirStatus) {
    // A post is not sent on to the new place: the 302 itself is the failure. A get follows it.
    for (auto [path, status] : {std::pair{"/missing", 404}, {"/moved", 302}}) {
        HttpAnswer answer = Finish([&](auto done) { http->Post(url + path, "end", done); });
        EXPECT_TRUE(answer.failed) << path;
        EXPECT_EQ(answer.status, status);
    }
    // A refused connection, a scheme other than HTTP and an empty address have no HTTP status,
    // hence the 0.
    for (std::string bad : {"http://127.0.0.1:1/", "file:///etc/hostname", ""}) {
        HttpAnswer answer = Finish([&](auto done) { http->Get(bad, done); });
        EXPECT_TRUE(answer.failed) << bad;
        EXPECT_EQ(answer.status, 0);
        EXPECT_EQ(answer.body, "");
    }
}

TEST_F(HttpTest, WhatIsFetchedIsLookedForWhereItHasMoved) {
    EXPECT_EQ(Finish([&](auto done) { http->Get(url + "/moved", done); }).body, "a bundle");
    EXPECT_TRUE(Finish([&](auto done) { http->Get(url + "/circle", done); }).failed);
}

TEST_F(HttpTest, WhatIsFetchedMayComeCompressed) {
    EXPECT_EQ(Finish([&](auto done) { http->Get(url + "/packed", done); }).body, "a bundle");
    // The packed body has 28 bytes, more than the 8 allowed, and still passes.
    EXPECT_FALSE(Download("/packed").failed) << "the limit is that of the plain bytes";
    EXPECT_EQ(Kept(), "a bundle");
    EXPECT_EQ(progress, 1);
}

TEST_F(HttpTest, AServerThatVanishesOrStallsIsGivenUpButASlowOneIsNot) {
    http.emplace(2);
    // This answer takes three seconds, longer than the 2 given to the client but within the wait
    // of Finish. Silence alone must not end a post while the other end still acknowledges.
    EXPECT_FALSE(Finish([&](auto done) { http->Post(url + "/slow", "end", done); }).failed);
    EXPECT_TRUE(Finish([&](auto done) { http->Post(url + "/vanishing", "end", done); }).failed);
    EXPECT_TRUE(Finish([&](auto done) { http->Get(url + "/stalling", done); }).failed);
}

TEST_F(HttpTest, WhatIsTooLongIsCutOff) {
    // The body is one byte longer than the limit.
    const HttpAnswer answer = Finish([&](auto done) { http->Get(url + "/long", done); });
    EXPECT_TRUE(answer.failed);
    EXPECT_LE(answer.body.size(), HttpClient::kLongestAnswer);
    EXPECT_TRUE(Download("/long").failed);
    EXPECT_FALSE(std::filesystem::exists(file));
}

TEST_F(HttpTest, ADownloadStandsCompleteOrNotAtAll) {
    // Comes first, while there is no older file that could hide a partial one.
    EXPECT_TRUE(Download("/short").failed);
    EXPECT_FALSE(std::filesystem::exists(file));
    EXPECT_FALSE(Download("/bundle").failed);
    EXPECT_EQ(Kept(), "a bundle");
    EXPECT_EQ(progress, 1);
    for (std::string path : {"/short", "/missing"}) {
        EXPECT_TRUE(Download(path).failed);
        EXPECT_EQ(Kept(), "a bundle") << "the old one stays after " << path;
    }
    // A folder takes the name of the half-finished file, so that file cannot be opened for
    // writing.
    std::filesystem::create_directories(file + ".part");
    EXPECT_TRUE(Download("/bundle").cannotWrite);
    std::filesystem::remove(file + ".part");
    auto folder = std::filesystem::directory_iterator(std::filesystem::path(file).parent_path());
    EXPECT_EQ(std::distance(begin(folder), end(folder)), 1) << "no half file is left";
}

TEST_F(HttpTest, AnAnswerMayStartTheNextRequest) {
    std::string second;
    // The second request starts inside the callback of the first, while the client is still in
    // Poll. The callback holds its own copy of done, because the function that received it has
    // returned by then.
    HttpAnswer first =
        Finish([&](auto done) { http->Get(url, [&, done](HttpAnswer) { http->Get(url, done); }); });
    EXPECT_EQ(first.body, "a bundle");
}
