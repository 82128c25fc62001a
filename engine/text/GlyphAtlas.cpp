#include "engine/text/GlyphAtlas.hpp"
#include "engine/text/DistanceField.hpp"
#include <algorithm>

namespace engine {
namespace {

constexpr int FirstHeight = 256, GreatestHeight = 2048;
// Around a glyph's ink, in texels: room for the soft edge of small texts.
constexpr float Margin = 1.5f;

}

GlyphAtlas& TheGlyphAtlas() {
    static auto& atlas = *new GlyphAtlas;
    return atlas;
}

GlyphAtlas::GlyphAtlas() : picture_(new Texture("Glyphs", Width, FirstHeight)) { picture_->holdsGlyphs = true; }

void GlyphAtlas::Empty() {
    entries_.clear();
    shelves_.clear();
    std::ranges::fill(heights_, 0);
    picture_->SetPixels(std::vector<Pixel>(picture_->Pixels().size()));
    ++round_;
}

const GlyphAtlas::Entry& GlyphAtlas::Get(const FontFace& face, std::uint32_t glyph) {
    std::uint64_t key = std::uint64_t(face.number) << 32 | glyph;
    auto known = entries_.find(key);
    if (known != entries_.end()) return known->second;
    Entry entry = Draw(face, glyph);
    return entries_[key] = entry;
}

// Glyphs of about the same height go side by side on shelves.
GlyphAtlas::Place GlyphAtlas::Find(int width, int height) {
    height = (height + 3) / 4 * 4;
    for (Shelf& shelf : shelves_)
        if (shelf.height == height && shelf.used + width <= Width) {
            shelf.used += width;
            return {shelf.page, shelf.used - width, shelf.y};
        }
    for (;;) {
        for (int page = 0; page < Pages; ++page)
            if (heights_[page] + height <= picture_->Height()) {
                shelves_.push_back({page, heights_[page], height, width});
                heights_[page] += height;
                return {page, 0, shelves_.back().y};
            }
        if (picture_->Height() < GreatestHeight)
            picture_->SetHeight(picture_->Height() * 2);
        else
            Empty();
    }
}

GlyphAtlas::Entry GlyphAtlas::Draw(const FontFace& face, std::uint32_t glyph) {
    DistanceField field = DrawDistances(face.Edges(glyph));
    if (field.width == 0 || field.width > Width || field.height > FirstHeight) return {};
    Place place = Find(field.width, field.height);

    std::vector<Pixel> pixels = picture_->ReadBlock(place.x, place.y, field.width, field.height);
    static constexpr std::uint8_t Pixel::*Channels[Pages] = {&Pixel::r, &Pixel::g, &Pixel::b, &Pixel::a};
    for (std::size_t i = 0; i < pixels.size(); ++i) pixels[i].*Channels[place.page] = field.texels[i];
    picture_->WriteBlock(place.x, place.y, field.width, field.height, pixels);
    picture_->Upload();

    constexpr float Inset = DistanceField::Outside - Margin, Em = 1 / DistanceField::TexelsPerEm;
    float width = static_cast<float>(field.width) - 2 * Inset, height = static_cast<float>(field.height) - 2 * Inset;
    return {
        {(static_cast<float>(field.left) + Inset) * Em, (static_cast<float>(field.bottom) + Inset) * Em, width * Em,
         height * Em},
        {static_cast<float>(place.page * Width + place.x) + Inset, static_cast<float>(place.y) + Inset, width, height}};
}

}
