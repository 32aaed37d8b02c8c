/*
 * Turns pixels into runs and back. Pack gathers single pixels into a listed run until at least two
 * in a row match those above or are alike, then writes that list and the repeating run. Open reads
 * the mark and the size and keeps a view of the rest. Unpack walks that view and checks each run
 * against the room left and the bytes that remain.
 */
#include "engine/gfx/PackedPicture.h"

#include <algorithm>
#include <cstring>

namespace {
constexpr std::string_view kMark = "PIX1";
constexpr size_t kPixel = 4;  // bytes

enum RunKind : uint32_t {
    kListed,    ///< its pixels follow
    kRepeated,  ///< one pixel follows
    kAsAbove,   ///< it repeats the row above, and is no longer than a row
    kKinds = 4
};

// Writes the low seven bits first and sets the top bit while more follow: 300 becomes the bytes
// 0xAC 0x02.
void PutNumber(std::string& to, size_t number) {
    for (; number >= 0x80; number >>= 7) to += static_cast<char>(number | 0x80);
    to += static_cast<char>(number);
}

bool TakeNumber(std::string_view& from, uint32_t& number) {
    number = 0;
    // Five bytes are the limit; a number that has not ended by then, or when the bytes run out, is
    // refused.
    for (int shift = 0; shift < 32 && !from.empty(); shift += 7) {
        const auto byte = static_cast<uint8_t>(from.front());
        from.remove_prefix(1);
        number |= static_cast<uint32_t>(byte & 0x7f) << shift;
        if (byte < 0x80) return true;
    }
    return false;
}

/// Counts the pixels from `at` on, up to `end`, that equal the one `back` pixels before them.
size_t CountAlike(const uint8_t* pixels, size_t at, size_t end, size_t back) {
    size_t i = at;
    // `i >= back` keeps the comparison inside the picture, so nothing in the first row counts as
    // equal to a row above.
    while (i < end && i >= back && !std::memcmp(pixels + i * kPixel, pixels + (i - back) * kPixel, kPixel))
        ++i;
    return i - at;
}
}  // namespace

std::string PackedPicture::Pack(std::span<const uint8_t> pixels, uint32_t width, uint32_t height) {
    std::string bytes(kMark);
    PutNumber(bytes, width);
    PutNumber(bytes, height);
    const auto put = [&](RunKind kind, size_t first, size_t length) {
        if (length == 0) return;
        PutNumber(bytes, length * kKinds + kind);
        const size_t given = kind == kListed ? length : kind == kRepeated ? 1 : 0;
        bytes.append(reinterpret_cast<const char*>(&pixels[first * kPixel]), given * kPixel);
    };
    const size_t count = pixels.size() / kPixel;
    size_t written = 0;
    for (size_t at = 0; at < count;) {
        // Stops after one row, which Unpack relies on when it copies from the row above.
        const size_t asAbove = CountAlike(pixels.data(), at, std::min(count, at + width), width);
        const size_t repeated = 1 + CountAlike(pixels.data(), at + 1, count, 1);
        if (std::max(asAbove, repeated) < 2) {
            ++at;
            continue;
        }
        put(kListed, written, at - written);
        // On a tie the row above wins, as its run stores no pixel.
        put(asAbove >= repeated ? kAsAbove : kRepeated, at, std::max(asAbove, repeated));
        written = at += std::max(asAbove, repeated);
    }
    put(kListed, written, count - written);
    return bytes;
}

std::optional<PackedPicture> PackedPicture::Open(std::string_view bytes) {
    if (!bytes.starts_with(kMark)) return std::nullopt;
    bytes.remove_prefix(kMark.size());
    PackedPicture picture;
    if (!TakeNumber(bytes, picture.width) || !TakeNumber(bytes, picture.height)) return std::nullopt;
    if (picture.width == 0 || picture.height == 0) return std::nullopt;
    picture.m_runs = bytes;
    return picture;
}

bool PackedPicture::Unpack(std::span<uint8_t> pixels) const {
    const size_t row = width * kPixel;
    std::string_view runs = m_runs;
    size_t at = 0;
    for (uint32_t head; TakeNumber(runs, head);) {
        const size_t size = head / kKinds * kPixel;
        // `at` never exceeds the size, so the subtraction cannot wrap around.
        if (size > pixels.size() - at) return false;
        uint8_t* to = pixels.data() + at;
        if (head % kKinds == kListed && size <= runs.size()) {
            std::memcpy(to, runs.data(), size);
            runs.remove_prefix(size);
        } else if (head % kKinds == kRepeated && kPixel <= runs.size()) {
            uint32_t pixel;
            std::memcpy(&pixel, runs.data(), kPixel);
            for (size_t i = 0; i < size; i += kPixel) std::memcpy(to + i, &pixel, kPixel);
            runs.remove_prefix(kPixel);
        } else if (head % kKinds == kAsAbove && row <= at && size <= row) {
            // As the run is no longer than a row, source and target do not overlap, which memcpy
            // requires.
            std::memcpy(to, to - row, size);
        } else {
            return false;
        }
        at += size;
    }
    return at == pixels.size();
}

void PackedPicture::Premultiply(std::span<uint8_t> pixels) {
    // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255, which is 100.
    for (uint8_t *p = pixels.data(), *end = p + pixels.size(); p < end; p += kPixel)
        for (int i = 0; i < 3; ++i) p[i] = static_cast<uint8_t>((p[i] * p[3] + 127) / 255);
}
