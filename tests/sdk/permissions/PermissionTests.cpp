#include "engine/ui/Button.hpp"
#include "sdk/device/AppInfoManager.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/permissions/IDFAMono.hpp"
#include "sdk/permissions/PermissionMgr.hpp"
#include "support/SdkTest.hpp"

namespace GameFramework {
namespace {

// A platform that asks the player for permission.
int trackState, asked;
struct TrackingInfo : AppInfoManager {
    int GetATTrackStateStatic() override { return trackState; }
    void ShowAllowedUserATTrackStatic() override { asked += 100; }
    BOOST_DESCRIBE_CLASS(TrackingInfo, (AppInfoManager), (), (), ())
};
struct NotifyingTools : SDKToolManager {
    void ShowAllowedUserNotificationStatic() override { ++asked; }
    BOOST_DESCRIBE_CLASS(NotifyingTools, (SDKToolManager), (), (), ())
};

struct PermissionTest : SdkTest {
    PermissionTest() {
        SceneObject& bridge = KZQSDKManager::Instance()->Node();
        DestroyNow(AppInfoManager::Instance());
        DestroyNow(SDKToolManager::Instance());
        bridge.Add<TrackingInfo>();
        bridge.Add<NotifyingTools>();
        trackState = -1;
        asked = 0;
        PermissionMgr::ResetPermissions();
    }
    void SetOnline(const char* value) { host.answers["getOnlineConfigParams"] = std::string(value); }
    // What opening the home screen asks for.
    static int Open(int count, float seconds) {
        asked = 0;
        Host().TriggerPermissionRequest(count, seconds);
        return asked;
    }
};

TEST_F(PermissionTest, AsksForTheMoreImportantOneWhenBothAreDue) {
    EXPECT_EQ(Open(9, 900), 0);
    SetOnline("3_120");
    PermissionMgr::DefineRequestPermission(PermissionType::Push);
    PermissionMgr::DefineRequestPermission(PermissionType::IDFA);
    EXPECT_EQ(Open(2, 120) + Open(3, 119.5f), 0);
    EXPECT_EQ(Open(3, 120), 100);
    trackState = 0;
    EXPECT_EQ(Open(3, 120), 1);
    EXPECT_EQ(std::string(GlobalData::NoticeTouchtime), "3_120");
    Host().ResetPermissions();
    EXPECT_EQ(Open(3, 120), 0);
}

TEST_F(PermissionTest, UsesTheLastGoodMomentForNotifications) {
    struct {
        const char *online, *stored, *storedLater;
        bool dueAtOnce;
    } const cases[] = {
        {"", "5_10", "5_10", true},       // no longer configured
        {"3-120", "", "", true},          //
        {"3-120", "5_10", "5_10", false}, //
        {"x_1", "5_y", "", true},         // neither can be read
        {"2_x", "2_30.5", "2_30.5", false},
    };
    for (const auto& [online, stored, storedLater, dueAtOnce] : cases) {
        SetOnline(online);
        GlobalData::NoticeTouchtime = stored;
        GlobalData::NoticeCount = 0;
        PermissionMgr::ResetPermissions();
        PermissionMgr::DefineRequestPermission(PermissionType::Push);
        EXPECT_EQ(Open(1, 0), dueAtOnce) << online << " " << stored;
        EXPECT_EQ(std::string(GlobalData::NoticeTouchtime), storedLater);
    }
}

TEST_F(PermissionTest, LeadsToTheSettingsAfterTheRequest) {
    PermissionMgr::DefineRequestPermission(PermissionType::Push);
    PermissionMgr::ActivelyRequestPermission(PermissionType::Push);
    EXPECT_EQ(asked, 1);
    PermissionMgr::ActivelyRequestPermission(PermissionType::Push);
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(host.Count("jumpToAppSetting"), 1u);
    PermissionMgr::ResetPermissions();
    PermissionMgr::DefineRequestPermission(PermissionType::Push);
    EXPECT_EQ(Open(9, 900), 0);
}

TEST_F(PermissionTest, OffersTheRewardForTrackingWhereItIsOpen) {
    struct {
        const char* online;
        int review, state;
        bool shown;
    } const cases[] = {
        {"1", 0, -1, true}, {"1", 0, 2, false}, {"1", 0, 1, true}, {"0", 0, -1, false}, {"1", 1, -1, false}};
    for (const auto& [online, review, state, shown] : cases) {
        SetOnline(online);
        host.answers["getDesignModeStatic"] = review;
        KZQSDKManager::Instance()->GetSDKOpenFunctionState(SDKOpenFunction::DesignMode, true);
        trackState = state;
        EXPECT_EQ(IDFAHelper::RefreshIDFAEnterState(), shown) << online << review << state;
        EXPECT_EQ(IDFAHelper::entryVisible, shown);
    }
    EXPECT_EQ(host.Count("getOnlineConfigParams(IDFA_Game_TestGame)"), std::size(cases));
}

TEST_F(PermissionTest, RewardsTrackingOnce) {
    trackState = 0;
    Ref<IDFAMono> entry = NewObject("Entry")->Add<IDFAMono>();
    auto part = [&](const char* name) { return NewObject(name, &entry->Node()); };
    entry->btnOpenIDFA = part("open")->Add<Button>();
    entry->btnReceiveAward = part("receive")->Add<Button>();
    entry->objReceiveTips = part("received");
    int rewards = 0;
    entry->ReceiveAwardCallBack = [&] { ++rewards; };
    auto shown = [&] {
        std::string names;
        for (SceneObject* child : entry->Node().Children())
            if (child->ActiveSelf()) names += child->Name();
        return names;
    };
    Run(0.1);
    EXPECT_EQ(shown(), "open");
    entry->btnOpenIDFA->Click();
    EXPECT_EQ(host.Count("showPreferences"), 1u);
    trackState = -1;
    entry->btnOpenIDFA->Click();
    EXPECT_EQ(asked, 100);

    trackState = 1;
    Run(1.2);
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(shown(), "received");
    trackState = 0;
    EXPECT_EQ(IDFAHelper::RefreshState(), IDFAState::ReceiveAward);
    Run(1.2);
    EXPECT_EQ(rewards, 1);
    EXPECT_EQ(host.Count("onEventOnlyOnce(IDFAreward,Close_TestGame)"), 1u);
}

}
}
