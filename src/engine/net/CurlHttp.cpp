/*
 * Runs HTTP transfers on libcurl's multi interface and advances them in Poll. Post, Get and
 * Download build a Request, which owns the easy handle and the memory that curl points into, and
 * Start hands it to curl and to m_running. Received bytes then pass through Request::Write into
 * the answer or a part file. Poll collects the ended transfers, lets Finish settle their answers
 * and runs the callbacks last. Options are set before Start, because the caller's pointer is moved
 * away there.
 */
#include "engine/net/CurlHttp.h"

#include <curl/curl.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <utility>

#include "engine/net/Silence.h"

namespace fs = std::filesystem;

namespace {
int PrepareSocket(const int* silence, curl_socket_t socket, curlsocktype) {
    LimitSilence(socket, *silence);
    return CURL_SOCKOPT_OK;
}
}  // namespace

struct CurlHttp::Request {
    std::string body;
    Done done;
    HttpAnswer answer;

    int64_t size = 0, longest = kLongestAnswer;

    std::string file;  // of a download; its bytes gather beside it until all are there
    std::FILE* part = nullptr;
    std::function<void(float)> progress;
    // No share is negative, so the first call of TellProgress reports even a 0.
    float told = -1;

    CURL* curl = curl_easy_init();
    curl_slist* headers = nullptr;
    char error[CURL_ERROR_SIZE] = "";

    // Curl keeps the addresses of this object and of its error buffer, so a Request must stay
    // where it was made; it is passed on by shared_ptr.
    Request(const std::string& url, Done whenDone) : done(std::move(whenDone)) {
        curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
        curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
        // The user's proxy would look for such a server on its own machine.
        if (url.starts_with("http://127.0.0.1:")) curl_easy_setopt(curl, CURLOPT_PROXY, "");
        curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
        curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);  // quitting must not wait for a name lookup
        curl_easy_setopt(curl, CURLOPT_ERRORBUFFER, error);
        curl_easy_setopt(curl, CURLOPT_PRIVATE, this);
        curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
        curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, Write);
    }
    // The header list is freed after the handle that refers to it. A part file that is still open
    // here belongs to a download that failed or was dropped, so it is deleted.
    ~Request() {
        curl_easy_cleanup(curl);
        curl_slist_free_all(headers);
        if (part) {
            std::fclose(part);
            std::remove(PartName().c_str());
        }
    }

    std::string PartName() const { return file + ".part"; }

    // Returning fewer bytes than were offered makes curl abort the transfer. With `longest` 10 and
    // two chunks of 6 bytes, the second brings `size` to 12 and is refused, so the body stays at 6
    // bytes.
    static size_t Write(char* bytes, size_t, size_t count, Request* self) {
        self->size += static_cast<int64_t>(count);
        if (self->size > self->longest) {
            self->answer.error = "the answer is too long";
            return 0;
        }
        if (self->file.empty())
            self->answer.body.append(bytes, count);
        else if (!self->part || std::fwrite(bytes, 1, count, self->part) != count)
            return self->CannotWrite(), 0;
        return count;
    }
    void CannotWrite() {
        answer.cannotWrite = true;
        answer.error = "cannot write " + file;
    }

    /// Only a file that is whole and safely on the disk gets its name.
    bool KeepFile() {
        // An answer without a body may end without passing through Write, so a part file that
        // could not be opened must be noticed here too.
        if (!part) return false;
        // Flushing hands the buffered bytes to the system and fsync sends them to the device. Both
        // come before the rename, or a crash could leave the final name on an incomplete file.
        bool written = std::fflush(part) == 0 && fsync(fileno(part)) == 0;
        // `&=` closes the file even when flushing failed. `part` is then cleared so that the
        // destructor does not close it again.
        written &= std::fclose(part) == 0;
        part = nullptr;
        if (written && std::rename(PartName().c_str(), file.c_str()) == 0) return true;
        std::remove(PartName().c_str());
        return false;
    }

    // An error set by Write is kept, since curl knows only that the callback refused the bytes. A
    // status such as 404 fails as "status 404" even though the transfer itself succeeded, and the
    // part file is then left to the destructor.
    void Finish(CURLcode result) {
        long status = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        answer.status = static_cast<int>(status);
        if (result != CURLE_OK) {
            if (answer.error.empty()) answer.error = *error ? error : curl_easy_strerror(result);
        } else if (status >= 300) {
            answer.error = "status " + std::to_string(status);
        } else if (!file.empty() && !KeepFile()) {
            CannotWrite();
        }
        answer.failed = !answer.error.empty();
    }

    void TellProgress() {
        curl_off_t size = 0, all = 0;
        curl_easy_getinfo(curl, CURLINFO_SIZE_DOWNLOAD_T, &size);
        curl_easy_getinfo(curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &all);
        // The length is -1 when the server does not tell it, which gives 0. With 3 of 12 MB
        // received the share is 0.25, and it is passed on only when it differs from the last one.
        float now = all > 0 ? static_cast<float>(static_cast<double>(size) / static_cast<double>(all)) : 0;
        if (progress && now != std::exchange(told, now)) progress(now);
    }
};

