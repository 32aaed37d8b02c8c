/*
 * Sorts a serialized object graph into flat rows of slots. NrbfStream::Read runs a Parser, which
 * takes one top-level record after another through Next; Next hands classes to Members and arrays
 * to Primitives or Elements, and these append to the slots, objects and ids of the stream.
 * References stay as ids while parsing, because their targets may come later, and are checked once
 * the end is reached. Malformed input throws a Failure, which Read turns into its reason. Texts
 * are views into the input, not copies.
 */
#include "engine/data/NrbfStream.h"

#include <cstring>
#include <unordered_map>
#include <utility>

namespace {
constexpr int kMaxDepth = 32;
// Also bounds the row that Members reserves before it has read a single member.
constexpr size_t kMaxMembers = 1000;

struct Failure {
    const char* reason;
};

class Parser {
public:
    // m_stop is computed from m_at, so m_at must stay declared before it.
    Parser(NrbfStream& out, std::string_view bytes)
        : m_out(out), m_at(bytes.data()), m_stop(m_at + bytes.size()), m_gaps(bytes.size()) {}

    void Read() {
        // A stored slot costs at least one byte of input or one of m_gaps, so this limit also
        // keeps the 32-bit positions in NrbfObject from overflowing.
        if (Left() > 1 << 30) throw Failure{"too large"};
        if (Get<eRECORD>() != eRECORD::header) throw Failure{"no MS-NRBF header"};
        NrbfSlot root = Number(Get<int32_t>(), NrbfSlot::reference);
        Get<int32_t>();
        if (Get<int32_t>() != 1 || Get<int32_t>() != 0) throw Failure{"unknown version"};
        while (!Follows(eRECORD::messageEnd)) Next(0);
        // The pointer leads into byId, whose entries stay in place when the map grows.
        m_out.root = m_out.Resolve(&root);
        if (m_out.root->kind == NrbfSlot::none) throw Failure{"no root object"};
        // An object gets its id only after its members are read, so even a reference to the
        // enclosing object can't be checked earlier.
        for (const NrbfSlot& slot : m_out.slots)
            if (slot.kind == NrbfSlot::reference && m_out.Resolve(&slot)->kind == NrbfSlot::none)
                throw Failure{"a reference to nothing"};
    }

private:
    size_t Left() const { return m_stop - m_at; }
    // Peeks without taking the byte. At the end of the input it is false, so the loop in Read goes
    // on into Next, whose Get then fails instead of looping forever.
    bool Follows(eRECORD kind) const { return m_at < m_stop && static_cast<eRECORD>(*m_at) == kind; }
    const char* Skip(size_t size) {
        if (size > Left()) throw Failure{"cut short"};
        return std::exchange(m_at, m_at + size);
    }
    template <class T>
    T Get() {
        T value;
        // Values stand at arbitrary offsets, so they are copied out rather than read through a
        // cast pointer.
        std::memcpy(&value, Skip(sizeof value), sizeof value);
        return value;
    }
    // Checks a size before anything is allocated for it. With INT32_MAX as the limit only negative
    // sizes are refused.
    uint32_t Count(size_t limit) {
        int32_t count = Get<int32_t>();
        if (count < 0 || static_cast<size_t>(count) > limit) throw Failure{"a size beyond the stream"};
        return count;
    }
    // The length comes first, seven bits per byte with the lowest first; a byte of 128 or more
    // says that another follows. The bytes 0xAC 0x02 give 44 + 2 * 128 = 300. Five bytes are the
    // most it takes.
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

    static NrbfSlot Number(int64_t number, NrbfSlot::Kind kind = NrbfSlot::integer) {
        NrbfSlot slot;
        slot.kind = kind;
        slot.number = number;
        return slot;
    }
    static NrbfSlot Fraction(double fraction) {
        NrbfSlot slot;
        slot.kind = NrbfSlot::real;
        slot.fraction = fraction;
        return slot;
    }
    static NrbfSlot Chars(std::string_view chars) {
        NrbfSlot slot;
        slot.kind = NrbfSlot::text;
        slot.size = static_cast<uint32_t>(chars.size());
        slot.start = chars.data();
        return slot;
    }

