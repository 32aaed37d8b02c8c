/*
 * Plays downloads and the queue of pending requests without a network. Download wraps the caller's
 * callback so that the body of a successful answer lands in the file, and Poll offers each pending
 * request to `answer`.
 */
#include "engine/net/FakeHttp.h"

#include <filesystem>
#include <fstream>
#include <utility>

void FakeHttp::Download(const std::string& url, const std::string& file, int64_t longest,
                        std::function<void(float)> progress, Done done) {
    Start({url, "", file, longest}, [file, progress = std::move(progress),
                                     done = std::move(done)](HttpAnswer answer) {
        if (!answer.failed) {
            std::error_code ignored;
            std::filesystem::create_directories(std::filesystem::path(file).parent_path(), ignored);
            // The body is moved out, so `done` gets an answer without the bytes, as with a real
            // download.
            const bool isWritten(std::ofstream(file, std::ios::binary) << std::exchange(answer.body, {}));
            if (!isWritten) answer = {.failed = true, .cannotWrite = true, .error = "cannot write " + file};
            if (progress) progress(1);
        }
        done(std::move(answer));
    });
}

void FakeHttp::Poll() {
    for (Running& running : std::exchange(m_running, {})) {  // a callback may start the next request
        if (std::optional<HttpAnswer> given = answer(running.request)) {
            running.done(std::move(*given));
        } else {
            // Unanswered requests keep their order, but come after those that earlier callbacks
            // have just started.
            m_running.push_back(std::move(running));
        }
    }
}
