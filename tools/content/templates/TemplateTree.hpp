#pragma once
#include "engine/assets/Template.hpp"
#include "engine/scene/Component.hpp"
#include "tools/content/templates/Lines.hpp"
#include <map>
#include <memory>

namespace content {

// Where a node is along one axis, as written: pinned to a side of its parent or to its middle.
struct AxisLayout {
    enum { Start, Middle, End } pin = Middle; // Start is left or top
    // Without a size the node stretches with its parent, and the length is how much longer than the parent it is.
    enum { Unknown, Fixed, Stretched } size = Unknown;
    float length = 0;
    float distance = 0; // from the pinned side inwards, from the middle to the right and down
    float insetStart = 0, insetEnd = 0;
};

// A template while it is being built: values are still the words of the source, so that later lines can change them.
struct TreeNode {
    struct Value {
        Word word;
        const Line* line;
        const Line* use; // in the template; the line itself may be in a part
    };
    struct Component {
        const engine::ComponentClass* componentClass;
        bool enabled = true;
        std::map<std::string, Value> fields; // by their names in the class
    };

    engine::TemplateNode data{.layer = -1}; // without components, children and rectangle; layer -1: the parent's
    std::string nameInPart; // its name in the part, whose lines use it even if the template renames the node
    bool hasRect = true;
    AxisLayout horizontal, vertical;
    engine::Vec2 pivot{0.5f};

    std::vector<Component> components;
    std::vector<std::unique_ptr<TreeNode>> children;
    const Line* line = nullptr;
    TreeNode* parent = nullptr;
    TreeNode* slot = nullptr;        // where lines below the use of a part go
    const TreeNode* owner = nullptr; // the root of the template that gave it its name
    std::uint32_t number = 0;

    engine::RectTransform::Shape Shape() const;
    bool IsCalled(std::string_view name) const { return !name.empty() && (name == data.name || name == nameInPart); }
    // Finds a node by a path of names from here; null if there is none.
    TreeNode* Find(std::string_view path);
    // The same anywhere below.
    const TreeNode* FindBelow(std::string_view path) const;
    // The nodes that were named by the template whose root this is.
    std::vector<const TreeNode*> NamedNodes() const;
};

}
