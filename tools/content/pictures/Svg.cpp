#include "tools/content/pictures/Svg.hpp"
#include "engine/base/Object.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Packing.hpp"
#include <fontconfig/fontconfig.h>
#include <librsvg/rsvg.h>
#include <memory>

namespace content {

namespace {

using Handle = std::unique_ptr<RsvgHandle, decltype(&g_object_unref)>;

[[noreturn]] void Throw(GError* error) {
    std::string text = error ? error->message : "unknown";
    g_clear_error(&error);
    throw engine::Error("The SVG can't be drawn: " + text);
}

Handle Open(const std::string& svg) {
    GError* error = nullptr;
    std::unique_ptr<GInputStream, decltype(&g_object_unref)> stream(
        g_memory_input_stream_new_from_data(svg.data(), std::ssize(svg), nullptr), g_object_unref);
    // Without the limit of 10 MB for a word: a painted picture in it is one.
    Handle handle(rsvg_handle_new_from_stream_sync(stream.get(), nullptr, RSVG_HANDLE_FLAG_UNLIMITED, nullptr, &error),
                  g_object_unref);
    if (!handle) Throw(error);
    return handle;
}

}

Picture DrawSvg(const std::string& svg, int width, int height) {
    Handle handle = Open(svg);
    std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy);
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> canvas(cairo_create(surface.get()), cairo_destroy);
    RsvgRectangle whole{0, 0, double(width), double(height)};
    GError* error = nullptr;
    if (!rsvg_handle_render_document(handle.get(), canvas.get(), &whole, &error)) Throw(error);
    cairo_surface_flush(surface.get());

    // Cairo's colours are multiplied by their opacity.
    Picture picture = EmptyPicture(width, height);
    const unsigned char* rows = cairo_image_surface_get_data(surface.get());
    int stride = cairo_image_surface_get_stride(surface.get());
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            std::uint32_t argb = reinterpret_cast<const std::uint32_t*>(rows + std::ptrdiff_t(y) * stride)[x];
            std::uint32_t alpha = argb >> 24;
            if (alpha == 0) continue;
            auto channel = [&](int shift) {
                return static_cast<std::uint8_t>(((argb >> shift & 255) * 255 + alpha / 2) / alpha);
            };
            picture.At(x, height - 1 - y) = {channel(16), channel(8), channel(0), static_cast<std::uint8_t>(alpha)};
        }
    return picture;
}

SvgSize MeasureSvg(const std::string& svg) {
    const Handle handle = Open(svg);
    double width = 0, height = 0;
    if (!rsvg_handle_get_intrinsic_size_in_pixels(handle.get(), &width, &height)) {
        // Some drawing programs leave the size to the web page that shows the drawing.
        gboolean hasViewBox = FALSE;
        RsvgRectangle viewBox{};
        rsvg_handle_get_intrinsic_dimensions(handle.get(), nullptr, nullptr, nullptr, nullptr, &hasViewBox, &viewBox);
        if (!hasViewBox) throw engine::Error("The SVG names no width and height in pixels");
        width = viewBox.width, height = viewBox.height;
    }
    return {static_cast<int>(width + 0.5), static_cast<int>(height + 0.5)};
}

std::string PutIntoSvg(const std::string& png, SvgSize size) {
    const Picture picture = engine::DecodePng(png);
    if (size.width == 0) size = {picture.width, picture.height};
    if (std::abs(double(picture.width) * size.height / picture.height - size.width) > 1)
        throw engine::Error(engine::Format("{0} x {1} pixels don't fit where {2} x {3} are wanted", picture.width,
                                           picture.height, size.width, size.height));
    return engine::Format(
        R"svg(<svg xmlns="http://www.w3.org/2000/svg" width="{0}" height="{1}" viewBox="0 0 {0} {1}">)svg"
        R"svg(<image width="{0}" height="{1}" preserveAspectRatio="none" )svg"
        R"svg(href="data:image/png;base64,{2}"/></svg>)svg",
        size.width, size.height, engine::ToBase64(png));
}

void AddSvgFont(const std::string& file) {
    if (!FcConfigAppFontAddFile(nullptr, reinterpret_cast<const FcChar8*>(file.c_str())))
        throw engine::Error("\"" + file + "\" is no font");
}

}
