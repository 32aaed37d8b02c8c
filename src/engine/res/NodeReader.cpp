/*
 * Copies the settings of a template node into typed variables and remembers which values were
 * asked for, so that misspelt keys can be reported. Every operator() goes through Raw, which notes
 * the address of the value it finds; ReportUnread then looks for members whose address was not
 * noted. It must therefore run after everything that reads the node, and the node must neither
 * change nor go away in between. A value of the wrong kind is logged, and reading goes on.
 */
#include "engine/res/NodeReader.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/res/Theme.h"

const Json* NodeReader::Raw(const char* key) {
    const Json* value = m_node.Find(key);
    if (!value) return nullptr;
    m_read.push_back(value);
    return value;
}

std::string NodeReader::HandlerOf(const char* event) {
    const Json* on = Raw("on");
    const Json* name = on ? on->Find(event) : nullptr;
    if (!name) return {};
    // The event is noted as well, since ReportUnread checks the members of "on" one by one.
    m_read.push_back(name);
    return name->AsText();
}

void NodeReader::Report(const std::string& where, const std::string& what) {
    Log::Warning("template " + where + " : " + what);
}

void NodeReader::ReportUnread() const {
    auto isRead = [&](const Json& value) {
        // Compares addresses, not contents: two keys may both hold 0 when only one of them was
        // read.
        return std::find(m_read.begin(), m_read.end(), &value) != m_read.end();
    };
    for (const auto& [key, value] : m_node.Members()) {
        if (!isRead(value))
            Problem("nobody knows the key " + key);
        else if (key == "on")
            for (const auto& [event, handler] : value.Members())
                if (!isRead(handler)) Problem("nobody knows the event " + event);
    }
}

namespace {
/// Runs `take` on a value that is there, and reports one of the wrong kind.
template <class Take>
void Read(NodeReader& reader, const char* key, const char* kind, Take take) {
    const Json* value = reader.Raw(key);
    if (value && !take(*value)) reader.Problem(std::string(key) + " is not " + kind);
}

template <class Vec>
bool ReadNumbers(const Json& value, Vec& out, std::initializer_list<float Vec::*> parts) {
    // Takes from two numbers up to one for each part. For a Vec3, [1, 2] sets x and y and leaves
    // z, while [1] or four numbers change nothing and are reported.
    if (value.Items().size() < 2 || value.Items().size() > parts.size()) return false;
    size_t i = 0;
    for (float Vec::*part : parts)
        if (i < value.Items().size()) out.*part = static_cast<float>(value.Items()[i++].AsNumber());
    return true;
}
}  // namespace

NodeReader& NodeReader::operator()(const char* key, bool& value) {
    ::Read(*this, key, "true or false", [&](const Json& v) {
        value = v.AsBool(value);
        return v.IsBool();
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, int& value) {
    ::Read(*this, key, "a whole number", [&](const Json& v) {
        value = static_cast<int>(v.AsInteger(value));
        return v.IsInteger();
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, float& value) {
    ::Read(*this, key, "a number or a size of the theme", [&](const Json& v) {
        // A text is looked up among the theme's sizes, and a name that isn't found there is
        // reported like a wrong kind.
        if (v.IsText()) return Theme::FindSize(v.AsText(), value);
        value = static_cast<float>(v.AsNumber(value));
        return v.IsNumber();
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, std::string& value) {
    ::Read(*this, key, "a text", [&](const Json& v) {
        value = v.AsText();
        return v.IsText();
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, std::vector<int>& values) {
    const Json* list = Raw(key);
    if (!list) return *this;
    // Cleared only once the key is found, so a missing key keeps the defaults while an empty list
    // empties them.
    values.clear();
    for (const Json& item : list->Items()) values.push_back(static_cast<int>(item.AsNumber()));
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, Vec2& value) {
    ::Read(*this, key, "[x, y]", [&](const Json& v) { return ReadNumbers(v, value, {&Vec2::x, &Vec2::y}); });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, Vec3& value) {
    ::Read(*this, key, "[x, y, z]", [&](const Json& v) {
        return ReadNumbers(v, value, {&Vec3::x, &Vec3::y, &Vec3::z});
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, Color& value) {
    ::Read(*this, key, "a colour", [&](const Json& v) {
        // Tried as a written colour first, then as a name; it is reported only when both fail.
        return Theme::ParseColor(v.AsText(), value) || Theme::FindColor(v.AsText(), value);
    });
    return *this;
}

NodeReader& NodeReader::operator()(const char* key, int& value, std::initializer_list<const char*> words) {
    ::Read(*this, key, "one of its words", [&](const Json& v) {
        auto found = std::find(words.begin(), words.end(), v.AsText());
        // With the words {"left", "right"}, "right" gives 1; any other text leaves the value as it
        // was.
        if (found == words.end()) return false;
        value = static_cast<int>(found - words.begin());
        return true;
    });
    return *this;
}
