#pragma once
#include <boost/describe/class.hpp>
#include <string>

namespace GameFramework {

// An activity that gives out gift codes.
struct CDKActivity {
    int id = 0;
    std::string name;
};
BOOST_DESCRIBE_STRUCT(CDKActivity, (), (id, name))

// A gift code that the service knows.
struct CDKInfo {
    int id = 0, rewardType = 0, status = 0;
    std::string codeType, createTime, dateType, deviceId, endDate, extraParam, name, startDate;
};
BOOST_DESCRIBE_STRUCT(CDKInfo, (),
                      (id, rewardType, status, codeType, createTime, dateType, deviceId, endDate, extraParam, name,
                       startDate))

}
