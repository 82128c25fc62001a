#pragma once
#include "engine/assets/Template.hpp"
#include "engine/scene/Component.hpp"
#include "tools/content/templates/Lines.hpp"
#include <map>
#include <memory>

namespace content {

// Where a node stands along one axis, as written: pinned to a side of its parent or in its middle.
struct AxisLayout {
    enum { Start, Middle, End } pin = Middle; // the start is the left or the top
    // Without a size it stretches with its parent; the length is then what it has beyond that of the parent.
    enum { Unknown, Fixed, Stretched } size = Unknown;
    float length = 0;
    float distance = 0; // from the pinned side inwards, from the middle to the right and down
    float insetStart = 0, insetEnd = 0;
};

// A template in the making: values are still the words of the source, so that later lines can change them.
struct TreeNode {
    struct Value {
        Word word;
        const Line* line;
        const Line* use; // in the template; the line itself may stand in a part
    };
    struct Component {
        const engine::ComponentClass* componentClass;
        const Line* line;
        bool enabled = true;
        std::map<std::string, Value> fields; // by their names in the class
    };

    engine::TemplateNode data{.layer =
                                  -1}; // but for components, children and rectangle; layer -1 is that of the parent
    std::string nameInPart; // of a node that the use of a part has renamed: the part's own lines still mean it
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
    // By a path of names from here; null when there is none.
    TreeNode* Find(std::string_view path);
    // The same anywhere below.
    const TreeNode* FindBelow(std::string_view path) const;
    // Those that the template of which this is the root has named.
    std::vector<const TreeNode*> NamedNodes() const;
};

}