    NrbfSlot Primitive(ePRIMITIVE type) {
        switch (type) {
            case ePRIMITIVE::boolean:
                return Number(Get<uint8_t>() != 0);
            case ePRIMITIVE::uint8:
                return Number(Get<uint8_t>());
            case ePRIMITIVE::character: {  // one character in UTF-8
                // The first byte tells the length: 0xC3 means two bytes. At the end of the input
                // it counts as 0, so that Skip(1) reports the failure.
                uint8_t first = m_at < m_stop ? *m_at : 0;
                size_t size = first < 0x80 ? 1 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : 4;
                return Chars({Skip(size), size});
            }
            case ePRIMITIVE::decimal:
            case ePRIMITIVE::text:
                return Chars(Text());
            case ePRIMITIVE::float64:
                return Fraction(Get<double>());
            case ePRIMITIVE::int16:
                return Number(Get<int16_t>());
            case ePRIMITIVE::int32:
                return Number(Get<int32_t>());
            case ePRIMITIVE::int64:
            case ePRIMITIVE::duration:
            case ePRIMITIVE::uint64:
                return Number(Get<int64_t>());
            case ePRIMITIVE::int8:
                return Number(Get<int8_t>());
            case ePRIMITIVE::float32:
                return Fraction(Get<float>());
            case ePRIMITIVE::date:
                return Number(Get<int64_t>() & 0x3FFFFFFFFFFFFFFF);  // a date's ticks, without its kind
            case ePRIMITIVE::uint16:
                return Number(Get<uint16_t>());
            case ePRIMITIVE::uint32:
                return Number(Get<uint32_t>());
            case ePRIMITIVE::null:  // takes no byte, so a small file could claim any number of them
            case ePRIMITIVE::none:
                break;
        }
        throw Failure{"an unknown kind of value"};
    }

    // Members calls this after its nested objects are done, so inner objects get lower places than
    // the one around them. If an id comes twice, the later object replaces the earlier one in
    // byId.
    NrbfSlot Add(int32_t id, const NrbfObject& object) {
        m_out.objects.push_back(object);
        NrbfSlot slot = Number(static_cast<int64_t>(m_out.objects.size() - 1), NrbfSlot::object);
        m_out.byId[id] = slot;
        return slot;
    }

