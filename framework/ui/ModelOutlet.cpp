#include "framework/ui/ModelOutlet.hpp"

namespace GameFramework {

const OrderedMap<std::string, Ref<SceneObject>>& ModelOutlet::dicOutletInfo() {
    if (isRead_) return nodes_;
    OrderedMap<std::string, Ref<SceneObject>> nodes;
    for (const ModelOutletInfo& outlet : OutletInfos)
        if (!nodes.Add(outlet.NodeName, outlet.transform))
            throw Error("\"" + Node().Name() + "\" has two outlets \"" + outlet.NodeName + "\"");
    nodes_ = std::move(nodes);
    isRead_ = true;
    return nodes_;
}

}
