/*
 * Fills records from a decoded MS-NRBF stream through the Archive interface. The constructor has
 * NrbfStream decode all bytes into tables of objects, slots and types; reading then moves m_at
 * from slot to slot by member name or list index. Missing members and most mismatches leave the
 * target as it was, while a wrong root fails. As references can repeat or form a cycle, records,
 * lists and texts are charged to m_budget and nesting is limited.
 */
#include "engine/data/NrbfReader.h"

#include <utility>

#include "engine/core/Component.h"
#include "engine/data/NrbfStream.h"

namespace {
constexpr int kMaxDepth = 32;
constexpr size_t kLongestName = 80;
}  // namespace

// Allows four values per byte plus 1000, so a stream of 100 bytes may yield 1400. If decoding
// fails, m_at stays null and the Value overloads change nothing.
NrbfReader::NrbfReader(std::string_view bytes)
    : m_stream(std::make_unique<NrbfStream>()), m_budget(bytes.size() * 4 + 1000) {
    if (const char* reason = m_stream->Read(bytes))
        Fail(reason);
    else
        m_at = m_stream->root;
}

// Defined here because unique_ptr needs the complete NrbfStream to delete it, and the header just
// declares that type.
NrbfReader::~NrbfReader() = default;

const NrbfObject* NrbfReader::AsObject(const NrbfSlot* slot) const {
    return slot && slot->kind == NrbfSlot::object ? &m_stream->objects[slot->number] : nullptr;
}

const NrbfSlot* NrbfReader::Find(const NrbfObject& object, std::string_view name) const {
    if (object.type == NrbfObject::kArray) return nullptr;
    const auto& members = m_stream->types[object.type];
    for (size_t i = 0; i < members.size(); ++i) {
        if (members[i].name != name) continue;
        // An object's slots lie in a row in the order of its type's members: with `first` at 10,
        // member 2 is slot 12.
        return m_stream->Resolve(&m_stream->slots[object.first + i]);
    }
    return nullptr;
}

bool NrbfReader::Enter(const char* name) {
    m_at = Find(*m_object, name);
    return m_at;
}

void NrbfReader::Mismatch(const char* wanted) {
    // The depth is compared too, so that a mismatch inside a record stays silent even if its slot
    // is the root.
    if (m_at == m_stream->root && m_depth == 0) Fail(std::string("no ") + wanted);
}

bool NrbfReader::Spend(size_t amount) {
    if (amount > m_budget) Fail("more values than the stream could hold");
    // Takes no more than is left, as the unsigned budget would otherwise wrap round to a huge one.
    m_budget -= std::min(amount, m_budget);
    return !Failed();
}

/// An enumeration may stand as a number or as a class around one.
const NrbfSlot* NrbfReader::Number() {
    if (!m_at) return nullptr;
    const NrbfSlot* slot = m_at;
    if (const NrbfObject* object = AsObject(slot)) slot = Find(*object, "value__");
    if (slot && (slot->kind == NrbfSlot::integer || slot->kind == NrbfSlot::real)) return slot;
    Mismatch("number");
    return nullptr;
}

void NrbfReader::Value(bool& v) {
    if (const NrbfSlot* slot = Number(); slot && slot->kind == NrbfSlot::integer) v = slot->number != 0;
}

void NrbfReader::Value(int32_t& v) {
    int64_t number = v;
    Value(number);
    if (number == static_cast<int32_t>(number)) v = static_cast<int32_t>(number);
}

void NrbfReader::Value(int64_t& v) {
    if (const NrbfSlot* slot = Number(); slot && slot->kind == NrbfSlot::integer) v = slot->number;
}

void NrbfReader::Value(float& v) {
    double number = v;
    Value(number);
    v = static_cast<float>(number);
}

void NrbfReader::Value(double& v) {
    if (const NrbfSlot* slot = Number())
        v = slot->kind == NrbfSlot::real ? slot->fraction : static_cast<double>(slot->number);
}

void NrbfReader::Value(std::string& v) {
    if (!m_at) return;
    if (m_at->kind != NrbfSlot::text) return Mismatch("text");
    // Text costs one unit per eight bytes, so repeating a reference to a long text uses up the
    // budget as well.
    if (Spend(m_at->size / 8)) v.assign(m_at->start, m_at->size);
}

void NrbfReader::Value(Vec2& v) {
    Vec3 wide = v;
    Value(wide);
    v = wide.Xy();
}

