/*
 * Reaches the player's settings through the server and tells which countries are enabled.
 */
#include "state/SaveData_Option.h"

#include "engine/core/EnumName.h"
#include "net/Server.h"

SaveData_Option* SaveData_Option::Instance() {
    Server* server = Server::Instance();
    // Null as long as there is no server, so callers must test the result.
    return server ? server->GetSaveData<SaveData_Option>() : nullptr;
}

bool SaveData_Option::IsEnableCountry(eCOUNTRY_TYPE country) const {
    switch (country) {
        case eCOUNTRY_TYPE::all:
        case eCOUNTRY_TYPE::kr:
            return true;
        case eCOUNTRY_TYPE::hr:
            return false;
    }
    // A value outside the three cases is logged and counts as disabled.
    Log::Error("none code : " + EnumName(country));
    return false;
}