// A patience of 60 seconds gives 60 * 1000 / 2 = 30000 milliseconds for one connection.
CurlHttp::CurlHttp(int patience) : m_patience(patience), m_silence(patience * 1000 / 2) {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    m_multi = curl_multi_init();
}

CurlHttp::~CurlHttp() {
    // Each handle must leave the multi handle before its Request cleans it up, and the multi
    // handle goes before curl's global state.
    for (auto& request : m_running) curl_multi_remove_handle(m_multi, request->curl);
    m_running.clear();
    curl_multi_cleanup(m_multi);
    curl_global_cleanup();
}

/// A server may take its time, but one that has vanished is not waited for. Each connection has half of the
/// patience, since a new one is tried after one that was kept from an earlier request.
void CurlHttp::Start(std::shared_ptr<Request> request) {
    curl_easy_setopt(request->curl, CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(m_silence));
    // Curl stores the address and reads it when it opens a socket, so this must point to the
    // member and not to a local copy.
    curl_easy_setopt(request->curl, CURLOPT_SOCKOPTDATA, &m_silence);
    curl_easy_setopt(request->curl, CURLOPT_SOCKOPTFUNCTION, PrepareSocket);
    curl_multi_add_handle(m_multi, request->curl);
    m_running.push_back(std::move(request));
}

/// Only what is fetched also fails when nothing comes: the answer to a POST may take its time.
void CurlHttp::Fetch(std::shared_ptr<Request> request) {
    curl_easy_setopt(request->curl, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(request->curl, CURLOPT_MAXREDIRS, 10L);
    curl_easy_setopt(request->curl, CURLOPT_ACCEPT_ENCODING, "");  // some servers compress unasked
    curl_easy_setopt(request->curl, CURLOPT_LOW_SPEED_LIMIT, 1L);
    curl_easy_setopt(request->curl, CURLOPT_LOW_SPEED_TIME, static_cast<long>(m_patience));
    Start(std::move(request));
}

void CurlHttp::Post(const std::string& url, std::string body, Done done) {
    auto request = std::make_shared<Request>(url, std::move(done));
    request->body = std::move(body);
    // The explicit size lets the body contain zero bytes. Curl does not copy what POSTFIELDS
    // points to, so the body has to be in the request before its address is taken.
    curl_easy_setopt(request->curl, CURLOPT_POSTFIELDSIZE_LARGE,
                     static_cast<curl_off_t>(request->body.size()));
    curl_easy_setopt(request->curl, CURLOPT_POSTFIELDS, request->body.c_str());
    for (const char* name : {"Accept:", "Content-Type:", "Expect:"})  // an empty one is left out
        request->headers = curl_slist_append(request->headers, name);
    curl_easy_setopt(request->curl, CURLOPT_HTTPHEADER, request->headers);
    Start(std::move(request));
}

void CurlHttp::Get(const std::string& url, Done done) {
    Fetch(std::make_shared<Request>(url, std::move(done)));
}

void CurlHttp::Download(const std::string& url, const std::string& file, int64_t longest,
                        std::function<void(float)> progress, Done done) {
    auto request = std::make_shared<Request>(url, std::move(done));
    request->longest = longest;
    request->file = file;
    request->progress = std::move(progress);
    std::error_code ignored;
    fs::create_directories(fs::path(file).parent_path(), ignored);
    // A failure to open is not reported here: Write or KeepFile finds `part` null, and the caller
    // hears of it through `done` in a later Poll.
    request->part = std::fopen(request->PartName().c_str(), "wb");
    Fetch(std::move(request));
}

void CurlHttp::Poll() {
    int left = 0;
    curl_multi_perform(m_multi, &left);
    // This copy still holds the requests that end below, so they report their last progress before
    // `done`. Callbacks may also add to m_running without disturbing the loops.
    std::vector<std::shared_ptr<Request>> finished, running = m_running;
    while (CURLMsg* message = curl_multi_info_read(m_multi, &left)) {
        // The message is invalid once its handle is removed, so both values are read first.
        CURL* curl = message->easy_handle;
        CURLcode result = message->data.result;
        auto request =
            std::find_if(m_running.begin(), m_running.end(), [curl](auto& r) { return r->curl == curl; });
        curl_multi_remove_handle(m_multi, curl);
        (*request)->Finish(result);
        finished.push_back(*request);
        m_running.erase(request);
    }
    // Only now may the game act: what it is told may start the next request.
    for (auto& request : running) request->TellProgress();
    for (auto& request : finished) request->done(std::move(request->answer));
}
