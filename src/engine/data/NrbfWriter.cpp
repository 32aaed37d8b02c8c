/*
 * Collects the values of an archive in a tree of nodes and writes it out as one stream afterwards.
 * Two steps are needed because a class is described before its members, and a list's class name
 * depends on its elements. While collecting, m_at is the node that the next value fills and
 * m_object the record to which Enter adds fields; m_lists holds the lists that are open. Bytes
 * then passes the tree to Stream, which hands out ids and puts arrays off until the record around
 * them is complete.
 */
#include "engine/data/NrbfWriter.h"

#include <cxxabi.h>

#include <cstdlib>
#include <deque>
#include <typeinfo>
#include <utility>

#include "engine/data/NrbfFormat.h"

namespace {
std::string ClassName(const Record& record) {
    int status = 0;
    char* name = abi::__cxa_demangle(typeid(record).name(), nullptr, nullptr, &status);
    std::string out = name ? name : typeid(record).name();
    // The demangled name is allocated with malloc. On failure it is null, which free accepts, and
    // the raw name is used.
    std::free(name);
    return out;
}
}  // namespace

/// A value that waits until all are known: arrays stand behind the record that refers to them.
struct NrbfWriter::Node {
    enum Kind : uint8_t { null, number, text, record, array };
    Kind kind = null;
    ePRIMITIVE primitive{};   ///< a number's
    int32_t rows = 1;         ///< an array's
    // Only the pointer is kept, so the name must live until the stream is written.
    const char* name = "";    ///< as a field
    std::string bytes;        ///< a number or a text; a record's class
    std::vector<Node> items;  ///< elements or fields

    void SetText(std::string text) {
        kind = Node::text;
        bytes = std::move(text);
    }
    // The type has to match the width of T, because the bytes are later written with no length of
    // their own.
    template <class T>
    void SetNumber(ePRIMITIVE type, T v) {
        kind = number;
        primitive = type;
        bytes = std::string(reinterpret_cast<const char*>(&v), sizeof v);
    }
    // The result points into items and is lost when a further Add makes the vector grow, unless
    // room was reserved.
    Node& Add(const char* field) {
        items.emplace_back().name = field;
        return items.back();
    }
    std::string TypeName() const {
        if (kind == text) return "System.String";
        if (kind == record) return bytes;
        switch (primitive) {
            case ePRIMITIVE::boolean:
                return "System.Boolean";
            case ePRIMITIVE::int32:
                return "System.Int32";
            case ePRIMITIVE::int64:
                return "System.Int64";
            case ePRIMITIVE::float32:
                return "System.Single";
            case ePRIMITIVE::float64:
                return "System.Double";
            default:
                break;
        }
        return "System.Object";
    }
};

struct NrbfWriter::Stream {
    std::string out;

    void Write(const Node& root) {
        Put(eRECORD::header);
        // The root's id is announced before the root is written. It holds because m_lastId starts
        // at 1, the library's id, and the root is the first to take the next one.
        for (int32_t v : {kRoot, -1, 1, 0}) Put(v);
        Put(eRECORD::library);
        Put(kLibrary);
        Text("game");
        Value(root);
        // Writing an array may queue more arrays, from records among its elements, so this runs
        // until none is left.
        while (!m_waiting.empty()) {
            auto [id, array] = m_waiting.front();
            m_waiting.pop_front();
            Array(id, *array);
        }
        Put(eRECORD::messageEnd);
    }

private:
    static constexpr int32_t kLibrary = 1, kRoot = 2;

    // Writes as many bytes as T has, so the type of an argument is part of the format: uint8_t{2}
    // takes one byte, a plain 2 takes four.
    template <class T>
    void Put(T v) {
        out.append(reinterpret_cast<const char*>(&v), sizeof v);
    }
    void Text(std::string_view text) {
        size_t size = text.size();
        // Seven bits at a time, lowest first, with the top bit set while more follow: 1000 becomes
        // the bytes 232 and 7.
        for (; size > 127; size >>= 7) Put(static_cast<uint8_t>(size | 128));
        Put(static_cast<uint8_t>(size));
        out += text;
    }

