#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace nsProtocol_HTTP {
enum class enumResult : uint8_t;
}

/// Shows an error code to the player, so that a bug report can quote it.
class ErrorDefine {
public:
    static constexpr int32_t C_EventShopNull = 100000;
    static constexpr int32_t C_EventGroupNull = 100001;
    static constexpr int32_t C_LocalTuto = 100002;
    static constexpr int32_t C_CostEvent = 100003;
    static constexpr int32_t S_ResultError = 200001;
    static constexpr int32_t P_PatchLangNotMatch = 300001;

    static void OpenServerResultError(nsProtocol_HTTP::enumResult result);
    // Shows the code together with a value that tells what it is about.
    static void OpenClientError(int32_t errorCode, int32_t value);
    static void OpenClientError(int32_t errorCode, const std::string& text);
    static void OpenClientErrors(int32_t errorCode, const std::vector<int32_t>& values);
};
