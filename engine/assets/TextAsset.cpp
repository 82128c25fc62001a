#include "engine/assets/TextAsset.hpp"

namespace engine {

AssetWriter WriteText(std::string_view text) {
    AssetWriter data;
    data.PutText(text);
    return data;
}

MakeAsset ReadText(const std::string& name, AssetReader& data) {
    return [name, text = data.GetText()](const UsedAssets&) { return new TextAsset(name, text); };
}

}
