#pragma once
#include <algorithm>
#include <cstdint>
#include <list>
#include <vector>

/// Holds records in ascending `index` order. Their addresses stay valid when others are added.
template <class T>
class RecordList {
public:
    const std::vector<const T*>& Records() const { return m_recordList; }
    /// Returns null if there is no record with that index.
    const T* GetRecord(int32_t index) const {
        auto found = std::ranges::lower_bound(m_recordList, index, {}, &T::index);
        return found != m_recordList.end() && (*found)->index == index ? *found : nullptr;
    }
    /// Returns the indexes that stand more than once.
    std::vector<int32_t> Repeated() const;

    void SetRecordList(std::vector<T> records);
    void AddRecordList(std::vector<T> records);
    /// Returns the record with that index, made when there is none.
    T* AddRecord(int32_t index);

private:
    std::list<std::vector<T>> m_blocks;  ///< own the records
    std::vector<const T*> m_recordList;
};
