#include "engine/data/NrbfReader.h"

#include <cstring>
#include <unordered_map>
#include <utility>

namespace {
constexpr int kMaxDepth = 32;
constexpr size_t kMaxMembers = 1000;

enum class eRECORD : uint8_t {
    header = 0,
    classWithId = 1,
    systemClass = 4,
    userClass = 5,
    text = 6,
    anyArray = 7,
    typedPrimitive = 8,
    reference = 9,
    nothing = 10,
    messageEnd = 11,
    library = 12,
    nulls256 = 13,
    nulls = 14,
    primitiveArray = 15,
    objectArray = 16,
    textArray = 17,
};
enum class eMEMBER : uint8_t { primitive = 0, systemClass = 3, userClass = 4, primitiveArray = 7 };
}  // namespace

/// One value: a number, a text in the stream, or an object.
struct NrbfReader::Slot {
    enum Kind : uint8_t { none, integer, real, text, object, reference };
    Kind kind = none;
    uint32_t size = 0;  ///< of a text
    union {
        int64_t number = 0;  ///< the integer, the object's place or the id that is referred to
        double fraction;
        const char* start;
    };
};

/// A record or an array: a row of slots.
struct NrbfReader::Object {
    static constexpr uint32_t kArray = UINT32_MAX;
    uint32_t type = kArray;  ///< the place of its class
    uint32_t first = 0;
    uint32_t count = 0;   ///< slots that are stored; what follows in a longer array is null
    uint32_t length = 0;  ///< as the stream says
};

/// The whole stream, sorted into slots. Records are filled from them afterwards, in whatever order the
/// fields ask and wherever the stream has put the things they refer to.
struct NrbfReader::Stream {
    struct Failure {
        const char* reason;
    };
    struct Type {
        struct Member {
            std::string_view name;
            eMEMBER kind{};
            uint8_t primitive = 0;  ///< which one, where it is one
        };
        std::vector<Member> members;
    };

    explicit Stream(std::string_view bytes)
        : at(bytes.data()), stop(at + bytes.size()), gaps(bytes.size()), byId(bytes.size() / 4 + 2) {}

    void Read() {
        if (Left() > INT32_MAX) throw Failure{"too large"};
        if (Get<eRECORD>() != eRECORD::header) throw Failure{"no MS-NRBF header"};
        int32_t rootId = Get<int32_t>();
        Get<int32_t>();
        if (Get<int32_t>() != 1 || Get<int32_t>() != 0) throw Failure{"unknown version"};
        while (!Follows(eRECORD::messageEnd)) Next(0);
        root = Resolve(rootId);
        if (root->kind == Slot::none) throw Failure{"no root object"};
    }

    const Slot* Resolve(int64_t id) const {
        static const Slot none{};
        return id > 0 && id < static_cast<int64_t>(byId.size()) ? &byId[id] : &none;
    }

    const Slot* root = nullptr;
    std::vector<Slot> slots;
    std::vector<Object> objects;
    std::vector<Type> types;

private:
    size_t Left() const { return stop - at; }
    bool Follows(eRECORD kind) const { return at < stop && static_cast<eRECORD>(*at) == kind; }
    const char* Skip(size_t size) {
        if (size > Left()) throw Failure{"cut short"};
        return std::exchange(at, at + size);
    }
    template <class T>
    T Get() {
        T value;
        std::memcpy(&value, Skip(sizeof value), sizeof value);
        return value;
    }
    uint32_t Count(size_t limit) {
        int32_t count = Get<int32_t>();
        if (count < 0 || static_cast<size_t>(count) > limit) throw Failure{"a size beyond the stream"};
        return count;
    }
    std::string_view Text() {
        uint32_t size = 0;
        for (int shift = 0;; shift += 7) {
            if (shift > 28) throw Failure{"a text without end"};
            uint8_t byte = Get<uint8_t>();
            size |= static_cast<uint32_t>(byte & 127) << shift;
            if (byte < 128) break;
        }
        return {Skip(size), size};
    }

    static Slot Number(int64_t number, Slot::Kind kind = Slot::integer) {
        Slot slot;
        slot.kind = kind;
        slot.number = number;
        return slot;
    }
    static Slot Fraction(double fraction) {
        Slot slot;
        slot.kind = Slot::real;
        slot.fraction = fraction;
        return slot;
    }
    static Slot Chars(std::string_view chars) {
        Slot slot;
        slot.kind = Slot::text;
        slot.size = static_cast<uint32_t>(chars.size());
        slot.start = chars.data();
        return slot;
    }

