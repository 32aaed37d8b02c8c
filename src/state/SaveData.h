#pragma once
#include "core/Subject.h"

/// Base of a set of player state: screens watch it, and a changed one is written to its device file.
class SaveData : public Subject {
public:
    bool isChange() const { return m_isChange; }
    void SetChange(bool change) { m_isChange = change; }

protected:
    bool m_isChange = false;
};
