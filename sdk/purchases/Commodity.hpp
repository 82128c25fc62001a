#pragma once
#include <boost/describe/class.hpp>
#include <string>

namespace GameFramework {

// What the player owns for good, or for as long as a subscription runs.
struct Commodity {
    std::string GameKey, productType;
    int state = 0;        // 1 active subscription, 2 owned
    std::string dataTime; // when the subscription ends, as the host writes it
};
BOOST_DESCRIBE_STRUCT(Commodity, (), (GameKey, productType, state, dataTime))

}