    void Value(const Node& node) {
        switch (node.kind) {
            case Node::null:
                return Put(eRECORD::nothing);
            // Here nothing else tells the reader the number's type, so it goes along. Class and
            // Array write bare numbers, having named the type before.
            case Node::number: {
                Put(eRECORD::typedPrimitive);
                Put(node.primitive);
                out += node.bytes;
                return;
            }
            case Node::text: {
                Put(eRECORD::text);
                Put(++m_lastId);
                return Text(node.bytes);
            }
            case Node::record:
                return Class(node);
            case Node::array: {
                // The id is given out now and the array is written under it later. The queue
                // points into the tree, which must not change meanwhile.
                Put(eRECORD::reference);
                Put(++m_lastId);
                m_waiting.emplace_back(m_lastId, &node);
            }
        }
    }

    void Class(const Node& node) {
        bool ours = !node.bytes.starts_with("System.");
        // One class can have several layouts, as a field counts as text when it is set and as an
        // object when it is null. So name, fields and their kinds together form the key, and each
        // layout is described once.
        std::string layout = node.bytes;
        for (const Node& field : node.items)
            layout += std::string("\n") + field.name + static_cast<char>(MemberKind(field)) +
                      static_cast<char>(field.primitive);
        int32_t id = ++m_lastId;
        // For a known layout emplace changes nothing, and known->second is the id of the first
        // object that had it. A new one is entered before the fields are written, so nested
        // objects can use it.
        auto [known, isNew] = m_classes.emplace(layout, id);
        Put(!isNew ? eRECORD::classWithId : ours ? eRECORD::userClass : eRECORD::systemClass);
        Put(id);
        if (isNew) {
            Text(node.bytes);
            Put(static_cast<int32_t>(node.items.size()));
            // The parts go column by column: all names, then all kinds, then the primitive types,
            // just as Parser::NewClass reads them.
            for (const Node& field : node.items) Text(field.name);
            for (const Node& field : node.items) Put(MemberKind(field));
            for (const Node& field : node.items)
                if (field.kind == Node::number) Put(field.primitive);
            if (ours) Put(kLibrary);
        } else {
            Put(known->second);
        }
        for (const Node& field : node.items) {
            if (field.kind == Node::number)
                out += field.bytes;
            else
                Value(field);
        }
    }
    static eMEMBER MemberKind(const Node& node) {
        if (node.kind == Node::number) return eMEMBER::primitive;
        return node.kind == Node::text ? eMEMBER::text : eMEMBER::object;
    }

    void Array(int32_t id, const Node& node) {
        auto size = static_cast<int32_t>(node.items.size());
        const Node* first = size ? &node.items[0] : nullptr;
        // The first element decides for the whole array, so elements of numeric arrays must all
        // have the same type. An empty array is written as one of objects.
        bool numbers = first && first->kind == Node::number;
        if (node.rows > 1) {
            Put(eRECORD::anyArray);
            Put(id);
            Put(uint8_t{2});  // rectangular
            // Rank, rows and columns: 12 elements in 3 rows give 2, 3, 4.
            for (int32_t v : {2, node.rows, size / node.rows}) Put(v);
            Put(numbers ? eMEMBER::primitive : eMEMBER::object);
        } else {
            Put(numbers                              ? eRECORD::primitiveArray
                : first && first->kind == Node::text ? eRECORD::textArray
                                                     : eRECORD::objectArray);
            Put(id);
            Put(size);
        }
        if (numbers) Put(first->primitive);
        for (const Node& item : node.items) {
            if (numbers)
                out += item.bytes;
            else
                Value(item);
        }
    }

    int32_t m_lastId = kLibrary;
    std::map<std::string, int32_t> m_classes;
    std::deque<std::pair<int32_t, const Node*>> m_waiting;
};

NrbfWriter::NrbfWriter() : m_root(std::make_unique<Node>()), m_at(m_root.get()) {}
// Defined here because unique_ptr needs the complete Node to delete it.
NrbfWriter::~NrbfWriter() = default;

std::string NrbfWriter::Bytes() const {
    Stream stream;
    stream.Write(*m_root);
    return std::move(stream.out);
}

// Needs m_object, which is set only while Value(Record&) runs. Leave has nothing to undo, as the
// next Enter or Item moves m_at anyway.
bool NrbfWriter::Enter(const char* name) {
    m_at = &m_object->Add(name);
    return true;
}

