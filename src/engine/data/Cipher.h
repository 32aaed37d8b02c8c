#pragma once
#include <optional>
#include <string>
#include <string_view>

/// Ciphers and codes. Nothing comes back where the input is not what it should be.
class Cipher {
public:
    static std::string ToBase64(std::string_view bytes);
    static std::optional<std::string> FromBase64(
        std::string_view text);  ///< blanks and line ends don't count

    /// DES in CBC mode with PKCS#7 padding; the 8 bytes of the key are the initialisation vector too. It
    /// keeps no secret and is here for the version manifest alone.
    static std::optional<std::string> DesEncrypt(std::string_view bytes, std::string_view key);
    static std::optional<std::string> DesDecrypt(std::string_view bytes, std::string_view key);

    /// Closes the bytes with a password, together with a name that has to be given again to open them.
    /// What was changed on the way doesn't open.
    static std::string Seal(std::string_view bytes, std::string_view password, std::string_view name);
    static std::optional<std::string> Open(std::string_view sealed, std::string_view password,
                                           std::string_view name);

    static std::string Sha256(std::string_view bytes);  ///< 32 bytes
};
