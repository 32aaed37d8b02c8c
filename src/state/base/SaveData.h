#pragma once
#include <typeinfo>

#include "base/Subject.h"

/// A set of the player's state. Screens watch it; what changed it in a frame is told once, and written once
/// when the set has a device file.
class SaveData : public Subject {
public:
    bool isChange() const { return m_isChange; }
    void SetChange(bool change) { m_isChange = change; }

protected:
    static SaveData* Registered(const std::type_info& type);

    bool m_isChange = false;  ///< the device file is behind
};

/// The base of each set: SaveData_User::Instance() is the one that the server object holds.
template <class T>
class TSaveData : public SaveData {
public:
    static T* Instance() { return static_cast<T*>(Registered(typeid(T))); }
};