    Slot Primitive(uint8_t type) {
        switch (type) {
            case 1:
                return Number(Get<uint8_t>() != 0);
            case 2:
                return Number(Get<uint8_t>());
            case 3: {  // one character in UTF-8
                uint8_t first = at < stop ? *at : 0;
                size_t size = first < 0x80 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
                return Chars({Skip(size), size});
            }
            case 5:
            case 18:
                return Chars(Text());
            case 6:
                return Fraction(Get<double>());
            case 7:
                return Number(Get<int16_t>());
            case 8:
                return Number(Get<int32_t>());
            case 9:
            case 12:
            case 16:
                return Number(Get<int64_t>());
            case 10:
                return Number(Get<int8_t>());
            case 11:
                return Fraction(Get<float>());
            case 13:
                return Number(Get<int64_t>() & 0x3FFFFFFFFFFFFFFF);  // a date's ticks, without its kind
            case 14:
                return Number(Get<uint16_t>());
            case 15:
                return Number(Get<uint32_t>());
            case 17:
                return {};
        }
        throw Failure{"an unknown kind of value"};
    }

    void Remember(int32_t id, const Slot& slot) {
        if (id > 0 && static_cast<size_t>(id) < byId.size()) byId[id] = slot;
    }
    Slot Add(int32_t id, const Object& object) {
        objects.push_back(object);
        Slot slot = Number(static_cast<int64_t>(objects.size() - 1), Slot::object);
        Remember(id, slot);
        return slot;
    }

    /// The next thing that has an id or stands in the place of one.
    Slot Next(int depth) {
        if (depth > kMaxDepth) throw Failure{"nested too deeply"};
        eRECORD kind = Get<eRECORD>();
        while (kind == eRECORD::library) {
            Get<int32_t>();
            Text();
            kind = Get<eRECORD>();
        }
        switch (kind) {
            case eRECORD::classWithId: {
                int32_t id = Get<int32_t>();
                auto type = typeById.find(Get<int32_t>());
                if (type == typeById.end()) throw Failure{"an unknown class"};
                return Members(id, type->second, depth);
            }
            case eRECORD::systemClass:
            case eRECORD::userClass:
                return NewClass(kind, depth);
            case eRECORD::text: {
                int32_t id = Get<int32_t>();
                Slot slot = Chars(Text());
                Remember(id, slot);
                return slot;
            }
            case eRECORD::typedPrimitive:
                return Primitive(Get<uint8_t>());
            case eRECORD::reference:
                return Number(Get<int32_t>(), Slot::reference);
            case eRECORD::nothing:
                return {};
            default:
                break;
        }
        if (depth > 0) throw Failure{"an unknown kind of member"};
        switch (kind) {
            case eRECORD::anyArray:
                return AnyArray();
            case eRECORD::primitiveArray: {
                int32_t id = Get<int32_t>();
                uint32_t length = Count(Left());
                return Primitives(id, length, Get<uint8_t>());
            }
            case eRECORD::objectArray:
            case eRECORD::textArray: {
                int32_t id = Get<int32_t>();
                return Elements(id, Count(INT32_MAX));
            }
            default:
                throw Failure{"an unknown kind of record"};
        }
    }

    Slot NewClass(eRECORD kind, int depth) {
        int32_t id = Get<int32_t>();
        Text();
        Type type;
        type.members.resize(Count(kMaxMembers));
        for (auto& member : type.members) member.name = Text();
        for (auto& member : type.members) member.kind = Get<eMEMBER>();
        for (auto& member : type.members) member.primitive = Detail(member.kind);
        if (kind == eRECORD::userClass) Get<int32_t>();
        types.push_back(std::move(type));
        typeById[id] = static_cast<uint32_t>(types.size() - 1);
        return Members(id, static_cast<uint32_t>(types.size() - 1), depth);
    }

    /// What the stream says more of a member's type; only the kind of a primitive matters.
    uint8_t Detail(eMEMBER kind) {
        if (kind == eMEMBER::primitive || kind == eMEMBER::primitiveArray) return Get<uint8_t>();
        if (kind == eMEMBER::systemClass || kind == eMEMBER::userClass) Text();
        if (kind == eMEMBER::userClass) Get<int32_t>();
        return 0;
    }

