/*
 * Reads and writes whole files through POSIX calls. Write puts the bytes into a temporary file
 * beside the target, forces them to disk and then renames it over the target, so readers see the
 * old or the new content. Temporaries left by dead processes are removed at the start of the next
 * Write to the same path.
 */
#include "engine/data/Files.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <charconv>
#include <csignal>
#include <filesystem>
#include <system_error>
#include <utility>

namespace {
class Handle {
public:
    Handle(const std::string& path, int flags) : m_file(open(path.c_str(), flags | O_CLOEXEC, 0600)) {}
    ~Handle() { Close(); }
    Handle(const Handle&) = delete;

    explicit operator bool() const { return m_file >= 0; }
    int Get() const { return m_file; }
    // Gives the descriptor up before closing, so the destructor can't close it twice. The result
    // matters because close can report a late write error.
    bool Close() {
        if (m_file < 0) return true;
        return close(std::exchange(m_file, -1)) == 0;
    }

private:
    int m_file;
};

bool WriteAll(Handle& file, std::string_view bytes) {
    while (!bytes.empty()) {
        ssize_t written = write(file.Get(), bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) bytes.remove_prefix(static_cast<size_t>(written));
    }
    // The data must be on disk before the caller renames the file, or a crash could leave the new
    // name on incomplete content.
    return fsync(file.Get()) == 0 && file.Close();
}

/// Removes the temporary files, PATH.PID.new, of processes that were killed while they wrote this file.
void RemoveLeftovers(const std::filesystem::path& path) {
    const std::string start = path.filename().string() + ".";
    std::error_code error, ignored;
    std::filesystem::directory_iterator it(path.has_parent_path() ? path.parent_path() : ".", error), end;
    for (; !error && it != end; it.increment(error)) {
        const std::string name = it->path().filename().string();
        if (!name.starts_with(start)) continue;
        pid_t writer = 0;
        const char* rest = std::from_chars(name.data() + start.size(), name.data() + name.size(), writer).ptr;
        // Signal 0 only asks whether the process exists. IDs of 0 or below would address process
        // groups, hence writer > 0.
        if (writer > 0 && std::string_view(rest) == ".new" && kill(writer, 0) != 0 && errno == ESRCH)
            std::filesystem::remove(it->path(), ignored);
    }
}

void Explain(std::string* error) {
    if (error) *error = std::generic_category().message(errno);
}
}  // namespace

bool Files::Exists(const std::string& path) {
    std::error_code error;
    return std::filesystem::is_regular_file(path, error);
}

std::optional<std::string> Files::Read(const std::string& path, std::string* error) {
    Handle file(path, O_RDONLY);
    struct stat about {};
    if (file && fstat(file.Get(), &about) == 0) {
        std::string bytes(static_cast<size_t>(about.st_size), 0);
        size_t size = 0;
        // Starts nonzero so that the loop is entered; a read of 0 bytes means that the file shrank
        // meanwhile, and what was read is returned.
        ssize_t part = 1;
        while (size < bytes.size() && part != 0) {
            part = read(file.Get(), bytes.data() + size, bytes.size() - size);
            if (part < 0 && errno != EINTR) break;
            if (part > 0) size += static_cast<size_t>(part);
        }
        bytes.resize(size);
        if (part >= 0) return bytes;
    }
    Explain(error);
    return std::nullopt;
}

bool Files::Write(const std::string& path, std::string_view bytes, std::string* error) {
    RemoveLeftovers(path);
    std::string fresh = path + "." + std::to_string(getpid()) + ".new";
    Handle file(fresh, O_WRONLY | O_CREAT | O_TRUNC);
    if (file && WriteAll(file, bytes) && rename(fresh.c_str(), path.c_str()) == 0) return true;
    // Must come before unlink, which could overwrite errno.
    Explain(error);
    unlink(fresh.c_str());
    return false;
}
