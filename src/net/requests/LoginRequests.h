#pragma once
#include <cstdint>
#include <string>

#include "net/channel/PacketData.h"

enum class eLOGIN_KIND;

// A login is two chains of requests, and each calls back once, at its end:
//   PacketData{ePACKET_TYPE::first} goes on with `login`;
//   PacketData{ePACKET_TYPE::enterWorld} goes on with the four `char_info`, or reports `need_nickname`.

/// Only the answer to `first` sends it.
struct PacketData_Login : PacketData {
    PacketData_Login(std::string userIdx, std::string token, eLOGIN_KIND loginKind, std::string countryCode)
        : PacketData(ePACKET_TYPE::login),
          userIdx(std::move(userIdx)),
          token(std::move(token)),
          loginKind(loginKind),
          countryCode(std::move(countryCode)) {}

    std::string userIdx;  ///< the user id of the platform
    std::string token;
    eLOGIN_KIND loginKind;
    std::string countryCode;
};

/// Goes on with the four `char_info`.
struct PacketData_CharacterCreate : PacketData {
    PacketData_CharacterCreate(std::string nickname, int32_t tamerId)
        : PacketData(ePACKET_TYPE::char_crate), nickname(std::move(nickname)), tamerId(tamerId) {}

    std::string nickname;
    int32_t tamerId;
};
