#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

/// The form in which the build stores pictures (".pix"). It is larger than PNG, but unpacks about as fast as
/// memory is written, so a screen can load its pictures in the frame in which it opens.
///
/// A file holds "PIX1", the width and the height, and then runs of premultiplied pixels from the top left on.
/// A run begins with its length times four plus its kind. Numbers have seven bits a byte, the lowest first.
class PackedPicture {
public:
    /// `pixels` are red, green, blue and alpha bytes.
    static std::string Pack(std::span<const uint8_t> pixels, uint32_t width, uint32_t height);
    /// Reads the size. Returns nothing if the bytes are no such picture. They must outlive the result.
    static std::optional<PackedPicture> Open(std::string_view bytes);
    /// Returns false unless the runs fill `pixels` exactly.
    bool Unpack(std::span<uint8_t> pixels) const;

    static void Premultiply(std::span<uint8_t> pixels);

    uint32_t width = 0, height = 0;

private:
    std::string_view m_runs;
};
