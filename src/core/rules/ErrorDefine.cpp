/*
 * Shows an error as its code and a value, joined by an underscore, in a popup, or logs it while
 * there is no popup. The other forms turn their values into text and end in the string form of
 * OpenClientError.
 */
#include "core/rules/ErrorDefine.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "ui/base/UIPopup.h"

void ErrorDefine::OpenServerResultError(nsProtocol_HTTP::enumResult result) {
    OpenClientError(S_ResultError, static_cast<int32_t>(result));
}

void ErrorDefine::OpenClientError(int32_t errorCode, int32_t value) {
    OpenClientError(errorCode, std::to_string(value));
}

void ErrorDefine::OpenClientError(int32_t errorCode, const std::string& text) {
    std::string message = Format("ErrorCode : {0}_{1}", errorCode, text);
    if (UIPopup* popup = UIPopup::Instance())
        popup->OpenMsg_Ok(message);
    else
        Log::Error(message);
}

void ErrorDefine::OpenClientErrors(int32_t errorCode, const std::vector<int32_t>& values) {
    std::string text;
    // The values 3 and 7 become "3_7".
    for (int32_t value : values) text.append(text.empty() ? "" : "_").append(std::to_string(value));
    OpenClientError(errorCode, text);
}
