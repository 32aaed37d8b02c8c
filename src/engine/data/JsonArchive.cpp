/*
 * Carries records to and from a Json tree through the Archive interface. Both classes keep a
 * cursor, m_at, on the current value, and m_object on the object whose fields are being visited.
 * Enter or Item moves the cursor, then a Value overload reads or writes there. BeginList and
 * EndList must pair up, since m_lists holds the lists that are open.
 */
#include "engine/data/JsonArchive.h"

#include <charconv>
#include <cstdlib>

namespace {
/// The double that is written like the float: 0.1, not 0.10000000149011612.
double Shortest(float v) {
    // to_chars writes no terminator but strtod needs one, hence the spare byte.
    char text[32];
    auto end = std::to_chars(text, text + sizeof text - 1, v).ptr;
    *end = 0;
    return std::strtod(text, nullptr);
}
}  // namespace

// A root of the wrong type is an error for any reader; further in, just a strict one fails and
// others keep the old value.
bool JsonReader::Is(bool fits, const char* wanted) {
    if (!fits && m_at == m_root) Fail(std::string("no ") + wanted);
    if (!fits && m_isStrict) Fail(m_at->Dump() + " is no " + wanted);
    return fits;
}

bool JsonReader::Enter(const char* name) {
    const Json* member = m_object->Find(name);
    if (!member) return false;
    m_at = member;
    m_isItem = false;
    // After a failure nothing is pushed or popped any more, so m_place stays frozen at the value
    // that failed.
    if (NotesPlace()) m_place.push_back(name);
    return true;
}

void JsonReader::Leave() {
    if (NotesPlace()) m_place.pop_back();
}

std::string JsonReader::Place() const {
    std::string place;
    for (const std::string& step : m_place) place += (place.empty() ? "" : ".") + step;
    return place;
}

void JsonReader::Value(bool& v) {
    if (Is(m_at->IsBool(), "boolean")) v = m_at->AsBool();
}

void JsonReader::Value(int32_t& v) {
    int64_t number = v;
    Value(number);
    // A number that does not fit leaves `v` alone: 2147483648 would come back from the cast as a
    // different value.
    if (number == static_cast<int32_t>(number)) v = static_cast<int32_t>(number);
}

void JsonReader::Value(int64_t& v) {
    if (Is(m_at->IsNumber(), "number")) v = m_at->AsInteger(v);
}

void JsonReader::Value(float& v) {
    if (Is(m_at->IsNumber(), "number")) v = static_cast<float>(m_at->AsNumber());
}

void JsonReader::Value(double& v) {
    if (Is(m_at->IsNumber(), "number")) v = m_at->AsNumber();
}

void JsonReader::Value(std::string& v) {
    if (Is(m_at->IsText(), "text")) v = m_at->AsText();
}

void JsonReader::Value(Vec2& v) {
    Vec3 wide = v;
    Value(wide);
    v = wide.Xy();
}

void JsonReader::Value(Vec3& v) {
    auto read = [&](const char* name, float& part) {
        if (const Json* found = m_at->Find(name)) part = static_cast<float>(found->AsNumber(part));
    };
    read("x", v.x);
    read("y", v.y);
    read("z", v.z);
}

void JsonReader::Value(Record& v) {
    if (!Is(m_at->IsObject(), "object")) return;
    // Fields looks up its names in m_object, so the outer object must be put back before its next
    // field is read.
    const Json* object = std::exchange(m_object, m_at);
    v.Fields(*this);
    m_object = object;
}

void JsonReader::Member(int32_t& v, EnumMembers members) {
    if (!m_at->IsText()) return Value(v);
    // An unknown name fails even in a reader that is not strict, and `v` stays unchanged.
    if (auto member = FindMember(members, m_at->AsText()))
        v = *member;
    else
        Fail(m_at->AsText() + " is no " + EnumTypeName(members));
}

bool JsonReader::Null(bool) {
    if (m_at->IsObject()) return false;
    // A field may be null, but whoever walks a list of records relies on each of them.
    if (m_isItem) Fail("a list of records holds something else");
    return true;
}

bool JsonReader::BeginList(size_t& size) {
    if (!Is(m_at->IsArray(), "list")) return false;
    m_lists.push_back(m_at);
    // An empty step that Item overwrites with each index.
    if (NotesPlace()) m_place.emplace_back();
    size = m_at->Items().size();
    return true;
}

void JsonReader::Item(size_t index) {
    if (NotesPlace()) m_place.back() = std::to_string(index);
    m_at = &m_lists.back()->Items()[index];
    m_isItem = true;
}

void JsonReader::EndList() {
    if (NotesPlace()) m_place.pop_back();
    m_lists.pop_back();
}

bool JsonWriter::Enter(const char* name) {
    // Adding a member may move its siblings, but m_at is set anew each time and the enclosing
    // objects do not grow meanwhile.
    m_at = &(*m_object)[name];
    return true;
}

void JsonWriter::Value(float& v) {
    *m_at = Shortest(v);
}

void JsonWriter::Value(Vec2& v) {
    *m_at = Json::Object{{"x", Shortest(v.x)}, {"y", Shortest(v.y)}};
}

void JsonWriter::Value(Vec3& v) {
    *m_at = Json::Object{{"x", Shortest(v.x)}, {"y", Shortest(v.y)}, {"z", Shortest(v.z)}};
}

void JsonWriter::Value(Record& v) {
    *m_at = Json::Object();
    Json* object = std::exchange(m_object, m_at);
    v.Fields(*this);
    m_object = object;
}

bool JsonWriter::Null(bool isNull) {
    if (isNull) *m_at = Json();
    return isNull;
}

// All items are created up front, so the pointers that Item takes stay valid while the list is
// filled.
bool JsonWriter::BeginList(size_t& size) {
    *m_at = Json::Array(size);
    m_lists.push_back(m_at);
    return true;
}

void JsonWriter::Item(size_t index) {
    m_at = const_cast<Json*>(&m_lists.back()->Items()[index]);
}
