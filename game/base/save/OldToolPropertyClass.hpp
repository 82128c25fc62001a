#pragma once
#include "game/base/goods/GoodsType.hpp"
#include <boost/describe/class.hpp>

namespace Proj_vekt {

// Tool counts in saves from before they became a list.
struct OldToolPropertyClass {
    int iceNum = 2, supportNum = 2, toolnum_4 = 2, fireNum = 2, upgradeNum = 2, toolnum_5 = 2;
    int tooln7 = 2, tooln8 = 2, tooln9 = 2, tooln10 = 2, tooln11 = 2, tooln12 = 2;
    int tooln13 = 2, tooln14 = 2, tooln15 = 2, tooln16 = 2, tooln17 = 2, tooln18 = 2;

    // -1 for tools that were added later.
    int GetToolNum(ToolType id) const {
        const int counts[] = {iceNum,   supportNum, toolnum_4, fireNum, upgradeNum, toolnum_5, tooln7,  tooln8,  tooln9,
                              tooln10,  tooln11,    tooln12,   tooln13, tooln14,    tooln15,   tooln16, tooln17, tooln18};
        return id >= ToolType::Ice && id <= ToolType::Drug
                   ? counts[static_cast<int>(id) - static_cast<int>(ToolType::Ice)]
                   : -1;
    }
};
BOOST_DESCRIBE_STRUCT(OldToolPropertyClass, (),
                      (iceNum, supportNum, toolnum_4, fireNum, upgradeNum, toolnum_5, tooln7, tooln8, tooln9, tooln10,
                       tooln11, tooln12, tooln13, tooln14, tooln15, tooln16, tooln17, tooln18))

}
