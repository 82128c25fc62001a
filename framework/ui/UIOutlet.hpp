#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A node of a template that code looks up by name.
struct OutletInfo {
    std::string Name, ComponentType;
    Ref<SceneObject> Object;
};
BOOST_DESCRIBE_STRUCT(OutletInfo, (), (Name, ComponentType, Object))

// Goes on the root of each template for a screen or list cell: the nodes that its code needs.
class UIOutlet : public Component {
public:
    std::vector<OutletInfo> OutletInfos;

private:
    BOOST_DESCRIBE_CLASS(UIOutlet, (Component), (OutletInfos), (), ())
};

using OutletMap = OrderedMap<std::string, Ref<SceneObject>>;
// Empty for an object without outlets. If two outlets have the same name, the first one wins.
OutletMap OutletsOf(const SceneObject& object);

}
