#pragma once
#include <string>

/// Where the system keeps what this program saves for its user.
std::string UserFolder();
std::string NewTemporaryFolder();
