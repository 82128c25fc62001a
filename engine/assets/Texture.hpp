#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"
#include "engine/base/Math.hpp"
#include <functional>
#include <span>
#include <vector>

namespace engine {

// A picture of RGBA pixels, rows from the bottom to the top. Their colours are multiplied by their opacity, so that smooth
// scaling mixes no colour of invisible pixels into the edges. The renderer takes the pixels over when the texture is first
// drawn and after each Upload. They stay readable: those of a bundle go then, and come from its file when somebody asks.
class Texture : public Asset {
public:
    using ReadPixels = std::function<std::vector<Pixel>()>;
    // With `again`, which reads the same pixels once more, they need not stay in memory.
    Texture(std::string name, int width, int height, std::vector<Pixel> pixels = {}, ReadPixels again = nullptr);

    int Width() const { return width_; }
    int Height() const { return height_; }
    std::span<const Pixel> Pixels() const;
    // The renderer has them. Does nothing where they could not be read again.
    void GiveUpPixels() const;
    // Bytes of the pixels that are in memory now.
    std::size_t MemorySize() const { return pixels_.capacity() * sizeof(Pixel); }
    // A block by its lower left corner; what lies outside reads as transparent.
    std::vector<Pixel> ReadBlock(int x, int y, int width, int height) const;
    // As many pixels as the texture has.
    void SetPixels(std::vector<Pixel> pixels);
    void WriteBlock(int x, int y, int width, int height, std::span<const Pixel> pixels);
    // Adds transparent rows at the top, or takes some away.
    void SetHeight(int height);
    // Shows the written pixels.
    void Upload() { ++version_; }
    std::uint32_t Version() const { return version_; }
    // For each band of rows the version that changed it last, so that only these are taken over.
    static constexpr int BandHeight = 64;
    std::span<const std::uint32_t> BandVersions() const { return bands_; }

    // The channels hold glyphs (engine/text/GlyphAtlas.hpp) instead of colours.
    bool holdsGlyphs = false;

protected:
    // For textures that live on the graphics device alone.
    struct NoPixels {};
    Texture(std::string name, int width, int height, NoPixels);

private:
    void MarkRows(int first, int end);
    // Changed ones are in memory alone from now on.
    std::vector<Pixel>& OwnPixels();
    int width_, height_;
    mutable std::vector<Pixel> pixels_;
    ReadPixels again_;
    std::vector<std::uint32_t> bands_;
    std::uint32_t version_ = 1;
};

// As an asset of the kind "texture".
AssetWriter WriteTexture(int width, int height, std::span<const Pixel> pixels);
MakeAsset ReadTexture(const std::string& name, AssetReader& data);

}
