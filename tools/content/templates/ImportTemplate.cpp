#include "tools/content/templates/ImportTemplate.hpp"
#include "engine/data/Json.hpp"
#include "engine/scene/Layers.hpp"
#include "tools/content/templates/FieldValues.hpp"
#include "tools/content/templates/TreeBuilder.hpp"

namespace content {
namespace {

// References name their nodes by number.
void Number(TreeNode& node, std::uint32_t& next) {
    node.number = next++;
    for (const auto& child : node.children) Number(*child, next);
}

engine::TemplateNode Finish(Import& import, const FieldValues& values, const TreeNode& node, int layerAbove) {
    engine::TemplateNode done = node.data;
    if (done.layer < 0) done.layer = layerAbove;
    if (node.hasRect) done.rect = node.Shape();
    for (const TreeNode::Component& component : node.components) {
        engine::TemplateNode::Component& written =
            done.components.emplace_back(std::string(component.componentClass->name), component.enabled);
        for (const engine::Field& field : component.componentClass->fields->fields) {
            auto set = component.fields.find(std::string(field.name));
            if (set == component.fields.end()) continue;
            const auto& [word, line, use] = set->second;
            try {
                written.fields.push_back({set->first, values.Read(word, field.type(), node)});
            } catch (const engine::Error& error) {
                auto* placed = dynamic_cast<const TemplateError*>(&error);
                TemplateError fault(line->file, line->number, word.name + "=: " + error.what());
                TemplateError told = use->Told(placed ? *placed : fault);
                import.Fail(told.file, told.line, told.what());
            }
        }
    }
    for (const auto& child : node.children) done.children.push_back(Finish(import, values, *child, done.layer));
    return done;
}

std::vector<engine::TemplateNode> Build(Import& import, std::uint32_t firstNumber) {
    fs::path content = import.root / "content";
    engine::Json theme = engine::Json::Parse(import.Read(content / "theme.json"));
    TreeBuilder builder(import, theme);
    try {
        for (const fs::directory_entry& entry : fs::directory_iterator(content / "ui"))
            if (entry.path().extension() == ".parts") builder.AddParts(entry.path());
        std::vector<std::unique_ptr<TreeNode>> roots = builder.Build(import.source);
        for (const auto& root : roots) Number(*root, firstNumber);
        std::vector<engine::TemplateNode> done;
        // The camera for screens sees only their own layer.
        const fs::path path = fs::relative(import.source, content);
        const bool isScreen = std::find(path.begin(), path.end(), "ui") != path.end();
        const int layer = isScreen ? engine::LayerNumber("UI") : 0;
        for (const auto& root : roots) done.push_back(Finish(import, FieldValues(import, theme), *root, layer));
        return done;
    } catch (const TemplateError& error) {
        import.Fail(error.file, error.line, error.what());
        return {};
    }
}

}

void ImportTemplate(Import& import) {
    std::vector<engine::TemplateNode> roots = Build(import, 0);
    if (!import.problems.empty()) return;
    if (roots.size() != 1) return import.Fail(0, "a template is one node with all others below it");
    import.Add("template", import.Name(), engine::WriteTemplate(roots[0]));
}

void ImportScene(Import& import) {
    engine::TemplateNode scene{.name = import.Name()};
    scene.children = Build(import, 1);
    import.Add("scene", import.Name(), engine::WriteTemplate(scene));
}

}
