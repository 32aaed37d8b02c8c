#pragma once
#include <optional>

#include "standin/Account.h"

namespace standin {

/// Keeps the accounts by platform user: one JSON file each, or in memory if it has no folder. One is open at
/// a time, and its file is locked against other runs.
class AccountStore {
public:
    explicit AccountStore(std::string folder) : m_folder(std::move(folder)) {}
    ~AccountStore() { Unlock(); }
    AccountStore(const AccountStore&) = delete;

    /// Returns the user's account, or a new one. Returns nothing, and logs the file's name, if the file is
    /// unreadable or another run holds it.
    std::optional<Account> Open(const std::string& user);
    /// Replaces the open account in one step.
    bool Save(const Account& account);
    /// Renames the open account's file, so that the user begins anew.
    bool SetAside();

    std::string FileOf(const std::string& user) const;

private:
    bool Lock(const std::string& file);
    void Unlock();

    const std::string m_folder;
    std::string m_user;
    int m_lock = -1;
    std::map<std::string, Account> m_inMemory;
};

}  // namespace standin
