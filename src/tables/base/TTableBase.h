#pragma once
#include <functional>
#include <string>

#include "tables/base/RecordBase.h"
#include "tables/base/RecordList.h"

class ClassFileSave;
class Sheet;

/// A part of the game's content, read from one asset. Nothing changes it while the game runs.
class TableBase {
public:
    TableBase(const ClassFileSave& fileSave, std::string path)
        : m_path(std::move(path)), m_fileSave(fileSave) {}
    virtual ~TableBase() = default;
    TableBase(const TableBase&) = delete;

    const std::string& getPath() const { return m_path; }

    /// A broken asset leaves the table empty, with a line in the log.
    virtual void Load() = 0;

    // What makes the asset from the sheets of content/.
    virtual bool Write() = 0;
    virtual void LoadExcel(const std::string& /*sheetName*/, Sheet& /*rows*/) {}
    /// Gives what is wrong with the text; empty when it was taken.
    virtual std::string LoadJson(const std::string& /*text*/) { return "this table is made of sheets"; }

protected:
    const std::string m_path;
    const ClassFileSave& m_fileSave;
};

/// A table of records that are found by their index. What its operations do stands in TableBody.h, for the
/// table's own file alone.
template <class T>
class TTableBase : public TableBase {
public:
    TTableBase(const ClassFileSave& fileSave, std::string path);
    ~TTableBase() override;

    /// In ascending index order.
    const std::vector<const T*>& getRecordList() const { return m_recordList.Records(); }
    /// Null, with a warning in the log, when there is none.
    const T* GetRecord(int32_t index) const;
    bool IsHasRecord(int32_t index) const { return m_recordList.Find(index) >= 0; }
    /// The records of those indexes that there are.
    std::vector<const T*> GetRecords(const std::vector<int32_t>& indexes) const;
    /// The first record that passes the test, or null.
    template <class Test>
    const T* Find(Test test) const {
        for (const T* record : getRecordList())
            if (test(*record)) return record;
        return nullptr;
    }
    /// All that pass it, in index order.
    template <class Test>
    std::vector<const T*> Select(Test test) const {
        std::vector<const T*> records;
        for (const T* record : getRecordList())
            if (test(*record)) records.push_back(record);
        return records;
    }

    void Load() override;
    /// Builds what a table keeps beside its list: groups, dictionaries. Every Load ends with it.
    virtual void OnLoad() {}

    /// The record with that index, made when there is none. Only while content is made, and in tests.
    T* AddRecord(int32_t index);
    bool Write() override;
    void LoadExcel(const std::string& sheetName, Sheet& rows) override;
    virtual void CheckSameIndex() const;
    /// Keeps the last record of each index.
    virtual void ResolveSameIndex();

protected:
    std::vector<T> CopyRecords() const;

    RecordList<T> m_recordList;
    std::function<void(T&, SheetRow&)> m_loadExcelAction;  ///< reads a line in place of the record's own way
};