void NrbfReader::Value(Vec3& v) {
    // A local record lets the parts pass through the Record overload, with its checks for depth
    // and budget. Parts that are missing keep the values copied in beforehand.
    struct Parts : Record {
        Vec3 v;
        void Fields(Archive& a) override { a("x", v.x)("y", v.y)("z", v.z); }
    } parts;
    parts.v = v;
    Value(parts);
    v = parts.v;
}

/// Members are found by name, so another table's asset would load as blank records if nobody compared the
/// classes.
bool NrbfReader::IsClassOf(uint32_t type, const Record& record) {
    // Names are compared just when the type differs from the last one. After a mismatch the same
    // type would pass here, but Spend then returns false because the reader has failed.
    if (std::exchange(m_checkedType, type) == type) return true;
    // Drops namespaces and outer classes: "Game.Shop+Entry" becomes "Entry". If no separator is
    // found, npos + 1 wraps to 0 and the whole name is kept.
    auto plain = [](std::string_view name) { return std::string(name.substr(name.find_last_of(".+:") + 1)); };
    const std::string found = plain(m_stream->typeNames[type]), wanted = plain(TypeName(typeid(record)));
    if (found != wanted) Fail("a list of " + found.substr(0, kLongestName) + ", not of " + wanted);
    return found == wanted;
}

void NrbfReader::Value(Record& v) {
    if (!m_at) return;
    const NrbfObject* object = AsObject(m_at);
    if (!object || object->type == NrbfObject::kArray) return Mismatch("record");
    // Applies to the items of a root list, not to records nested further in.
    if (m_depth == 0 && m_lists.size() == 1 && !IsClassOf(object->type, v)) return;
    // Also ends a cycle of references: 32 nested records are read, the next one fails.
    if (m_depth >= kMaxDepth) return Fail("nested too deeply");
    // The extra one makes a record without members cost something too.
    if (!Spend(object->count + 1)) return;
    const NrbfObject* outer = std::exchange(m_object, object);
    ++m_depth;
    v.Fields(*this);
    --m_depth;
    m_object = outer;
}

bool NrbfReader::Null(bool) {
    const NrbfObject* object = AsObject(m_at);
    return !object || object->type == NrbfObject::kArray;
}

// Nothing is pushed when this returns false, so EndList may follow just a successful begin.
bool NrbfReader::Open(const NrbfObject* items, size_t size) {
    if (!items || !Spend(size)) return false;
    m_lists.push_back(items);
    return true;
}

bool NrbfReader::BeginList(size_t& size) {
    const NrbfObject* list = AsObject(m_at);
    if (list && list->type != NrbfObject::kArray) {
        const NrbfSlot* items = Find(*list, "_items");
        const NrbfSlot* count = Find(*list, "_size");
        list = AsObject(items);
        if (list && count && count->kind == NrbfSlot::integer) {
            // The array may have spare room: with 4 items and a `_size` of 3, three are read. A
            // larger `_size` would run past the array.
            if (count->number < 0 || count->number > list->length) {
                Fail("a list longer than its items");
                return false;
            }
            size = static_cast<size_t>(count->number);
            return Open(list, size);
        }
        list = nullptr;
    }
    if (!list) {
        Mismatch("list");
        return false;
    }
    size = list->length;
    return Open(list, size);
}

void NrbfReader::Item(size_t index) {
    static const NrbfSlot none{};
    const NrbfObject& list = *m_lists.back();
    // An array's length can exceed the slots stored for it; the items beyond them share one blank
    // slot.
    m_at = index < list.count ? m_stream->Resolve(&m_stream->slots[list.first + index]) : &none;
}

void NrbfReader::EndList() {
    m_lists.pop_back();
}

bool NrbfReader::BeginMap(size_t& size) {
    const NrbfObject* map = AsObject(m_at);
    // A class with `_items` is a generic list, so a map stored as a list of pairs is read that
    // way.
    if (!map || map->type == NrbfObject::kArray || Find(*map, "_items")) return BeginList(size);
    static const NrbfObject empty{};
    const NrbfObject* pairs = AsObject(Find(*map, "KeyValuePairs"));
    // A map without pairs is still opened, so the caller ends it with EndList like any other.
    if (!pairs) pairs = &empty;
    size = pairs->length;
    return Open(pairs, size);
}
