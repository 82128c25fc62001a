#include "framework/ui/TransformTools.hpp"

namespace GameFramework {
namespace {

void AddNamed(const SceneObject& root, std::string_view name, std::vector<Ref<SceneObject>>& found) {
    for (SceneObject* child : root.Children()) {
        if (child->Name() == name)
            found.push_back(child);
        else
            AddNamed(*child, name, found);
    }
}

}

std::vector<Ref<SceneObject>> TransformTools::FindAll(Ref<SceneObject> root, std::string_view name) {
    std::vector<Ref<SceneObject>> found;
    AddNamed(*root, name, found);
    return found;
}

}
