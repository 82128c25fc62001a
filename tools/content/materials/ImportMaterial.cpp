#include "tools/content/materials/ImportMaterial.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "engine/render/Material.hpp"

namespace content {

void ImportMaterial(Import& import) {
    const engine::Json source = engine::Json::Parse(import.Read(import.source));
    engine::MaterialData material{.shader = source["shader"].ToText()};
    if (!engine::FindShader(material.shader)) import.Fail(0, "there is no shader \"" + material.shader + "\"");
    for (const std::string& name : source.Keys()) {
        const engine::Json& value = source[name];
        if (name == "shader") continue;
        if (value.IsNumber())
            material.values.push_back({name, {value.ToFloat(), 0, 0, 0}});
        else if (auto color = engine::ParseColor(value.ToText()))
            material.values.push_back({name, *color});
        else
            material.textures.push_back({name, import.Find("texture", value.ToText())});
    }
    import.Add("material", import.Name(), engine::WriteMaterial(material));
}

}
