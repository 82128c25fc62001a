#include "engine/app/Frame.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/render/Camera.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/Components.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/resources/AssetbundleModule.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "framework/resources/VersionMondule.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/ui/ConfirmTips.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIModule.hpp"
#include "framework/ui/fit/CanvasAdaptive.hpp"
#include "support/ReferencePicture.hpp"

using namespace GameFramework;

namespace {

constexpr const char* Streaming = "build/content/streaming";

// The screens of the built game, on a screen of this shape.
struct BuiltGame {
    BuiltGame(int width, int height) {
        RegisterFrameworkClasses();
        TheScreen().Open(Surface::Offscreen, width, height);
        Folders().streamingAssets = Streaming;
        OpenResources(std::string(Streaming) + "/resources");
        AppSetting::SetReruRizaName("Proj_vekt");
        AppSetting::IsReleaseAB = true;
        Ref<SceneObject> canvas = NewObject("Canvas");
        canvas->SetTag("GFUICanvas");
        canvas->Add<Canvas>();
        canvas->Add<CanvasScaler>();
        canvas->Add<CanvasAdaptive>();
        canvas->Add<Raycaster>();
        Ref<Camera> camera = NewObject("UICamera", canvas)->Add<Camera>();
        camera->background = {0.36f, 0.71f, 1, 1};
        Initialize<VersionMondule>();
        Initialize<AssetbundleModule>();
        Initialize<ResourcesModule>();
        GameFrameEntry::Start();
        Initialize<UIModule>();
    }
    ~BuiltGame() {
        GameFrameEntry::Shutdown();
        ResetEngine();
        TheScreen().Close();
    }
    template<class Module>
    void Initialize() {
        bool ready = false;
        GameFrameEntry::Initialize(GameFrameEntry::GetModule<Module>(), [&] { ready = true; });
        for (int i = 0; i < 5000 && !ready; ++i) {
            Frame();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        ASSERT_TRUE(ready);
    }
    static void Frame() {
        GameFrameEntry::Update(0.02f, 0.02f);
        RunFrame(0.02);
    }
};

TEST(DialogPictureTest, TheDialogFitsAllShapesOfScreens) {
    if (!FileExists(std::string(Streaming) + "/resources")) GTEST_SKIP() << "The content is not built";
    struct {
        const char* picture;
        int width, height;
    } shapes[] = {{"dialog", 1080, 1920}, {"dialogWide", 1920, 1080}};
    for (const auto& [picture, width, height] : shapes) {
        BuiltGame game(width, height);
        LangModule::LangTypeStatic = ELangType::EN;
        ConfirmTips::ShowConfirm("Your last order is not finished yet. Go on with it?", Action(), Action());
        for (int frame = 0; frame < 20; ++frame) game.Frame();
        ExpectPicture(picture);
    }
}

}
