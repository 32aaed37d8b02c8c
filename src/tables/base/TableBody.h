/*
 * Defines the members of the table templates, which load, look up, import and write records.
 * Records sit in blocks, and a separate list of pointers to them is kept sorted by index. Load
 * replaces all blocks, while LoadExcel and AddRecord add one more, so earlier pointers stay valid
 * only in the second case. Import keeps repeated indexes until ResolveSameIndex drops them.
 */
#pragma once
#include <map>
#include <set>
#include <typeinfo>

#include "tables/base/ClassFileSave.h"
#include "tables/base/TTableBase.h"
#include "tables/import/SheetRow.h"

// The operations of every table. A table's own .cpp includes them and says once
//
//     template class TTableBase<QuestRecord>;
//
// so that nobody else has to compile them.

void LogTableMiss(const std::type_info& record, int32_t index);
void LogSameIndex(const std::type_info& record, int32_t index);

/// Returns the table's records by one of their fields, each group in the table's order.
template <class T, class K>
std::map<K, std::vector<const T*>> GroupRecords(const TTableBase<T>& table, K T::*field) {
    // The groups point into the table, so they must be rebuilt once its records are replaced.
    std::map<K, std::vector<const T*>> groups;
    for (const T* record : table.getRecordList()) groups[record->*field].push_back(record);
    return groups;
}
template <class K, class T>
const std::vector<T>& GroupOf(const std::map<K, std::vector<T>>& groups, K key) {
    // One shared empty list lets a missing key return a reference that outlives the call.
    static const std::vector<T> none;
    auto found = groups.find(key);
    return found == groups.end() ? none : found->second;
}

template <class T>
void RecordList<T>::SetRecordList(std::vector<T> records) {
    // The pointers go first because they point into the blocks.
    m_recordList.clear();
    m_blocks.clear();
    AddRecordList(std::move(records));
}

template <class T>
void RecordList<T>::AddRecordList(std::vector<T> records) {
    m_blocks.push_back(std::move(records));
    // Pointers are taken after the move, from the block's final home, and a block must not grow
    // afterwards.
    for (const T& record : m_blocks.back()) m_recordList.push_back(&record);
    // The sort is stable, so among equal indexes the one added last stands last. ResolveSameIndex
    // relies on this.
    std::ranges::stable_sort(m_recordList, {}, &T::index);
}

template <class T>
std::vector<int32_t> RecordList<T>::Repeated() const {
    std::vector<int32_t> repeated;
    // Equal indexes are neighbours in the sorted list. One that stands three times is reported
    // twice.
    for (size_t i = 1; i < m_recordList.size(); ++i)
        if (m_recordList[i]->index == m_recordList[i - 1]->index) repeated.push_back(m_recordList[i]->index);
    return repeated;
}

template <class T>
T* RecordList<T>::AddRecord(int32_t index) {
    if (!GetRecord(index)) {
        std::vector<T> one(1);
        // The index must be set before the record is added, since the list sorts by it.
        one[0].index = index;
        AddRecordList(std::move(one));
    }
    return const_cast<T*>(GetRecord(index));
}

template <class T>
TTableBase<T>::TTableBase(const ClassFileSave& fileSave, std::string path)
    : TableBase(fileSave, std::move(path)) {}

template <class T>
TTableBase<T>::~TTableBase() = default;

template <class T>
const T* TTableBase<T>::GetRecord(int32_t index) const {
    const T* record = m_recordList.GetRecord(index);
    if (!record) LogTableMiss(typeid(T), index);
    return record;
}

template <class T>
std::vector<const T*> TTableBase<T>::GetRecords(const std::vector<int32_t>& indexes) const {
    std::vector<const T*> records;
    for (int32_t index : indexes)
        if (const T* record = GetRecord(index)) records.push_back(record);
    return records;
}

template <class T>
void TTableBase<T>::Load() {
    std::vector<T> records;
    if (m_fileSave.LoadRes(m_path, records)) m_recordList.SetRecordList(std::move(records));
    // OnLoad also runs when loading failed, so it must cope with an empty list.
    OnLoad();
}

template <class T>
T* TTableBase<T>::AddRecord(int32_t index) {
    return m_recordList.AddRecord(index);
}

template <class T>
bool TTableBase<T>::Write() {
    CheckSameIndex();
    std::vector<T> records = CopyRecords();
    return m_fileSave.Save(m_fileSave.GetResPath(m_path), records);
}

template <class T>
void TTableBase<T>::LoadExcel(const std::string&, Sheet& rows) {
    std::vector<T> records;
    std::set<int32_t> indexes;
    rows.EachRow([&](SheetRow& row) {
        T record;
        if (m_loadExcelAction)
            m_loadExcelAction(record, row);
        else
            record.LoadExcel(row);
        // Lines without a positive index are no records.
        if (record.index <= 0) return;
        // The table knows only earlier sheets until the loop ends, so the set catches repeats
        // within this one.
        if (IsHasRecord(record.index) || !indexes.insert(record.index).second)
            row.Mistake("[index] stands twice : " + std::to_string(record.index));
        records.push_back(std::move(record));
    });
    m_recordList.AddRecordList(std::move(records));
}

template <class T>
void TTableBase<T>::CheckSameIndex() const {
    for (int32_t index : m_recordList.Repeated()) LogSameIndex(typeid(T), index);
}

template <class T>
void TTableBase<T>::ResolveSameIndex() {
    std::vector<T> kept;
    for (T& record : CopyRecords()) {
        // For indexes 3, 3, 5 the second 3 replaces the first.
        if (!kept.empty() && kept.back().index == record.index) kept.pop_back();
        kept.push_back(std::move(record));
    }
    m_recordList.SetRecordList(std::move(kept));
}

template <class T>
std::vector<T> TTableBase<T>::CopyRecords() const {
    std::vector<T> records;
    for (const T* record : getRecordList()) records.push_back(*record);
    return records;
}
