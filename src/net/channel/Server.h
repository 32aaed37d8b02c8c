#pragma once
#include <memory>
#include <vector>

#include "base/DateTime.h"
#include "engine/core/Component.h"
#include "state/base/SaveDataControl.h"

/// The link to the game server, and the owner of the player's state.
class Server : public Component {
public:
    static Server* Instance();

    virtual void Init() {}
    virtual void UpdateLogic();

    /// The set of exactly that class.
    template <class T>
    T* GetSaveData() const {
        return static_cast<T*>(GetSaveData(typeid(T)));
    }
    SaveData* GetSaveData(const std::type_info& type) const;
    void LoadFile();
    /// A new session: empties all sets but those that the device keeps.
    virtual void InitSaveData();
    /// The account is gone: empties those that the device keeps, too.
    void ClearFileSaveData();

    /// The server's wall clock; the device's until the server has told its time. It moves in whole seconds.
    DateTime getNowTime();
    void SetServerTime(int64_t unixSeconds);

    int64_t userCSN = 0;  ///< the character's serial

protected:
    std::vector<std::unique_ptr<ISaveDataControl>> m_saveDataList;

private:
    bool m_isServerTime = false;
    DateTime m_serverTime;
    double m_startTime = 0;  ///< the engine's time when m_serverTime was right
};
