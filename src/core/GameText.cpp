#include "core/GameText.h"

#include "engine/core/Log.h"

std::string GetText(int32_t index) {
    Log::Missing("StringTable::GetText()");
    return "idx : " + std::to_string(index);
}
