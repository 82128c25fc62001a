#pragma once
#include <boost/describe/class.hpp>

namespace Proj_vekt {

// The player's ownership of a scene skin. The field names are used in saved games.
struct SceneMapData {
    int sceneId = 0; // a row of SkinConfig
    bool isUnlock = false;
    bool isNew = false; // not viewed yet
    int sortNo = 0;
};
BOOST_DESCRIBE_STRUCT(SceneMapData, (), (sceneId, isUnlock, isNew, sortNo))

}
