#include "tools/content/templates/TemplateTree.hpp"

namespace content {

engine::RectTransform::Shape TreeNode::Shape() const {
    engine::RectTransform::Shape shape;
    shape.pivot = pivot;
    auto set = [](const AxisLayout& axis, bool upwards, float pivot, float& min, float& max, float& position,
                  float& size) {
        // Here 0 is at the lower left, so the vertical axis is the reverse of the written one.
        bool start = axis.pin == AxisLayout::Start, end = axis.pin == AxisLayout::End;
        float toPivot = pivot - 0.5f;
        if (axis.size != AxisLayout::Fixed) {
            min = 0;
            max = 1;
            size = axis.length - axis.insetStart - axis.insetEnd;
            float shift = axis.distance * (end ? -1.0f : 1.0f) + (axis.insetStart - axis.insetEnd) / 2;
            position = (upwards ? -shift : shift) + size * toPivot;
            return;
        }
        size = axis.length;
        min = max = start ? 0 : end ? 1 : 0.5f;
        float center = start ? axis.distance + size / 2 : end ? -axis.distance - size / 2 : axis.distance;
        if (upwards) {
            min = max = 1 - min;
            center = -center;
        }
        position = center + size * toPivot;
    };
    set(horizontal, false, pivot.x, shape.anchorMin.x, shape.anchorMax.x, shape.anchoredPosition.x, shape.sizeDelta.x);
    set(vertical, true, pivot.y, shape.anchorMin.y, shape.anchorMax.y, shape.anchoredPosition.y, shape.sizeDelta.y);
    return shape;
}

TreeNode* TreeNode::Find(std::string_view path) {
    const std::size_t slash = path.find('/');
    for (const auto& child : children) {
        if (child->IsCalled(path)) return child.get();
        if (slash != path.npos && child->IsCalled(path.substr(0, slash)))
            if (TreeNode* found = child->Find(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

const TreeNode* TreeNode::FindBelow(std::string_view path) const {
    if (const TreeNode* found = const_cast<TreeNode*>(this)->Find(path)) return found;
    for (const auto& child : children)
        if (const TreeNode* found = child->FindBelow(path)) return found;
    return nullptr;
}

std::vector<const TreeNode*> TreeNode::NamedNodes() const {
    std::vector<const TreeNode*> named, left{this};
    while (!left.empty()) {
        const TreeNode* node = left.back();
        left.pop_back();
        if (node->owner == this && node != this) named.push_back(node);
        for (auto child = node->children.rbegin(); child != node->children.rend(); ++child)
            left.push_back(child->get());
    }
    return named;
}

}
