/*
 * Walks two JSON trees side by side and returns the dotted path of the first member that the
 * second lacks, such as "items.3.gold".
 */
#include "tables/base/JsonTableBody.h"

std::string FindUnread(const Json& source, const Json& written) {
    for (const auto& [key, member] : source.Members()) {
        const Json* same = written.Find(key);
        std::string below = same ? FindUnread(member, *same) : "";
        if (!same || !below.empty()) return below.empty() ? key : key + "." + below;
    }
    // Lists are compared by position, up to the end of the shorter one.
    for (size_t i = 0; i < std::min(source.Items().size(), written.Items().size()); ++i) {
        std::string below = FindUnread(source.Items()[i], written.Items()[i]);
        if (!below.empty()) return std::to_string(i) + "." + below;
    }
    return "";
}
