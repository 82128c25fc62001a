#pragma once
#include "engine/scene/SceneObject.hpp"
#include "framework/storage/GlobalData.hpp"

namespace GameFramework {

// Hides its object in release builds. For developers' buttons and panels.
class ReleaseVerSwitch : public engine::Component {
public:
    void OnStarted() override { Node().SetActive(!GlobalData::IsReleaseVersion()); }

private:
    BOOST_DESCRIBE_CLASS(ReleaseVerSwitch, (Component), (), (), ())
};

}
