#pragma once
#include "common/activities/ActivityID.hpp"
#include "engine/base/TypeName.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"

namespace CommonGameModule::Activity {

// The rows of activities as a server sends them in an online version.
struct ActivityConfigItemData {
    int id = 0, open = 0;
    std::vector<int> noticeType, launchType, overType, closeType;
    std::vector<std::string> noticeParams, launchParams, overParams, closeParams;
};
BOOST_DESCRIBE_STRUCT(ActivityConfigItemData, (),
                      (id, open, noticeType, launchType, overType, closeType, noticeParams, launchParams, overParams,
                       closeParams))

struct ActivityConfigData {
    std::string msg;
    int code = 0; // 0: success
    std::vector<ActivityConfigItemData> data;
};
BOOST_DESCRIBE_STRUCT(ActivityConfigData, (), (msg, code, data))

// Parses a server's answer that has a code. If the server refuses, it logs that and returns nullopt.
template<class T>
std::optional<T> ResponseData(const std::string& json) {
    std::optional<T> answer = FromJson<T>(json);
    if (!answer || answer->code == 0) return answer;
    CLog::Error(std::string(ShortTypeName<T>()) + "错误" + std::to_string(answer->code));
    return std::nullopt;
}

}
