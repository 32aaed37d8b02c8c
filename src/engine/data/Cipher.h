#pragma once
#include <optional>
#include <string>
#include <string_view>

/// Ciphers and encodings. Functions return nullopt for invalid input.
class Cipher {
public:
    static std::string ToBase64(std::string_view bytes);
    static std::optional<std::string> FromBase64(
        std::string_view text);  ///< blanks and line ends don't count

    /// Uses DES in CBC mode with PKCS#7 padding; the 8 key bytes are also the initialisation vector. DES is
    /// not secure: only the version manifest uses it.
    static std::optional<std::string> DesEncrypt(std::string_view bytes, std::string_view key);
    static std::optional<std::string> DesDecrypt(std::string_view bytes, std::string_view key);

    /// Encrypts and authenticates bytes with a password and a name. Decrypting needs both, and fails if the
    /// data was changed.
    static std::string Seal(std::string_view bytes, std::string_view password, std::string_view name);
    static std::optional<std::string> Open(std::string_view sealed, std::string_view password,
                                           std::string_view name);

    static std::string Sha256(std::string_view bytes);  ///< 32 bytes
};
