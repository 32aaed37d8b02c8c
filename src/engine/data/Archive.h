#pragma once
#include <algorithm>
#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/EnumName.h"
#include "engine/core/Math.h"

class Archive;

/// A plain record: it names its fields once, and every reader and writer goes through that list.
///
///     void GameTipRecord::Fields(Archive& a) {
///         RecordBase::Fields(a);
///         a("tipType", tipType)("titleidx", titleidx)("imgPath", imgPath);
///     }
class Record {
public:
    virtual ~Record() = default;
    virtual void Fields(Archive& a) = 0;
};

/// Reads or writes records field by field. A field that the source lacks, or holds as another kind of
/// value, keeps its value.
class Archive {
public:
    virtual ~Archive() = default;
    virtual bool IsReading() const = 0;

    /// Reads or writes the whole source as one record, list or text. Returns false if the source holds
    /// something else.
    template <class T>
    bool Root(T& v) {
        Any(v);
        return !Failed();
    }
    bool Failed() const { return !m_error.empty(); }
    const std::string& Error() const { return m_error; }

    Archive& operator()(const char* name, bool& v) { return Field(name, v); }
    Archive& operator()(const char* name, int32_t& v) { return Field(name, v); }
    Archive& operator()(const char* name, int64_t& v) { return Field(name, v); }
    Archive& operator()(const char* name, float& v) { return Field(name, v); }
    Archive& operator()(const char* name, double& v) { return Field(name, v); }
    Archive& operator()(const char* name, std::string& v) { return Field(name, v); }
    Archive& operator()(const char* name, Vec2& v) { return Field(name, v); }
    Archive& operator()(const char* name, Vec3& v) { return Field(name, v); }
    Archive& operator()(const char* name, Record& v) { return Field(name, v); }
    template <class E, class = std::enable_if_t<std::is_enum_v<E>>>
    Archive& operator()(const char* name, E& v) {
        return Field(name, v);
    }
    template <class T>
    Archive& operator()(const char* name, std::vector<T>& v) {
        return Field(name, v);
    }
    template <class T>
    Archive& operator()(const char* name, std::shared_ptr<T>& v) {
        return Field(name, v);
    }
    template <class T, size_t N>
    Archive& operator()(const char* name, std::array<T, N>& v) {
        return Field(name, v);
    }
    template <class K, class V>
    Archive& operator()(const char* name, std::map<K, V>& v) {
        return Field(name, v);
    }
    /// Visits a field whose column in a sheet has a different name.
    template <class T>
    Archive& operator()(const char* name, T& v, const char* column) {
        m_column = column;
        return (*this)(name, v);
    }

protected:
    /// Goes to the named member; false when the source has none.
    virtual bool Enter(const char* name) = 0;
    virtual void Leave() = 0;

    // These read or write the value at the current position.
    virtual void Value(bool& v) = 0;
    virtual void Value(int32_t& v) = 0;
    virtual void Value(int64_t& v) = 0;
    virtual void Value(float& v) = 0;
    virtual void Value(double& v) = 0;
    virtual void Value(std::string& v) = 0;
    virtual void Value(Vec2& v) = 0;
    virtual void Value(Vec3& v) = 0;
    virtual void Value(Record& v) = 0;
    virtual void Member(int32_t& v, EnumMembers /*of its enumeration*/) { Value(v); }
    /// When writing, stores a null in place of a record. When reading, returns whether the value is null.
    virtual bool Null(bool isNull) = 0;
    /// Begins a list: a writer stores `size`, a reader sets it. Returns false if there is no list.
    virtual bool BeginList(size_t& size) = 0;
    virtual void Item(size_t index) = 0;  ///< goes to the list's next element
    virtual void EndList() = 0;
    /// Declares that the next list is a two-dimensional array, stored row by row.
    virtual void Shape(size_t /*rows*/, size_t /*columns*/) {}
    /// Begins a list of pairs with the fields "key" and "value".
    virtual bool BeginMap(size_t& size) { return BeginList(size); }

    /// Aborts reading. Only the first reason is kept.
    void Fail(const std::string& reason) {
        if (m_error.empty()) m_error = reason;
    }

    const char* m_column = nullptr;  ///< the next field's column; null means the field's own name

private:
    template <class K, class V>
    struct Pair : Record {
        K key{};
        V value{};
        void Fields(Archive& a) override { a("key", key)("value", value); }
    };

    template <class T>
    Archive& Field(const char* name, T& v) {
        if (Enter(name)) {
            Any(v);
            Leave();
        }
        return *this;
    }
    template <class T>
    void Any(T& v) {
        if constexpr (std::is_enum_v<T>) {
            auto number = static_cast<int32_t>(v);
            Member(number, MembersOf<T>());
            v = static_cast<T>(number);
        } else if constexpr (std::is_base_of_v<Record, T>) {
            Value(static_cast<Record&>(v));
        } else {
            Value(v);
        }
    }
    template <class T>
    void Any(std::shared_ptr<T>& v) {
        if (Null(!v)) {
            v = nullptr;
        } else {
            if (!v) v = std::make_shared<T>();
            Any(*v);
        }
    }
    template <class T>
    void Any(std::vector<T>& v) {
        size_t size = v.size();
        if (!BeginList(size)) return;
        if (IsReading()) {
            v.clear();
            v.reserve(std::min<size_t>(size, 1024));  // a false size must not allocate much
        }
        for (size_t i = 0; i < size && !Failed(); ++i) {
            if (IsReading()) v.emplace_back();
            Item(i);
            if constexpr (std::is_same_v<T, bool>) {
                bool item = v[i];
                Value(item);
                v[i] = item;
            } else {
                Element(v[i]);
            }
        }
        EndList();
    }
    template <class T, size_t N>
    void Any(std::array<T, N>& v) {
        Shape(1, N);
        Fixed(&v[0], N);
    }
    template <class T, size_t R, size_t C>
    void Any(std::array<std::array<T, C>, R>& v) {
        Shape(R, C);
        Fixed(&v[0][0], R * C);
    }
    template <class T>
    void Fixed(T* items, size_t count) {
        size_t size = count;
        if (!BeginList(size)) return;
        for (size_t i = 0; i < std::min(size, count) && !Failed(); ++i) {
            Item(i);
            Element(items[i]);
        }
        EndList();
    }
    template <class K, class V>
    void Any(std::map<K, V>& v) {
        size_t size = v.size();
        if (!BeginMap(size)) return;
        std::map<K, V> read;
        auto entry = v.begin();
        for (size_t i = 0; i < size && !Failed(); ++i) {
            Item(i);
            Pair<K, V> pair;
            if (!IsReading()) {
                pair.key = entry->first;
                pair.value = entry++->second;
            }
            Element(pair);
            if (IsReading()) read.emplace(std::move(pair.key), std::move(pair.value));
        }
        if (IsReading()) v = std::move(read);
        EndList();
    }
    template <class T>
    void Element(T& v) {
        if constexpr (std::is_base_of_v<Record, T>)
            if (IsReading() && Null(false)) return Fail("a list of records holds something else");
        Any(v);
    }

    std::string m_error;
};
