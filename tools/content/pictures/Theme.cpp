#include "tools/content/pictures/Theme.hpp"
#include "engine/base/Text.hpp"

namespace content {

std::string Theme::Fill(std::string text, std::string_view palette) const {
    const engine::Json& colors = json_["palettes"][palette];
    if (!palette.empty() && !colors.IsObject())
        throw engine::Error("The theme has no palette \"" + std::string(palette) + "\"");
    for (const std::string& name : colors.Keys()) text = engine::Replace(text, "{" + name + "}", colors[name].ToText());
    if (text.find('{') != text.npos)
        throw engine::Error(palette.empty() ? "A palette is missing" : "The drawing has a colour that no palette has");
    return text;
}

}
