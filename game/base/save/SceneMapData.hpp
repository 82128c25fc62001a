#pragma once
#include <boost/describe/class.hpp>

namespace Proj_vekt {

// What the player has of a scene skin. The names are those in saved games.
struct SceneMapData {
    int sceneId = 0; // a row of SkinConfig
    bool isUnlock = false;
    bool isNew = false; // and not looked at yet
    int sortNo = 0;
};
BOOST_DESCRIBE_STRUCT(SceneMapData, (), (sceneId, isUnlock, isNew, sortNo))

}
