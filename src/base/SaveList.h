#pragma once
#include <memory>
#include <vector>

/// Records that screens may hold on to, while answers change them in place.
template <class T>
using SaveList = std::vector<std::shared_ptr<T>>;

/// Returns the first record whose field has that value, or null.
template <class T, class Field, class Value>
std::shared_ptr<T> Find(const SaveList<T>& list, Field T::*field, const Value& value) {
    for (const std::shared_ptr<T>& record : list)
        if ((*record).*field == value) return record;
    return nullptr;
}

/// Like Find, but constructs a record from the value if there is none.
template <class T, class Field, class Value>
std::shared_ptr<T> FindOrAdd(SaveList<T>& list, Field T::*field, const Value& value) {
    std::shared_ptr<T> record = Find(list, field, value);
    if (!record) list.push_back(record = std::make_shared<T>(value));
    return record;
}

/// Removes the first record whose field has that value. Returns false if there was none.
template <class T, class Field, class Value>
bool Remove(SaveList<T>& list, Field T::*field, const Value& value) {
    for (size_t i = 0; i < list.size(); ++i) {
        if ((*list[i]).*field != value) continue;
        list.erase(list.begin() + static_cast<std::ptrdiff_t>(i));
        return true;
    }
    return false;
}

/// Appends one record for each row of a message.
template <class T, class Rows>
void Append(SaveList<T>& list, const Rows& rows) {
    list.reserve(list.size() + rows.size());
    for (const auto* row : rows) list.push_back(std::make_shared<T>(*row));
}

/// Replaces the list with one record for each row of a message.
template <class T, class Rows>
void Assign(SaveList<T>& list, const Rows& rows) {
    list.clear();
    Append(list, rows);
}
