#pragma once
#include <string>

/// Returns the folder in which the system keeps this program's data for the user.
std::string UserFolder();
std::string NewTemporaryFolder();
/// Makes the folder, and keeps others from claiming it until this process ends. Returns false if another
/// process has claimed it.
bool ClaimFolder(const std::string& folder);