    Slot Members(int32_t id, uint32_t type, int depth) {
        Object object;
        object.type = type;
        object.first = static_cast<uint32_t>(slots.size());
        object.count = object.length = static_cast<uint32_t>(types[type].members.size());
        slots.resize(slots.size() + object.count);
        for (uint32_t i = 0; i < object.count; ++i) {
            const Type::Member& member = types[type].members[i];
            Slot slot = member.kind == eMEMBER::primitive ? Primitive(member.primitive) : Next(depth + 1);
            slots[object.first + i] = slot;
        }
        return Add(id, object);
    }

    Slot AnyArray() {
        int32_t id = Get<int32_t>();
        uint8_t shape = Get<uint8_t>();
        uint32_t rank = Count(32);
        uint64_t length = 1;
        for (uint32_t i = 0; i < rank; ++i)
            if (length *= Count(INT32_MAX); length > INT32_MAX) throw Failure{"a size beyond the stream"};
        if (shape >= 3) Skip(rank * sizeof(int32_t));  // lower bounds
        eMEMBER kind = Get<eMEMBER>();
        uint8_t primitive = Detail(kind);
        if (kind != eMEMBER::primitive) return Elements(id, static_cast<uint32_t>(length));
        if (length > Left()) throw Failure{"a size beyond the stream"};
        return Primitives(id, static_cast<uint32_t>(length), primitive);
    }

    Slot Primitives(int32_t id, uint32_t length, uint8_t type) {
        Object object;
        object.first = static_cast<uint32_t>(slots.size());
        object.count = object.length = length;
        for (uint32_t i = 0; i < length; ++i) slots.push_back(Primitive(type));
        return Add(id, object);
    }

    /// The nulls at an array's end are not stored: a list's spare room may be larger than the list.
    Slot Elements(int32_t id, uint32_t length) {
        elements.clear();
        for (uint64_t i = 0; i < length;) {
            bool many = Follows(eRECORD::nulls);
            if (many || Follows(eRECORD::nulls256)) {
                Skip(1);
                i += many ? Count(INT32_MAX) : Get<uint8_t>();
                if (i > length) throw Failure{"more elements than the array has"};
                continue;
            }
            size_t gap = i - elements.size();
            if (gap > gaps) throw Failure{"a size beyond the stream"};
            gaps -= gap;
            elements.resize(i);
            elements.push_back(Next(1));
            ++i;
        }
        Object object;
        object.first = static_cast<uint32_t>(slots.size());
        object.count = static_cast<uint32_t>(elements.size());
        object.length = length;
        slots.insert(slots.end(), elements.begin(), elements.end());
        return Add(id, object);
    }

    const char* at;
    const char* stop;
    size_t gaps;  ///< nulls between elements that may still be stored
    std::vector<Slot> byId;
    std::unordered_map<int32_t, uint32_t> typeById;
    std::vector<Slot> elements;
};

NrbfReader::NrbfReader(std::string_view bytes)
    : m_stream(std::make_unique<Stream>(bytes)), m_budget(bytes.size() * 4 + 1000) {
    try {
        m_stream->Read();
        m_at = m_stream->root;
    } catch (const Stream::Failure& failure) {
        Fail(failure.reason);
    }
}

NrbfReader::~NrbfReader() = default;

const NrbfReader::Object* NrbfReader::AsObject(const Slot* slot) const {
    return slot && slot->kind == Slot::object ? &m_stream->objects[slot->number] : nullptr;
}

const NrbfReader::Slot* NrbfReader::Find(const Object& object, std::string_view name) const {
    if (object.type == Object::kArray) return nullptr;
    const auto& members = m_stream->types[object.type].members;
    for (size_t i = 0; i < members.size(); ++i) {
        if (members[i].name != name) continue;
        const Slot* slot = &m_stream->slots[object.first + i];
        return slot->kind == Slot::reference ? m_stream->Resolve(slot->number) : slot;
    }
    return nullptr;
}