    /// The next thing that has an id or stands in the place of one.
    NrbfSlot Next(int depth) {
        // Next and Members call each other for nested classes, so the input decides how deep the
        // call stack gets.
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
                // The second id is that of an earlier object, whose class layout is used again.
                auto type = m_typeById.find(Get<int32_t>());
                if (type == m_typeById.end()) throw Failure{"an unknown class"};
                return Members(id, type->second, depth);
            }
            case eRECORD::systemClass:
            case eRECORD::userClass:
                return NewClass(kind, depth);
            case eRECORD::text: {
                int32_t id = Get<int32_t>();
                NrbfSlot slot = Chars(Text());
                m_out.byId[id] = slot;
                return slot;
            }
            case eRECORD::typedPrimitive:
                return Primitive(Get<ePRIMITIVE>());
            case eRECORD::reference:
                return Number(Get<int32_t>(), NrbfSlot::reference);
            case eRECORD::nothing:
                return {};
            default:
                break;
        }
        // Arrays are accepted only at the top level; a member has to refer to them by id. Elements
        // relies on this, as it can't be entered twice at once.
        if (depth > 0) throw Failure{"an unknown kind of member"};
        switch (kind) {
            case eRECORD::anyArray:
                return AnyArray();
            case eRECORD::primitiveArray: {
                int32_t id = Get<int32_t>();
                // Each primitive takes at least one byte, so a length beyond the remaining bytes
                // is refused before any slot is made.
                uint32_t length = Count(Left());
                return Primitives(id, length, Get<ePRIMITIVE>());
            }
            case eRECORD::objectArray:
            case eRECORD::textArray: {
                int32_t id = Get<int32_t>();
                // A few bytes can stand for a long run of nulls, so the remaining bytes say
                // nothing about this length. Elements limits what it stores instead.
                return Elements(id, Count(INT32_MAX));
            }
            default:
                throw Failure{"an unknown kind of record"};
        }
    }

    NrbfSlot NewClass(eRECORD kind, int depth) {
        int32_t id = Get<int32_t>();
        // typeNames and types grow together, with no nested class read in between, so one position
        // serves both.
        m_out.typeNames.push_back(Text());
        NrbfStream::Type type(Count(kMaxMembers));
        for (auto& member : type) member.name = Text();
        std::vector<eMEMBER> kinds(type.size());
        for (eMEMBER& kind : kinds) kind = Get<eMEMBER>();
        for (size_t i = 0; i < kinds.size(); ++i) {
            // Detail has to run for each member, even where its result is dropped, since it also
            // moves past the bytes.
            ePRIMITIVE detail = Detail(kinds[i]);
            if (kinds[i] == eMEMBER::primitive) type[i].primitive = detail;
        }
        if (kind == eRECORD::userClass) Get<int32_t>();
        m_out.types.push_back(std::move(type));
        // Registered before the members are read, because a member may already be an object of
        // this same class.
        m_typeById[id] = static_cast<uint32_t>(m_out.types.size() - 1);
        return Members(id, static_cast<uint32_t>(m_out.types.size() - 1), depth);
    }

    /// What the stream says more of a member's type; only the kind of a primitive matters.
    ePRIMITIVE Detail(eMEMBER kind) {
        if (kind == eMEMBER::primitive || kind == eMEMBER::primitiveArray) return Get<ePRIMITIVE>();
        if (kind == eMEMBER::systemClass || kind == eMEMBER::userClass) Text();
        if (kind == eMEMBER::userClass) Get<int32_t>();
        return ePRIMITIVE::none;
    }

    /// Takes a run of nulls and returns its length, or 0 if something else follows.
    uint32_t Nulls() {
        // A run of length 0 is taken as well; the caller then goes on with the record behind it.
        const bool many = Follows(eRECORD::nulls);
        if (!many && !Follows(eRECORD::nulls256)) return 0;
        Skip(1);
        return many ? Count(INT32_MAX) : Get<uint8_t>();
    }

    NrbfSlot Members(int32_t id, uint32_t type, int depth) {
        NrbfObject object;
        object.type = type;
        object.first = static_cast<uint32_t>(m_out.slots.size());
        object.count = object.length = static_cast<uint32_t>(m_out.types[type].size());
        // The row is reserved as a whole before any member is read, so nested objects put their
        // slots behind it. New slots are null, which lets a run of nulls just skip them.
        m_out.slots.resize(m_out.slots.size() + object.count);
        for (uint32_t i = 0; i < object.count; ++i) {
            // Looked up by position each time: a nested class may add to types and move its
            // contents.
            ePRIMITIVE primitive = m_out.types[type][i].primitive;
            const bool isObject = primitive == ePRIMITIVE::none;
            // The bytes of a primitive may look like a run of nulls, so only object members are
            // tested for one.
            if (uint32_t nulls = isObject ? Nulls() : 0) {
                if (nulls > object.count - i) throw Failure{"more members than the class has"};
                if (nulls > m_gaps) throw Failure{"a size beyond the stream"};
                m_gaps -= nulls;
                // The loop adds the last step: a run of 3 at member 1 sets i to 3, and the next
                // pass starts at 4.
                i += nulls - 1;
                continue;
            }
            NrbfSlot slot = isObject ? Next(depth + 1) : Primitive(primitive);
            m_out.slots[object.first + i] = slot;
        }
        return Add(id, object);
    }

    NrbfSlot AnyArray() {
        int32_t id = Get<int32_t>();
        uint8_t shape = Get<uint8_t>();
        uint32_t rank = Count(32);
        // Dimensions are multiplied into one length, so 3 by 4 becomes 12 and the shape is not
        // kept. As the product is checked after each factor, it can't overflow 64 bits.
        uint64_t length = 1;
        for (uint32_t i = 0; i < rank; ++i)
            if (length *= Count(INT32_MAX); length > INT32_MAX) throw Failure{"a size beyond the stream"};
        if (shape >= 3) Skip(rank * sizeof(int32_t));  // lower bounds
        eMEMBER kind = Get<eMEMBER>();
        ePRIMITIVE primitive = Detail(kind);
        if (kind != eMEMBER::primitive) return Elements(id, static_cast<uint32_t>(length));
        if (length > Left()) throw Failure{"a size beyond the stream"};
        return Primitives(id, static_cast<uint32_t>(length), primitive);
    }

    NrbfSlot Primitives(int32_t id, uint32_t length, ePRIMITIVE type) {
        NrbfObject object;
        object.first = static_cast<uint32_t>(m_out.slots.size());
        object.count = object.length = length;
        // Reading primitives adds no other slots, so the row can grow in place and stays unbroken.
        for (uint32_t i = 0; i < length; ++i) m_out.slots.push_back(Primitive(type));
        return Add(id, object);
    }

    /// The nulls at an array's end are not stored: a list's spare room may be larger than the list.
    NrbfSlot Elements(int32_t id, uint32_t length) {
        // Elements are gathered here first, since a class among them puts its own members into
        // slots and would split the array's row.
        m_elements.clear();
        for (uint64_t i = 0; i < length;) {
            if (uint32_t nulls = Nulls()) {
                i += nulls;
                if (i > length) throw Failure{"more elements than the array has"};
                continue;
            }
            // Nulls are stored only when an element follows them. With length 6, an element, 3
            // nulls, an element and 1 null: the second element finds i = 4 and one stored, so the
            // gap is 3. In the end 5 slots are stored and the last null is left out.
            size_t gap = i - m_elements.size();
            if (gap > m_gaps) throw Failure{"a size beyond the stream"};
            m_gaps -= gap;
            m_elements.resize(i);
            m_elements.push_back(Next(1));
            ++i;
        }
        NrbfObject object;
        object.first = static_cast<uint32_t>(m_out.slots.size());
        object.count = static_cast<uint32_t>(m_elements.size());
        object.length = length;
        m_out.slots.insert(m_out.slots.end(), m_elements.begin(), m_elements.end());
        return Add(id, object);
    }

    NrbfStream& m_out;
    const char* m_at;
    const char* m_stop;
    // Starts at the size of the input and is shared by Members and Elements, so runs of nulls
    // can't make a small stream fill the memory.
    size_t m_gaps;  ///< nulls between elements that may still be stored
    // From the id of the object that described a class to the position in types.
    std::unordered_map<int32_t, uint32_t> m_typeById;
    std::vector<NrbfSlot> m_elements;
};
}  // namespace

// Adds to the containers without clearing them, so each call needs a fresh stream. After a failure
// they hold whatever was read up to then. The reason is a literal and needs no freeing.
const char* NrbfStream::Read(std::string_view bytes) {
    try {
        Parser(*this, bytes).Read();
        return nullptr;
    } catch (const Failure& failure) {
        return failure.reason;
    }
}

const NrbfSlot* NrbfStream::Resolve(const NrbfSlot* slot) const {
    // Shared by all unknown ids, so the result is never null. One lookup is enough, as byId holds
    // only texts and objects, not further references.
    static const NrbfSlot none{};
    if (slot->kind != NrbfSlot::reference) return slot;
    auto found = byId.find(static_cast<int32_t>(slot->number));
    return found == byId.end() ? &none : &found->second;
}
