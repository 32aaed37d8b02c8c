#pragma once
#include <cstdint>
#include <list>
#include <vector>

/// Holds the records' indexes in a sorted array of their own, which makes searching fast.
class RecordKeys {
public:
    /// Returns the position of that index, or -1.
    int Find(int32_t index) const;
    /// Returns the indexes that stand more than once.
    std::vector<int32_t> Repeated() const;

protected:
    /// Sorts the indexes and returns the old position of each, or an empty list if they were already sorted.
    std::vector<uint32_t> Sort();
    std::vector<int32_t> m_indexes;
};

/// Holds records in ascending `index` order. Their addresses stay valid when others are added.
template <class T>
class RecordList : public RecordKeys {
public:
    const std::vector<const T*>& Records() const { return m_recordList; }
    const T* GetRecord(int32_t index) const {
        int position = Find(index);
        return position < 0 ? nullptr : m_recordList[position];
    }

    void SetRecordList(std::vector<T> records);
    void AddRecordList(std::vector<T> records);
    /// Returns the record with that index, made when there is none.
    T* AddRecord(int32_t index);

private:
    std::list<std::vector<T>> m_blocks;  ///< own the records
    std::vector<const T*> m_recordList;
};
