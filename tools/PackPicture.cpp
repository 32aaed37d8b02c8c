// Turns a picture of the build into the form that the game loads quickly (engine/gfx/PackedPicture.h).
//
//     pack_picture IN.png OUT.pix
#include <png.h>

#include <fstream>
#include <iostream>
#include <vector>

#include "engine/gfx/PackedPicture.h"

int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "pack_picture IN.png OUT.pix\n";
        return 2;
    }
    png_image image{.version = PNG_IMAGE_VERSION};
    const bool isOpen = png_image_begin_read_from_file(&image, arguments[1]);
    // Must come after the header read, which sets the format itself, and before PNG_IMAGE_SIZE,
    // which depends on it: 10 by 5 RGBA pixels take 200 bytes.
    image.format = PNG_FORMAT_RGBA;
    std::vector<uint8_t> pixels(isOpen ? PNG_IMAGE_SIZE(image) : 0);
    // A stride of 0 means rows without gaps; on failure libpng leaves the reason in message.
    if (!isOpen || !png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr)) {
        std::cerr << arguments[1] << ": " << image.message << "\n";
        return 1;
    }
    PackedPicture::Premultiply(pixels);
    std::ofstream file(arguments[2], std::ios::binary);
    // Without the flush, a failed write of buffered bytes could still return 0.
    if (file << PackedPicture::Pack(pixels, image.width, image.height) << std::flush) return 0;
    std::cerr << arguments[2] << ": cannot be written\n";
    return 1;
}
