/*
 * Prepares the names and pictures of other players for display. Name is Line with a fixed limit,
 * and TamerIconOrFirst calls TamerIcon a second time if the first path is empty.
 */
#include "ui/OtherPlayers.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/data/Unicode.h"
#include "state/account/SaveData_User.h"
#include "tables/TableMgr.h"
#include "tables/creature/TamerTable.h"

namespace {
constexpr size_t kLongestName = 20;
constexpr int32_t kFirstTamer = 1;
}  // namespace

std::string OtherPlayers::Line(std::string_view text, size_t limit) {
    std::string line;
    for (size_t count = 0; count < limit && !text.empty(); ++count)
        Unicode::Append(line, std::max(Unicode::Next(text), U' '));
    return line;
}

std::string OtherPlayers::Name(std::string_view name) {
    return Line(name, kLongestName);
}

bool OtherPlayers::IsMe(const std::string& name) {
    return name == SaveData_User::Instance()->nickName;
}

std::string OtherPlayers::TamerIcon(int32_t tamerId, const char* caller, eICON_TYPE type) {
    if (const TamerRecord* tamer = TableMgr::Instance()->tamerTable->GetRecord(tamerId))
        return tamer->GetTamerIcon(type);
    Log::Error(Format("{0} NULL Tamer record:{1}", caller, tamerId));
    return "";
}

std::string OtherPlayers::TamerIconOrFirst(int32_t tamerId, const char* caller) {
    // An id of 0 or less is raised to 1 and so finds the first tamer directly, without logging a
    // miss for the original id.
    const std::string path = TamerIcon(std::max(tamerId, kFirstTamer), caller);
    return path.empty() ? TamerIcon(kFirstTamer, caller) : path;
}
