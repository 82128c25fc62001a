#pragma once
#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>

namespace Proj_vekt {

// The player's profile. The field names are used in saved games.
struct UserInfoRecord {
    std::string uname;
    // The chosen portrait and frame, counted from 1.
    int headportId = 1, hdboxId = 1;
    // The unlocked ones as bits: bit 0 for number 1, and so on.
    int hasHeadport = 3, hasHdBox = 1;
    std::int64_t playTime = 0;
};
BOOST_DESCRIBE_STRUCT(UserInfoRecord, (), (uname, headportId, hdboxId, hasHeadport, hasHdBox, playTime))

}
