/*
 * Loads the game tables from the installation's asset folders: once for everyone through Tables,
 * or afresh with each LoadTables call.
 */
#include "Caller.h"

#include "engine/app/Installation.h"
#include "engine/res/Resources.h"

std::shared_ptr<TableMgr> Caller::LoadTables() {
    Resources::Begin(Installation::AssetFolders());
    auto tables = std::make_shared<TableMgr>();
    tables->Load();
    Resources::End();
    return tables;
}

std::shared_ptr<const TableMgr> Caller::Tables() {
    static const auto tables = LoadTables();
    return tables;
}
