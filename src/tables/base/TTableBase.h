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

    /// Loads the asset. A broken one is logged and leaves the table empty.
    virtual void Load() = 0;

    // These build the asset from the sheets in content/.
    virtual bool Write() = 0;
    virtual void LoadExcel(const std::string& /*sheetName*/, Sheet& /*rows*/) {}
    /// Loads JSON text. Returns the error, or an empty string on success.
    virtual std::string LoadJson(const std::string& /*text*/) { return "this table is made of sheets"; }

protected:
    const std::string m_path;
    const ClassFileSave& m_fileSave;
};

/// A table of records that are found by index. The member definitions are in TableBody.h, which only the
/// table's own .cpp includes.
template <class T>
class TTableBase : public TableBase {
public:
    TTableBase(const ClassFileSave& fileSave, std::string path);
    ~TTableBase() override;

    /// Returns the records in ascending index order.
    const std::vector<const T*>& getRecordList() const { return m_recordList.Records(); }
    /// Returns null and logs a warning if there is no such record.
    const T* GetRecord(int32_t index) const;
    bool IsHasRecord(int32_t index) const { return m_recordList.GetRecord(index); }
    /// Returns the records with those indexes, skipping missing ones.
    std::vector<const T*> GetRecords(const std::vector<int32_t>& indexes) const;
    /// Returns the first record that passes the test, or null.
    template <class Test>
    const T* Find(Test test) const {
        for (const T* record : getRecordList())
            if (test(*record)) return record;
        return nullptr;
    }
    /// Returns all records that pass the test, in index order.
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

    /// Returns the record with that index, creating it if needed. Only the importer and tests call this.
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
