#include "framework/core/ServiceSettings.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/resources/WebRequestManager.hpp"
#include "modes/services/ServerTimeModule.hpp"
#include "support/HttpServer.hpp"
#include "support/LogRecorder.hpp"
#include "support/TestContent.hpp"
#include <atomic>

namespace Proj_morlu {
namespace {

struct SecondGameClock : ContentTest {
    ~SecondGameClock() override {
        MsgDispatcher::SendMessage(GameFramework::GlobalEventType::ExitGame);
        Services().timeAddress.clear();
        WebRequestManager::Shutdown();
    }
};

TEST_F(SecondGameClock, FollowsTheTimeServiceOnceItAnswers) {
    std::atomic<int> asked = 0;
    HttpServer service([&](const std::string& head, const std::string&) {
        EXPECT_TRUE(head.starts_with("POST /DateServ/date/getCurrentTime.do"));
        return HttpServer::Answer{200, ++asked == 1 ? R"({"code":0,"currentTime":5000})" : "no time"};
    });
    Services().timeAddress = service.Address("");
    const std::int64_t device = TimeHelper::ToTimestampLong(LocalNow());
    EXPECT_GE(ServerTimeModule::GetNowTimestamp(), device);

    ServerTimeModule::InitTimeModule();
    EXPECT_GE(ServerTimeModule::GetNowTimestamp(), device) << "until the answer is there";
    RunUntil([] { return ServerTimeModule::GetNowTimestamp() < 100'000; });
    const std::int64_t synchronised = ServerTimeModule::GetNowTimestamp();
    RunFrame(3);
    EXPECT_EQ(ServerTimeModule::GetNowTimestamp(), synchronised + 3000);

    // After a pause, the device's clock counts until the next answer, and continues if there is none.
    LogRecorder log;
    MsgDispatcher::SendMessage(GameFramework::GlobalEventType::GamePause, {true});
    EXPECT_LT(ServerTimeModule::GetNowTimestamp(), 100'000);
    MsgDispatcher::SendMessage(GameFramework::GlobalEventType::GamePause, {false});
    RunUntil([&] { return log.Has("获取平台服务器数据格式错误"); });
    EXPECT_GE(ServerTimeModule::GetNowTimestamp(), device);
}

}
}
