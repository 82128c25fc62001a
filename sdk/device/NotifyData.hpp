#pragma once
#include <boost/describe/class.hpp>
#include <optional>
#include <string>

namespace GameFramework {

// A notification that the device shows at a given time, whether the game is running or not.
struct NotifyData {
    std::optional<std::string> notifyId, content, startTimeStr;
    int repeatType = 0;
    std::optional<std::string> endTimeStr, title, imgUrl, mParams;
};
BOOST_DESCRIBE_STRUCT(NotifyData, (), (notifyId, content, startTimeStr, repeatType, endTimeStr, title, imgUrl, mParams))

// The parameters of the notification that started the application.
struct NotifyParams {
    std::string CM_TYPE, CM_ACTION, CM_DATAFIELD;
};

}
