#pragma once
#include <memory>
#include <vector>

/// Records that screens may hold on to, while answers change them in place.
template <class T>
using SaveList = std::vector<std::shared_ptr<T>>;

/// The first record whose field has that value, or null.
template <class T, class Field, class Value>
std::shared_ptr<T> Find(const SaveList<T>& list, Field T::*field, const Value& value) {
    for (const std::shared_ptr<T>& record : list)
        if ((*record).*field == value) return record;
    return nullptr;
}

/// The same; when there is none, one is made of the value.
template <class T, class Field, class Value>
std::shared_ptr<T> FindOrAdd(SaveList<T>& list, Field T::*field, const Value& value) {
    std::shared_ptr<T> record = Find(list, field, value);
    if (!record) list.push_back(record = std::make_shared<T>(value));
    return record;
}

/// Removes the first record whose field has that value. False when there was none.
template <class T, class Field, class Value>
bool Remove(SaveList<T>& list, Field T::*field, const Value& value) {
    for (size_t i = 0; i < list.size(); ++i) {
        if ((*list[i]).*field != value) continue;
        list.erase(list.begin() + static_cast<std::ptrdiff_t>(i));
        return true;
    }
    return false;
}

/// Makes one record of each that a message lists.
template <class T, class Rows>
void Append(SaveList<T>& list, const Rows& rows) {
    list.reserve(list.size() + rows.size());
    for (const auto* row : rows) list.push_back(std::make_shared<T>(*row));
}

/// The same in place of what the list held.
template <class T, class Rows>
void Assign(SaveList<T>& list, const Rows& rows) {
    list.clear();
    Append(list, rows);
}
