#pragma once
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <type_traits>
#include <vector>

/// A view of a received vector, for headers that only declare the message types. Numbers come as values,
/// tables as pointers. A missing vector is empty, and an index past the end gives 0 or null.
template <class T>
class MessageList {
public:
    using Item = std::conditional_t<std::is_class_v<T>, const T*, T>;

    MessageList() = default;
    /// Takes a message's vector, which may be null.
    template <class Vector>
    requires std::is_same_v<typename Vector::return_type, Item> MessageList(const Vector* vector)
        : m_data(vector ? vector->Data() : nullptr), m_size(vector ? vector->size() : 0) {}

    size_t size() const { return m_size; }
    bool empty() const { return m_size == 0; }

    Item operator[](size_t i) const {
        if (i >= m_size) return Item{};
        if constexpr (std::is_class_v<T>) {
            const uint8_t* place = m_data + i * sizeof(uint32_t);
            uint32_t offset;  // counted from its own position
            std::memcpy(&offset, place, sizeof offset);
            return reinterpret_cast<const T*>(place + offset);
        } else {
            T value;
            std::memcpy(&value, m_data + i * sizeof(T), sizeof value);
            return value;
        }
    }

    /// Returns a copy of the numbers.
    std::vector<T> Numbers() const {
        std::vector<T> numbers(m_size);
        if (m_size > 0) std::memcpy(numbers.data(), m_data, m_size * sizeof(T));
        return numbers;
    }

    struct Iterator {
        const MessageList* list;
        size_t i;
        Item operator*() const { return (*list)[i]; }
        Iterator& operator++() { return ++i, *this; }
        bool operator!=(const Iterator& other) const { return i != other.i; }
    };
    Iterator begin() const { return {this, 0}; }
    Iterator end() const { return {this, m_size}; }

private:
    const uint8_t* m_data = nullptr;
    size_t m_size = 0;
};
