#pragma once
#include <filesystem>
#include <string>

#include "engine/app/Device.h"

/// A new, empty folder that goes with this object. A fixed name would collide with other runs and users.
struct ScratchFolder {
    ScratchFolder() = default;
    ScratchFolder(const ScratchFolder&) = delete;
    ~ScratchFolder() { std::filesystem::remove_all(path); }

    const std::string path = NewTemporaryFolder();
};
