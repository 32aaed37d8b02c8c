#pragma once
#include <memory>
#include <string>
#include <typeinfo>

#include "state/base/SaveData.h"

class Record;
class StringFileSave;

/// Owns one set: renews it, and keeps it in its device file when it has one.
class ISaveDataControl {
public:
    virtual ~ISaveDataControl() = default;

    const std::type_info& GetSaveType() const { return m_saveType; }
    virtual SaveData* GetSaveData() = 0;
    bool IsFileSave() const { return m_fileSave != nullptr; }
    bool IsNeedInit() const { return m_isNeedInit; }  ///< emptied when the account is withdrawn

    /// Empties the set. It keeps its address but loses its observers.
    virtual void Init() = 0;
    /// Loads the device file. A missing file leaves the set unchanged; an unreadable one resets it.
    void Load();
    bool Save();
    /// Notifies the observers, advances the set's timers and saves its file, each if needed.
    void Update();

protected:
    ISaveDataControl(const std::type_info& type, std::string path, std::shared_ptr<StringFileSave> fileSave,
                     bool isNeedInit)
        : m_saveType(type),
          m_path(std::move(path)),
          m_fileSave(std::move(fileSave)),
          m_isNeedInit(isNeedInit) {}
    virtual Record* GetRecord() = 0;  ///< the set as its file has it

private:
    const std::type_info& m_saveType;
    const std::string m_path;
    const std::shared_ptr<StringFileSave> m_fileSave;
    const bool m_isNeedInit;
    double m_retryTime = 0;  ///< when a failed write may be tried again
};

template <class T>
class SaveDataControl : public ISaveDataControl {
public:
    SaveDataControl() : ISaveDataControl(typeid(T), {}, nullptr, true) {}
    SaveDataControl(std::string path, std::shared_ptr<StringFileSave> fileSave, bool isNeedInit)
        : ISaveDataControl(typeid(T), std::move(path), std::move(fileSave), isNeedInit) {}

    T* GetSaveData() override { return &m_saveData; }
    void Init() override {
        std::destroy_at(&m_saveData);
        std::construct_at(&m_saveData);
    }

private:
    Record* GetRecord() override {
        if constexpr (std::is_base_of_v<Record, T>) return &m_saveData;
        return nullptr;
    }

    T m_saveData;
};
