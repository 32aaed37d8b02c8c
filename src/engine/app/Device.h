#pragma once
#include <string>

/// Returns the folder in which the system keeps this program's data for the user.
std::string UserFolder();
std::string NewTemporaryFolder();
