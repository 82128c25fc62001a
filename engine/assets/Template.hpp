#pragma once
#include "engine/assets/AssetData.hpp"
#include "engine/scene/RectTransform.hpp"
#include <optional>
#include <variant>

namespace engine {

struct TemplateField;

// The value of a component's field, loosely typed: it is converted to the field's own type when the template is loaded.
// Vectors and colours are lists of numbers, enumerations are their names.
struct TemplateValue {
    using List = std::vector<TemplateValue>;
    using Record = std::vector<TemplateField>;
    struct Node {
        std::uint32_t number;    // in the order of the tree, the root is 0
        std::uint32_t component; // its first one is 1; 0 means the node itself
    };
    struct Asset {
        AssetPath path;           // to write it
        std::uint32_t number = 0; // once read: among those that the template uses
    };
    std::variant<std::monostate, bool, std::int64_t, double, std::string, List, Record, Node, Asset> is;
};
struct TemplateField {
    std::string name;
    TemplateValue value;
};

// An object tree as data, which the content builder makes from the source of a template or scene. Once loaded, it is a
// SceneObject outside the scene, to be copied with Instantiate.
struct TemplateNode {
    struct Component {
        std::string name;
        bool enabled = true;
        std::vector<TemplateField> fields;
    };

    std::string name, tag = "Untagged";
    int layer = 0;
    bool active = true;
    Vec3 position, euler, scale{1};
    std::optional<RectTransform::Shape> rect;
    std::vector<Component> components;
    std::vector<TemplateNode> children;
};

// As an asset of the kind "template".
AssetWriter WriteTemplate(const TemplateNode& root);
MakeAsset ReadTemplate(const std::string& name, AssetReader& data);

}
