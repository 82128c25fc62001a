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

// On the template of a model: the nodes that code asks for by name, as UIOutlet has those of a screen.
class ModelOutlet : public Component {
public:
    std::vector<ModelOutletInfo> OutletInfos;

    // As the list was at the first use. Raises Error when a name stands there twice.
    const OrderedMap<std::string, Ref<SceneObject>>& dicOutletInfo();
    // None when there is no such node, or it has no such component.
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