void NrbfWriter::Value(bool& v) {
    m_at->SetNumber(ePRIMITIVE::boolean, v);
}
void NrbfWriter::Value(int32_t& v) {
    m_at->SetNumber(ePRIMITIVE::int32, v);
}
void NrbfWriter::Value(int64_t& v) {
    m_at->SetNumber(ePRIMITIVE::int64, v);
}
void NrbfWriter::Value(float& v) {
    m_at->SetNumber(ePRIMITIVE::float32, v);
}
void NrbfWriter::Value(double& v) {
    m_at->SetNumber(ePRIMITIVE::float64, v);
}
void NrbfWriter::Value(std::string& v) {
    m_at->SetText(v);
}

void NrbfWriter::Value(Vec2& v) {
    m_at->kind = Node::record;
    m_at->bytes = "Vec2";
    m_at->Add("x").SetNumber(ePRIMITIVE::float32, v.x);
    m_at->Add("y").SetNumber(ePRIMITIVE::float32, v.y);
}

void NrbfWriter::Value(Vec3& v) {
    // Fills the same node as a Vec2 with x and y first, then renames it and adds z.
    Vec2 flat = v.Xy();
    Value(flat);
    m_at->bytes = "Vec3";
    m_at->Add("z").SetNumber(ePRIMITIVE::float32, v.z);
}

void NrbfWriter::Value(Record& v) {
    m_at->kind = Node::record;
    m_at->bytes = ClassName(v);
    // Fields of a nested record go to its own node; restoring the outer one lets the fields after
    // it land in the right record.
    Node* outer = std::exchange(m_object, m_at);
    v.Fields(*this);
    m_object = outer;
}

bool NrbfWriter::Null(bool isNull) {
    // Nodes start out as null, so a null value needs no mark.
    return isNull;
}

void NrbfWriter::Shape(size_t rows, size_t) {
    // Must come before BeginList, which uses the rows up. The columns follow from the size.
    m_rows = static_cast<int32_t>(rows);
}

bool NrbfWriter::BeginList(size_t& size) {
    Node* array = m_at;
    Node* list = nullptr;
    // Without a shape the array is wrapped in a record with the fields of a .NET list; a fixed
    // array stands alone.
    if (!m_rows) {
        list = m_at;
        list->kind = Node::record;
        // array points at the first field, so the two fields added after it must not make the
        // vector move.
        list->items.reserve(3);
        array = &list->Add("_items");
        list->Add("_size").SetNumber(ePRIMITIVE::int32, static_cast<int32_t>(size));
        list->Add("_version").SetNumber(ePRIMITIVE::int32, 0);
    }
    array->kind = Node::array;
    // Resetting the rows makes lists inside the elements ordinary lists again.
    array->rows = std::max(1, std::exchange(m_rows, 0));
    // All elements exist before the first Item, so pointers to them stay valid while they are
    // filled.
    array->items.resize(size);
    m_lists.push_back({list, array});
    return true;
}

bool NrbfWriter::BeginMap(size_t& size) {
    Node* map = m_at;
    map->kind = Node::record;
    map->items.reserve(4);
    map->Add("Version").SetNumber(ePRIMITIVE::int32, 0);
    map->Add("Comparer");
    map->Add("HashSize").SetNumber(ePRIMITIVE::int32, static_cast<int32_t>(size));
    Node& pairs = map->Add("KeyValuePairs");
    pairs.kind = Node::array;
    pairs.items.resize(size);
    m_lists.push_back({map, &pairs});
    return true;
}

void NrbfWriter::Item(size_t index) {
    m_at = &m_lists.back().array->items[index];
}

void NrbfWriter::EndList() {
    auto [list, array] = m_lists.back();
    m_lists.pop_back();
    if (!list) return;
    // The element type can be told only now that the elements are filled; an empty list counts as
    // one of System.Object. The "System." in front also makes Class write it without a library.
    std::string element = array->items.empty() ? "System.Object" : array->items[0].TypeName();
    // BeginList makes three fields and BeginMap four.
    bool isMap = list->items.size() > 3;
    list->bytes = std::string("System.Collections.Generic.") + (isMap ? "Dictionary`2" : "List`1") + "[[" +
                  element + "]]";
}
