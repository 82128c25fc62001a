#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A node of a template that code asks for by name.
struct OutletInfo {
    std::string Name, ComponentType;
    Ref<SceneObject> Object;
};
BOOST_DESCRIBE_STRUCT(OutletInfo, (), (Name, ComponentType, Object))

// On the root of every template of a screen or list cell: the nodes that its code needs.
class UIOutlet : public Component {
public:
    std::vector<OutletInfo> OutletInfos;

private:
    BOOST_DESCRIBE_CLASS(UIOutlet, (Component), (OutletInfos), (), ())
};

using OutletMap = OrderedMap<std::string, Ref<SceneObject>>;
// Empty for an object without outlets. Of two outlets of one name the first one counts.
OutletMap OutletsOf(const SceneObject& object);

}
