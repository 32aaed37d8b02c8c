#pragma once
#include <memory>
#include <typeinfo>
#include <vector>

#include "core/DateTime.h"
#include "engine/core/Component.h"
#include "engine/core/Log.h"
#include "state/SaveData.h"

/// The link to the game server, and the owner of the player's state.
class Server : public Component {
public:
    static Server* Instance();

    virtual void Init() {}
    virtual void UpdateLogic();

    /// The server's wall clock; the device's until the server has told its time.
    virtual DateTime getNowTime() const;

    /// The set of exactly that class.
    template <class T>
    T* GetSaveData() {
        for (const auto& data : m_saveDataList)
            if (typeid(*data) == typeid(T)) return static_cast<T*>(data.get());
        Log::Error("error : " + TypeName<T>());
        return nullptr;
    }

protected:
    std::vector<std::unique_ptr<SaveData>> m_saveDataList;
};
