/*
 * Wraps OpenSSL for base64, DES, SHA-256 and password-sealed texts. Seal and Open mirror each
 * other around one byte layout and both get their key from DeriveKey, which remembers the last one
 * per thread. Salt and nonce stand unencrypted at the front, so Open needs only the password and
 * the name besides the text. Bad input to Open comes back as nullopt, while a cipher that fails in
 * Seal throws.
 */
#include "engine/data/Cipher.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <stdexcept>

namespace {
// Byte lengths of the parts in a sealed text; changing one makes texts sealed earlier unreadable.
constexpr size_t kSalt = 16, kNonce = 12, kMac = 16;

unsigned char* Bytes(std::string& text) {
    return reinterpret_cast<unsigned char*>(text.data());
}
const unsigned char* Bytes(std::string_view text) {
    return reinterpret_cast<const unsigned char*>(text.data());
}

struct Context {
    EVP_CIPHER_CTX* context = EVP_CIPHER_CTX_new();
    ~Context() { EVP_CIPHER_CTX_free(context); }
    operator EVP_CIPHER_CTX*() const { return context; }
};

std::optional<std::string> Des(std::string_view bytes, std::string_view key, bool encrypt) {
    if (key.size() != 8 || bytes.size() > INT32_MAX) return std::nullopt;
    // With its three keys alike, triple DES is DES, which the library offers no more by itself.
    std::string keys = std::string(key) + std::string(key) + std::string(key);
    // Padding adds 1 to 8 bytes, so 8 bytes of input grow to 16; the true length is known only
    // after the final call.
    std::string out(bytes.size() + 8, 0);
    int size = 0, rest = 0;
    Context context;
    bool ok = EVP_CipherInit_ex(context, EVP_des_ede3_cbc(), nullptr, Bytes(keys), Bytes(key), encrypt) &&
              EVP_CipherUpdate(context, Bytes(out), &size, Bytes(bytes), static_cast<int>(bytes.size())) &&
              EVP_CipherFinal_ex(context, Bytes(out) + size, &rest);
    if (!ok) return std::nullopt;
    out.resize(size + rest);
    return out;
}

std::string Random(size_t size) {
    std::string bytes(size, 0);
    if (RAND_bytes(Bytes(bytes), static_cast<int>(size)) != 1) throw std::runtime_error("no random bytes");
    return bytes;
}

/// Derives a key, slowly on purpose. The last key is kept, so that saving does not stutter.
std::string DeriveKey(std::string_view password, std::string_view salt) {
    static thread_local std::string known, key;
    // The salt comes first and has a fixed length, so two different pairs of salt and password
    // can't join to the same text. Only one key is kept: opening a text with another salt replaces
    // it, and the next Seal on this thread derives again.
    std::string wanted = std::string(salt) + std::string(password);
    if (wanted == known) return key;
    known = wanted;
    key.assign(32, 0);
    PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()), Bytes(salt),
                      static_cast<int>(salt.size()), 10000, EVP_sha256(), static_cast<int>(key.size()),
                      Bytes(key));
    return key;
}
}  // namespace

std::string Cipher::ToBase64(std::string_view bytes) {
    // EVP_EncodeBlock also writes a closing zero, hence the extra byte: 4 bytes of input need 8
    // characters and 9 bytes of room.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, 0);
    text.resize(EVP_EncodeBlock(Bytes(text), Bytes(bytes), static_cast<int>(bytes.size())));
    return text;
}

std::optional<std::string> Cipher::FromBase64(std::string_view text) {
    std::string plain;
    for (char c : text)
        if (c != ' ' && c != '\n' && c != '\r' && c != '\t') plain += c;
    size_t padding = plain.size() - std::min(plain.size(), plain.find_last_not_of('=') + 1);
    std::string bytes(plain.size() / 4 * 3, 0);
    // An '=' before the trailing ones is refused. EVP_DecodeBlock counts padding as zero bytes, so
    // "QQ==" decodes to 3 bytes, of which the resize below keeps 1.
    bool ok = plain.size() % 4 == 0 && padding <= 2 && plain.size() <= INT32_MAX &&
              plain.find('=') >= plain.size() - padding &&
              EVP_DecodeBlock(Bytes(bytes), Bytes(plain), static_cast<int>(plain.size())) ==
                  static_cast<int>(bytes.size());
    if (!ok) return std::nullopt;
    bytes.resize(bytes.size() - padding);
    return bytes;
}

