#pragma once

namespace nsProtocol_HTTP {
struct S2C_CharacterInfo;
struct S2C_CharacterInfo_2;
struct S2C_CharacterInfo_3;
struct S2C_CharacterInfo_4;
}  // namespace nsProtocol_HTTP

// The four answers that bring a whole account, one after the other. The last one's sender stores the
// finished sub-tutorials itself, after its callback.
void ApplyCharacterInfo(const nsProtocol_HTTP::S2C_CharacterInfo& answer);
void ApplyCharacterInfo(const nsProtocol_HTTP::S2C_CharacterInfo_2& answer);
void ApplyCharacterInfo(const nsProtocol_HTTP::S2C_CharacterInfo_3& answer);
void ApplyCharacterInfo(const nsProtocol_HTTP::S2C_CharacterInfo_4& answer);
