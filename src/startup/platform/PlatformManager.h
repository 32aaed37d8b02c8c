#pragma once
#include <string>

/// The door to the device's game platform.
class PlatformManager {
public:
    static PlatformManager* Instance();

    std::string GetCountryCode() const;
    const std::string& getServerAdress() const { return m_serverAdress; }

private:
    std::string m_serverAdress;
};
