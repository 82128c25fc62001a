#include "app/host/DesktopHost.hpp"
#include "app/host/Pictures.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Png.hpp"
#include "engine/data/Files.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/EventSystem.hpp"
#include "framework/Components.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "sdk/SdkServices.hpp"
#include "sdk/ads/AdsManager.hpp"
#include "sdk/purchases/IapManager.hpp"
#include "sdk/purchases/IapNewProcedureBase.hpp"
#include "support/FrameworkTest.hpp"
#include "support/TemporaryFolder.hpp"

namespace GameFramework {
namespace {

std::string seen;

struct Shop : IapNewProcedureBase {
    bool ReceiveConsumableCommodity(CommdityChannel, const std::string& key) override {
        seen += key + ";";
        return true;
    }
    void ReshNonConsumableState(const std::string&) override {}
    void ShowWaitLodingUI() override {}
    void CloseWaitLodingUI() override {}
    void ProductBuyOver(bool success) override { seen += success ? "bought;" : "refused;"; }
};

// Buys twice and asks for two videos, one after the other.
struct Player : Component {
    void OnStarted() override { StartRoutine(Play()); }
    Routine Play() {
        auto shop = Make<Shop>();
        shop->InitIap(true);
        co_await Until([] { return IapManager::Instance()->IapProcedure.Exists(); });
        for (const char* outcome : {"refused;", "bought;"}) {
            shop->RequestBuyProduct("Proj_vekt.diamonds1");
            co_await Until([=] { return seen.ends_with(outcome); });
        }
        for (bool wanted : {false, true}) {
            const double asked = engine::Time().UnscaledTime();
            AdsManager::Instance()->ShowVide(
                VideFlag::Flag1, [](const std::string&, bool watched) { seen += watched ? "watched;" : "closed;"; });
            co_await Until([=] { return seen.ends_with(wanted ? "watched;" : "closed;"); });
            EXPECT_EQ(engine::Time().UnscaledTime() - asked < 1, !wanted) << "the button hears the first tap";
            co_await Seconds(4);
            EXPECT_EQ(engine::Time().Scale(), 1);
        }
        TheApplication().Quit();
    }
    BOOST_DESCRIBE_CLASS(Player, (Component), (), (), ())
};

struct DesktopHostTest : FrameworkTest {};

TEST_F(DesktopHostTest, DrawsQrCodesWithTheirMargin) {
    TemporaryFolder folder;
    engine::Folders().persistent = folder.path;
    EXPECT_EQ(host::DrawQrCode("towers", 40, 40, 10), ""); // too small for 21 squares
    // Squares of 4 pixels; each of the three marks begins with 7 black ones.
    const engine::Picture code = engine::DecodePng(engine::ReadFile(host::DrawQrCode("towers", 104, 104, 10)));
    auto row = [&](int x) {
        std::string shades;
        for (int i = 0; i < 9; ++i) shades += code.pixels[std::size_t(12 * 104 + x + 4 * i)].r == 0 ? '#' : '.';
        return shades;
    };
    EXPECT_EQ(row(8), ".#######.");
    EXPECT_EQ(row(64), ".#######.");
}

TEST_F(DesktopHostTest, SellsAndShowsVideosToWhoTapsThem) {
    TemporaryFolder folder;
    const std::string script = folder / "taps.txt";
    WriteFile(script, "wait Purchase/panel/pay\nkey Escape\nwait 0.2\ntap Purchase/panel/pay\ntap Advert/close\n");
    const char* switches[] = {"towers", "--no-draw",         "--step",  "0.02",        "--frames", "3000",
                              "--data", folder.path.c_str(), "--input", script.c_str()};
    std::optional<host::DesktopHost> host;
    RegisterFrameworkClasses();
    Folders().streamingAssets = "build/content/streaming";
    const int code = TheApplication().Run(10, const_cast<char**>(switches), [&] {
        host.emplace();
        GameStartEntry::EnterGame = true;
        SdkServices::Connect();
        KZQSDKManager::InitSDK();
        NewObject("Events")->Add<EventSystem>();
        NewObject("Player")->Add<Player>();
    });
    SetHost(nullptr);
    EXPECT_EQ(code, 0);
    EXPECT_EQ(seen, "refused;Proj_vekt.diamonds1;bought;closed;watched;");
}

}
}
