#pragma once
#include <boost/describe/class.hpp>
#include <string>

namespace GameFramework {

// What the host knows about the logged-in player. The fields are in the order of the saved file.
struct LoginUserData {
    std::string userId, userName, password, nickName, icon, phone, age, gender, email, type, openId, unionId,
        qq_vipLevel, qq_yellowVipLevel, city, province, country, lon, lat, app_version, app_name, plat, ext, deviceId;
};
BOOST_DESCRIBE_STRUCT(LoginUserData, (),
                      (userId, userName, password, nickName, icon, phone, age, gender, email, type, openId, unionId,
                       qq_vipLevel, qq_yellowVipLevel, city, province, country, lon, lat, app_version, app_name, plat,
                       ext, deviceId))

}
