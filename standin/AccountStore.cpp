/*
 * Loads and saves one account per user, as a JSON file or, with an empty folder name, in a map.
 * Open remembers the user, and Save and SetAside act on that one, so Open comes first. With a
 * folder, the lock it takes lasts until the next Open or the destructor.
 */
#include "standin/AccountStore.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>

#include "engine/core/Log.h"
#include "engine/data/Cipher.h"
#include "engine/data/Files.h"
#include "engine/data/JsonArchive.h"

namespace standin {
namespace {
/// A user id comes from outside, so the file's name and the user number are made from its hash.
uint32_t HashOf(const std::string& user) {
    uint32_t hash = 0;
    // Packs four bytes, the first one highest: 12 34 56 78 in hex becomes 0x12345678. Without the
    // cast, a negative char would overwrite the higher bits with ones.
    for (char byte : Cipher::Sha256(user).substr(0, 4)) hash = hash << 8 | static_cast<uint8_t>(byte);
    return hash;
}

std::optional<Account> Read(const std::string& file) {
    const std::optional<std::string> text = Files::Read(file);
    const std::optional<Json> json = text ? Json::Parse(*text) : std::nullopt;
    Account account;
    if (json && JsonReader(*json, true).Root(account) && account.usn != 0) return account;
    Log::Error("The stand-in can't read this account, and leaves it as it is: " + file);
    return std::nullopt;
}
}  // namespace

std::string AccountStore::FileOf(const std::string& user) const {
    char name[32];
    std::snprintf(name, sizeof name, "/account-%08x.json", HashOf(user));
    return m_folder + name;
}

std::optional<Account> AccountStore::Open(const std::string& user) {
    m_user = user;
    if (m_folder.empty()) {
        if (m_inMemory.contains(user)) return m_inMemory[user];
    } else {
        const std::string file = FileOf(user);
        if (!Lock(file)) return std::nullopt;
        // An unreadable file gives nothing rather than a new account, which the next Save would
        // write over it.
        if (Files::Exists(file)) return Read(file);
    }
    Account account;
    // The sum is made in 64 bits, as a large hash plus 1'000'000 would wrap in 32.
    account.usn = 1'000'000 + int64_t{HashOf(user)};
    return account;
}

bool AccountStore::Save(const Account& account) {
    if (m_folder.empty()) {
        m_inMemory[m_user] = account;
        return true;
    }
    std::string error;
    if (Files::Write(FileOf(m_user), ToJson(account), &error)) return true;
    Log::Error("The stand-in can't save " + FileOf(m_user) + ": " + error);
    return false;
}

bool AccountStore::SetAside() {
    m_inMemory.erase(m_user);
    const std::string file = FileOf(m_user);
    if (m_folder.empty() || !Files::Exists(file)) return true;
    // Takes the first free number, so files set aside earlier survive: if .deleted-1 exists, this
    // one becomes .deleted-2.
    int number = 1;
    while (Files::Exists(file + ".deleted-" + std::to_string(number))) ++number;
    return std::rename(file.c_str(), (file + ".deleted-" + std::to_string(number)).c_str()) == 0;
}

bool AccountStore::Lock(const std::string& file) {
    Unlock();
    std::error_code ignored;
    std::filesystem::create_directories(m_folder, ignored);
    // The account's own file is replaced at each save, so the lock is a file beside it.
    m_lock = open((file + ".lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0600);
    // LOCK_NB makes flock fail at once instead of waiting for the other run.
    if (m_lock >= 0 && flock(m_lock, LOCK_EX | LOCK_NB) == 0) return true;
    Log::Error("The stand-in can't lock this account; another run may be playing it: " + file);
    Unlock();
    return false;
}

void AccountStore::Unlock() {
    // Closing the descriptor gives up the lock, and the -1 makes a second call harmless.
    if (m_lock >= 0) close(std::exchange(m_lock, -1));
}

}  // namespace standin
