#pragma once
#include "engine/assets/Asset.hpp"
#include "engine/assets/AssetData.hpp"

namespace engine {

// A text, or any bytes, that the game reads itself: tables, levels, networks.
class TextAsset : public Asset {
public:
    TextAsset(std::string name, std::string text) : Asset(std::move(name)), text(std::move(text)) {}
    const std::string text;
};

AssetWriter WriteText(std::string_view text);
MakeAsset ReadText(const std::string& name, AssetReader& data);

}
