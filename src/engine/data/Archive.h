#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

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

/// Reads or writes records field by field. A field that the source lacks keeps its value.
class Archive {
public:
    virtual ~Archive() = default;
    virtual bool IsReading() const = 0;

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

protected:
    /// Goes to the named member; false when the source has none.
    virtual bool Enter(const char* name) = 0;
    virtual void Leave() = 0;

    // The value at the current place.
    virtual void Value(bool& v) = 0;
    virtual void Value(int32_t& v) = 0;
    virtual void Value(int64_t& v) = 0;
    virtual void Value(float& v) = 0;
    virtual void Value(double& v) = 0;
    virtual void Value(std::string& v) = 0;
    virtual void Value(Vec2& v) = 0;
    virtual void Value(Vec3& v) = 0;
    virtual void Value(Record& v) = 0;
    /// Writing: a null follows instead of a record. Reading: whether one stands here.
    virtual bool Null(bool isNull) = 0;
    /// A list follows: writing says its length, reading learns it. False when there is none.
    virtual bool BeginList(size_t& size) = 0;
    virtual void Item(size_t index) = 0;  ///< goes to the list's next element
    virtual void EndList() = 0;

private:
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
            Value(number);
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
            v.resize(size);
        }
        for (size_t i = 0; i < size; ++i) {
            Item(i);
            if constexpr (std::is_same_v<T, bool>) {
                bool item = v[i];
                Value(item);
                v[i] = item;
            } else {
                Any(v[i]);
            }
        }
        EndList();
    }
};