bool NrbfReader::Enter(const char* name) {
    const auto& members = m_stream->types[m_object->type].members;
    for (size_t i = 0; i < members.size(); ++i, ++m_next) {
        if (m_next >= members.size()) m_next = 0;
        if (members[m_next].name != name) continue;
        m_at = &m_stream->slots[m_object->first + m_next++];
        if (m_at->kind == Slot::reference) m_at = m_stream->Resolve(m_at->number);
        return true;
    }
    return false;
}

void NrbfReader::Mismatch(const char* wanted) {
    if (m_at == m_stream->root && m_depth == 0) Fail(std::string("no ") + wanted);
}

bool NrbfReader::Spend(size_t amount) {
    if (amount > m_budget) Fail("more values than the stream could hold");
    m_budget -= std::min(amount, m_budget);
    return !Failed();
}

/// An enumeration may stand as a number or as a class around one.
const NrbfReader::Slot* NrbfReader::Number() {
    if (!m_at) return nullptr;
    const Slot* slot = m_at;
    if (const Object* object = AsObject(slot)) slot = Find(*object, "value__");
    if (slot && (slot->kind == Slot::integer || slot->kind == Slot::real)) return slot;
    Mismatch("number");
    return nullptr;
}

void NrbfReader::Value(bool& v) {
    if (const Slot* slot = Number(); slot && slot->kind == Slot::integer) v = slot->number != 0;
}

void NrbfReader::Value(int32_t& v) {
    int64_t number = v;
    Value(number);
    if (number == static_cast<int32_t>(number)) v = static_cast<int32_t>(number);
}

void NrbfReader::Value(int64_t& v) {
    if (const Slot* slot = Number(); slot && slot->kind == Slot::integer) v = slot->number;
}

void NrbfReader::Value(float& v) {
    double number = v;
    Value(number);
    v = static_cast<float>(number);
}

void NrbfReader::Value(double& v) {
    if (const Slot* slot = Number())
        v = slot->kind == Slot::real ? slot->fraction : static_cast<double>(slot->number);
}

void NrbfReader::Value(std::string& v) {
    if (!m_at) return;
    if (m_at->kind != Slot::text) return Mismatch("text");
    if (Spend(m_at->size / 8)) v.assign(m_at->start, m_at->size);
}

void NrbfReader::Value(Vec2& v) {
    Vec3 wide = v;
    Value(wide);
    v = wide.Xy();
}

void NrbfReader::Value(Vec3& v) {
    struct Parts : Record {
        Vec3 v;
        void Fields(Archive& a) override { a("x", v.x)("y", v.y)("z", v.z); }
    } parts;
    parts.v = v;
    Value(parts);
    v = parts.v;
}

void NrbfReader::Value(Record& v) {
    if (!m_at) return;
    const Object* object = AsObject(m_at);
    if (!object || object->type == Object::kArray) return Mismatch("record");
    if (m_depth >= kMaxDepth) return Fail("nested too deeply");
    if (!Spend(object->count + 1)) return;
    const Object* outer = std::exchange(m_object, object);
    size_t next = std::exchange(m_next, 0);
    ++m_depth;
    v.Fields(*this);
    --m_depth;
    m_object = outer;
    m_next = next;
}

bool NrbfReader::Null(bool) {
    return !m_at || m_at->kind == Slot::none;
}

bool NrbfReader::Open(const Object* items, size_t size) {
    if (!items || !Spend(size)) return false;
    m_lists.push_back(items);
    return true;
}

bool NrbfReader::BeginList(size_t& size) {
    const Object* list = AsObject(m_at);
    if (list && list->type != Object::kArray) {
        const Slot* items = Find(*list, "_items");
        const Slot* count = Find(*list, "_size");
        list = AsObject(items);
        if (list && count && count->kind == Slot::integer) {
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
    static const Slot none{};
    const Object& list = *m_lists.back();
    m_at = index < list.count ? &m_stream->slots[list.first + index] : &none;
    if (m_at->kind == Slot::reference) m_at = m_stream->Resolve(m_at->number);
}

void NrbfReader::EndList() {
    m_lists.pop_back();
}

bool NrbfReader::BeginMap(size_t& size) {
    const Object* map = AsObject(m_at);
    if (!map || map->type == Object::kArray || Find(*map, "_items")) return BeginList(size);
    static const Object empty{};
    const Object* pairs = AsObject(Find(*map, "KeyValuePairs"));
    if (!pairs) pairs = &empty;
    size = pairs->length;
    return Open(pairs, size);
}
