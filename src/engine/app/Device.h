#pragma once
#include <string>

/// Returns the folder in which the system keeps this program's data for the user.
std::string UserFolder();
std::string NewTemporaryFolder();
/// Makes the folder if it is missing. Returns why no files can be kept there, or "".
std::string PrepareFolder(const std::string& folder);
/// Keeps others from claiming the folder until this process ends. Returns false if another process has
/// claimed it.
bool ClaimFolder(const std::string& folder);
