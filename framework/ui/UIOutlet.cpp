#include "framework/ui/UIOutlet.hpp"
#include "framework/core/CLog.hpp"

namespace GameFramework {

OutletMap OutletsOf(const SceneObject& object) {
    OutletMap outlets;
    if (Ref<UIOutlet> list = object.Get<UIOutlet>())
        for (const OutletInfo& outlet : list->OutletInfos)
            if (!outlets.Add(outlet.Name, outlet.Object))
                CLog::Error("\"" + object.Name() + "\" has two outlets \"" + outlet.Name + "\"");
    return outlets;
}

}
