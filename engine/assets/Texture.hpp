#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"
#include "engine/base/Math.hpp"
#include <functional>
#include <span>
#include <vector>

namespace engine {

// A picture of RGBA pixels, rows from the bottom to the top. Their colours are premultiplied by their opacity, so that
// smooth scaling doesn't mix the colours of invisible pixels into the edges. The renderer copies the pixels when the
// texture is first drawn and after each Upload. They stay readable: those of a bundle are freed then, and read from its
// file again when they are needed.
class Texture : public Asset {
public:
    Texture(std::string name, int width, int height, std::vector<Pixel> pixels = {});
    // The pixels are the end of a file's data. With `again`, which reads it once more, they don't have to stay in memory.
    using FileData = std::shared_ptr<const RawData>;
    Texture(std::string name, int width, int height, FileData file, std::function<RawData()> again);

    int Width() const { return width_; }
    int Height() const { return height_; }
    std::span<const Pixel> Pixels() const;
    // Call this once the renderer has the pixels. Does nothing if they couldn't be read again.
    void GiveUpPixels() const;
    // The size of the pixels that are in memory now, in bytes.
    std::size_t MemorySize() const { return pixels_.capacity() * sizeof(Pixel) + (file_ ? file_->size : 0); }
    // A block by its lower left corner; what lies outside reads as transparent.
    std::vector<Pixel> ReadBlock(int x, int y, int width, int height) const;
    // Takes as many pixels as the texture has.
    void SetPixels(std::vector<Pixel> pixels);
    void WriteBlock(int x, int y, int width, int height, std::span<const Pixel> pixels);
    // Adds transparent rows at the top, or takes some away.
    void SetHeight(int height);
    // Shows the written pixels.
    void Upload() { ++version_; }
    std::uint32_t Version() const { return version_; }
    // For each band of rows, the version that last changed it, so that only changed bands are copied.
    static constexpr int BandHeight = 64;
    std::span<const std::uint32_t> BandVersions() const { return bands_; }

    // The channels hold glyphs (engine/text/GlyphAtlas.hpp) instead of colours.
    bool holdsGlyphs = false;

protected:
    // For textures that only exist on the graphics device.
    struct NoPixels {};
    Texture(std::string name, int width, int height, NoPixels);

private:
    std::size_t PixelCount() const { return static_cast<std::size_t>(width_) * static_cast<std::size_t>(height_); }
    void MarkRows(int first, int end);
    // The pixels to be changed, which only exist in memory from now on.
    std::vector<Pixel>& OwnPixels();
    int width_, height_;
    mutable std::vector<Pixel> pixels_; // empty while those of the file are the right ones
    mutable FileData file_;
    std::function<RawData()> again_;
    std::vector<std::uint32_t> bands_;
    std::uint32_t version_ = 1;
};

// As an asset of the kind "texture".
AssetWriter WriteTexture(int width, int height, std::span<const Pixel> pixels);
MakeAsset ReadTexture(const std::string& name, AssetReader& data);

}