std::optional<std::string> Cipher::DesEncrypt(std::string_view bytes, std::string_view key) {
    return Des(bytes, key, true);
}

std::optional<std::string> Cipher::DesDecrypt(std::string_view bytes, std::string_view key) {
    return Des(bytes, key, false);
}

// A sealed text: the salt of its key, the nonce, the cipher text, the proof that nothing was changed.
std::string Cipher::Seal(std::string_view bytes, std::string_view password, std::string_view name) {
    static const std::string salt = Random(kSalt);  // one salt for the whole run, so the key is reused
    // The key repeats within a run, so GCM needs a fresh nonce for each text.
    std::string out = salt + Random(kNonce);
    std::string key = DeriveKey(password, std::string_view(out).substr(0, kSalt));
    out.resize(kSalt + kNonce + bytes.size() + kMac);
    unsigned char* at = Bytes(out) + kSalt;
    int size = 0;
    Context context;
    // The name goes in without an output buffer: it is authenticated but not stored. The pointer
    // walks from the nonce at 16 to the cipher text at 28 and on to the tag, which exists only
    // after the final call.
    bool ok = EVP_EncryptInit_ex(context, EVP_aes_256_gcm(), nullptr, Bytes(key), at) &&
              EVP_EncryptUpdate(context, nullptr, &size, Bytes(name), static_cast<int>(name.size())) &&
              EVP_EncryptUpdate(context, at += kNonce, &size, Bytes(bytes), static_cast<int>(bytes.size())) &&
              EVP_EncryptFinal_ex(context, at += bytes.size(), &size) &&
              EVP_CIPHER_CTX_ctrl(context, EVP_CTRL_GCM_GET_TAG, kMac, at);
    if (!ok) throw std::runtime_error("the cipher failed");
    return out;
}

std::optional<std::string> Cipher::Open(std::string_view sealed, std::string_view password,
                                        std::string_view name) {
    // The shortest sealed text, that of empty input, has 16 + 12 + 16 = 44 bytes.
    if (sealed.size() < kSalt + kNonce + kMac || sealed.size() > INT32_MAX) return std::nullopt;
    std::string key = DeriveKey(password, sealed.substr(0, kSalt));
    std::string_view nonce = sealed.substr(kSalt, kNonce);
    std::string_view cipher = sealed.substr(kSalt + kNonce, sealed.size() - kSalt - kNonce - kMac);
    std::string mac(sealed.substr(sealed.size() - kMac));
    std::string out(cipher.size() + 1, 0);
    int size = 0;
    Context context;
    // The tag must be set before the final call, which compares it; until that succeeds, the bytes
    // in out are unproven and must not be returned. A wrong password, a wrong name and changed
    // data all end in the same nullopt.
    bool ok = EVP_DecryptInit_ex(context, EVP_aes_256_gcm(), nullptr, Bytes(key), Bytes(nonce)) &&
              EVP_DecryptUpdate(context, nullptr, &size, Bytes(name), static_cast<int>(name.size())) &&
              EVP_DecryptUpdate(context, Bytes(out), &size, Bytes(cipher), static_cast<int>(cipher.size())) &&
              EVP_CIPHER_CTX_ctrl(context, EVP_CTRL_GCM_SET_TAG, kMac, Bytes(mac)) &&
              EVP_DecryptFinal_ex(context, Bytes(out) + cipher.size(), &size) > 0;
    if (!ok) return std::nullopt;
    out.resize(cipher.size());
    return out;
}

std::string Cipher::Sha256(std::string_view bytes) {
    std::string hash(32, 0);
    EVP_Digest(bytes.data(), bytes.size(), Bytes(hash), nullptr, EVP_sha256(), nullptr);
    return hash;
}
