#pragma once
#include <typeinfo>

#include "base/Subject.h"

/// A set of the player's state. Observers are notified once per frame after a change, and a set with a device
/// file is saved once.
class SaveData : public Subject {
public:
    bool isChange() const { return m_isChange; }
    void SetChange(bool change) { m_isChange = change; }

protected:
    static SaveData* Registered(const std::type_info& type);

    bool m_isChange = false;  ///< the device file has to be written
};

/// The base of each set: SaveData_User::Instance() is the one that the server object holds.
template <class T>
class TSaveData : public SaveData {
public:
    static T* Instance() { return static_cast<T*>(Registered(typeid(T))); }
};
