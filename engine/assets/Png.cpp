#include "engine/assets/Png.hpp"
#include <png.h>

namespace engine {
namespace {

png_image NewImage(int width = 0, int height = 0) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.format = PNG_FORMAT_RGBA;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    return image;
}

// A negative distance between the rows turns the picture upside down, as files begin at the top.
png_int_32 RowStep(const png_image& image) { return -static_cast<png_int_32>(PNG_IMAGE_ROW_STRIDE(image)); }

void Check(const png_image& image, int succeeded) {
    if (!succeeded) throw Error(std::string("PNG: ") + image.message);
}

}

std::string EncodePng(const Picture& picture) {
    png_image image = NewImage(picture.width, picture.height);
    png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
    std::string file(size, '\0');
    Check(image,
          png_image_write_to_memory(&image, file.data(), &size, 0, picture.pixels.data(), RowStep(image), nullptr));
    file.resize(size);
    return file;
}

Picture DecodePng(std::string_view file) {
    png_image image = NewImage();
    Check(image, png_image_begin_read_from_memory(&image, file.data(), file.size()));
    image.format = PNG_FORMAT_RGBA;
    Picture picture{static_cast<int>(image.width), static_cast<int>(image.height), {}};
    picture.pixels.resize(std::size_t(image.width) * image.height);
    Check(image, png_image_finish_read(&image, nullptr, picture.pixels.data(), RowStep(image), nullptr));
    return picture;
}

}
