#include "engine/assets/Texture.hpp"
#include "engine/base/Guarded.hpp"
#include <algorithm>

namespace engine {

Texture::Texture(std::string name, int width, int height, std::vector<Pixel> pixels)
    : Asset(std::move(name)), width_(width), height_(height), pixels_(std::move(pixels)) {
    if (width < 1 || height < 1) throw Error("A texture needs at least one pixel");
    SetHeight(height);
}

Texture::Texture(std::string name, int width, int height, FileData file, std::function<RawData()> again)
    : Asset(std::move(name)), width_(width), height_(height), file_(std::move(file)), again_(std::move(again)) {
    MarkRows(0, height);
}

Texture::Texture(std::string name, int width, int height, NoPixels)
    : Asset(std::move(name)), width_(width), height_(height) {}

std::span<const Pixel> Texture::Pixels() const {
    if (again_ && !file_ && pixels_.empty())
        Guarded("Reading the picture \"" + Name() + "\" again", [&] { file_ = std::make_shared<RawData>(again_()); });
    if (file_) return {reinterpret_cast<const Pixel*>(file_->bytes.get() + file_->size) - PixelCount(), PixelCount()};
    if (again_) pixels_.resize(PixelCount());
    return pixels_;
}

void Texture::GiveUpPixels() const {
    if (!again_) return;
    pixels_ = std::vector<Pixel>();
    file_ = nullptr;
}

std::vector<Pixel>& Texture::OwnPixels() {
    const std::span<const Pixel> pixels = Pixels();
    if (file_) pixels_.assign(pixels.begin(), pixels.end());
    file_ = nullptr;
    again_ = nullptr;
    return pixels_;
}

void Texture::MarkRows(int first, int end) {
    bands_.resize(static_cast<std::size_t>((height_ + BandHeight - 1) / BandHeight));
    for (int row = first; row < end; row += BandHeight - row % BandHeight)
        bands_[static_cast<std::size_t>(row / BandHeight)] = version_ + 1;
}

std::vector<Pixel> Texture::ReadBlock(int x, int y, int width, int height) const {
    std::vector<Pixel> block;
    if (width < 1 || height < 1) return block;
    const std::span<const Pixel> pixels = Pixels();
    block.reserve(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
    for (int row = y; row < y + height; ++row)
        for (int column = x; column < x + width; ++column) {
            bool inside = row >= 0 && row < height_ && column >= 0 && column < width_;
            block.push_back(inside ? pixels[static_cast<std::size_t>(row * width_ + column)] : Pixel());
        }
    return block;
}

void Texture::SetPixels(std::vector<Pixel> pixels) {
    if (pixels.size() != OwnPixels().size()) throw Error("\"" + Name() + "\" has another number of pixels");
    pixels_ = std::move(pixels);
    MarkRows(0, height_);
}

void Texture::WriteBlock(int x, int y, int width, int height, std::span<const Pixel> pixels) {
    if (x < 0 || y < 0 || width < 0 || height < 0 || x > width_ - width || y > height_ - height ||
        pixels.size() != static_cast<std::size_t>(width) * static_cast<std::size_t>(height))
        throw Error("The block does not fit into \"" + Name() + "\"");
    std::vector<Pixel>& all = OwnPixels();
    for (int row = 0; row < height; ++row)
        std::copy_n(pixels.begin() + row * width, width, all.begin() + (y + row) * width_ + x);
    MarkRows(y, y + height);
}

void Texture::SetHeight(int height) {
    if (height < 1) throw Error("A texture needs at least one pixel");
    OwnPixels().resize(static_cast<std::size_t>(width_) * static_cast<std::size_t>(height));
    height_ = height;
    MarkRows(0, height);
}

AssetWriter WriteTexture(int width, int height, std::span<const Pixel> pixels) {
    AssetWriter data;
    data.Put(width);
    data.Put(height);
    data.PutList(pixels);
    return data;
}

MakeAsset ReadTexture(const std::string& name, AssetReader& data) {
    int width = data.Get<int>(), height = data.Get<int>();
    const std::size_t count = data.GetListInPlace<Pixel>().size();
    if (width < 1 || height < 1 || count != static_cast<std::size_t>(width) * static_cast<std::size_t>(height))
        throw Error("The picture has another number of pixels");
    return [=, file = data.memory, again = data.again](const UsedAssets&) {
        return new Texture(name, width, height, file, again);
    };
}

}
