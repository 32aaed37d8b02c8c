#pragma once
#include <cstdint>
#include <list>
#include <vector>

/// The indexes of records in ascending order, beside the records themselves: searching them is quick.
class RecordKeys {
public:
    /// The position of that index, or -1.
    int Find(int32_t index) const;
    /// The indexes that stand more than once.
    std::vector<int32_t> Repeated() const;

protected:
    /// Sorts the indexes. Gives the old position of each; nothing when they were in order.
    std::vector<uint32_t> Sort();
    std::vector<int32_t> m_indexes;
};

/// Records in ascending `index` order. They stay in their place in memory, whatever is added.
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
    /// The record with that index, made when there is none.
    T* AddRecord(int32_t index);

private:
    std::list<std::vector<T>> m_blocks;  ///< own the records
    std::vector<const T*> m_recordList;
};
