#pragma once
#include <gtest/gtest.h>

#include "core/Manager.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/data/NrbfWriter.h"
#include "engine/res/Resources.h"
#include "tables/TableMgr.h"

/// The game's tables, empty but for what a test puts into them: in code, by AddRecord, or as assets.
class TablesFixture : public testing::Test {
protected:
    TablesFixture() : app(AppOptions{.assets = {"/nowhere"}, .utc = [this] { return utc; }}) {
        Resources::SetBundles([this](const std::string& path, std::string_view) {
            auto asset = assets.find(path);
            return asset == assets.end() ? std::nullopt : std::optional(asset->second);
        });
    }
    TableMgr* Tables() { return TableMgr::Instance(); }

    std::map<std::string, std::string> assets;  ///< by lower-case path, like "table/questtable"
    int64_t utc = 0;
    App app;
    Log::Capture log;
};
