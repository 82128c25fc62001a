#pragma once
#include "modes/Proj_morlu.hpp"
#include <boost/describe/class.hpp>

namespace Proj_morlu::Guide {

// The saved record. The file uses the same names.
struct GuideData {
    int guideStep = 1;
    bool isGuideSupply = false, isGuideBag = false, isGiveAssassinType = false;
};
BOOST_DESCRIBE_STRUCT(GuideData, (), (guideStep, isGuideSupply, isGuideBag, isGiveAssassinType))

}
