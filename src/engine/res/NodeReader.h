#pragma once
#include <initializer_list>
#include <string>
#include <vector>

#include "engine/core/Math.h"

class Json;

/// Reads the settings of one template node, and reports keys that nobody read.
class NodeReader {
public:
    NodeReader(const Json& node, std::string where) : m_node(node), m_where(std::move(where)) {}

    // Each overload leaves the value unchanged if the key is missing, and logs if the type is wrong.
    NodeReader& operator()(const char* key, bool& value);
    NodeReader& operator()(const char* key, int& value);
    NodeReader& operator()(const char* key, float& value);  ///< a number, or a size of the theme by name
    NodeReader& operator()(const char* key, std::string& value);
    NodeReader& operator()(const char* key, std::vector<int>& values);
    NodeReader& operator()(const char* key, Vec2& value);
    NodeReader& operator()(const char* key, Vec3& value);
    /// Reads "#RRGGBB[AA]", or the name of a theme colour.
    NodeReader& operator()(const char* key, Color& value);
    /// Reads one of a fixed set of words, as its position in the set.
    NodeReader& operator()(const char* key, int& value, std::initializer_list<const char*> words);
    /// Returns the value as it stands, or null.
    const Json* Raw(const char* key);
    /// Returns the handler that the node's "on" names for an event, or an empty string.
    std::string HandlerOf(const char* event);

    const std::string& Where() const { return m_where; }
    void Problem(const std::string& what) const { Report(m_where, what); }
    void ReportUnread() const;
    static void Report(const std::string& where, const std::string& what);

private:
    const Json& m_node;
    std::string m_where;
    std::vector<const Json*> m_read;
};
