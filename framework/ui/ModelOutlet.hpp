#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

struct ModelOutletInfo {
    std::string NodeName;
    Ref<SceneObject> transform;
};
BOOST_DESCRIBE_STRUCT(ModelOutletInfo, (), (NodeName, transform))

// Goes on a model's template: the nodes that code looks up by name, as UIOutlet has them for screens.
class ModelOutlet : public Component {
public:
    std::vector<ModelOutletInfo> OutletInfos;

    // Reads the list on first use. Throws Error if a name is repeated.
    const OrderedMap<std::string, Ref<SceneObject>>& dicOutletInfo();
    // Null if there is no such node, or it has no such component.
    Ref<SceneObject> GetNode(const std::string& name) { return dicOutletInfo().Get(name); }
    template<class T>
    Ref<T> GetComponent(const std::string& name) {
        Ref<SceneObject> node = GetNode(name);
        return node ? node->Get<T>() : nullptr;
    }

private:
    OrderedMap<std::string, Ref<SceneObject>> nodes_;
    bool isRead_ = false;
    BOOST_DESCRIBE_CLASS(ModelOutlet, (Component), (OutletInfos), (), ())
};

}
