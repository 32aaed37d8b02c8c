#include "Caller.h"

#include "engine/app/Installation.h"
#include "engine/res/Resources.h"

std::shared_ptr<const TableMgr> Caller::Tables() {
    static const auto tables = [] {
        Resources::Begin(Installation::AssetFolders());
        auto loaded = std::make_shared<TableMgr>();
        loaded->Load();
        Resources::End();
        return loaded;
    }();
    return tables;
}
