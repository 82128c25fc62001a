#include "tools/look/TemplatePicture.hpp"
#include "engine/app/Frame.hpp"
#include "engine/assets/BundleManifest.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/base/Text.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include <filesystem>

using namespace engine;

namespace {

// From the bundles of the first game that has it, or from the built-in resources.
Ref<SceneObject> LoadTemplate(const std::string& streaming, const std::string& path) {
    if (Ref<SceneObject> builtIn = LoadResource<SceneObject>(path)) return builtIn;
    std::string name = ToLower(path) + ".prefab.vessa3d";
    for (const auto& platform : std::filesystem::directory_iterator(streaming)) {
        if (!platform.is_directory()) continue;
        for (const auto& game : std::filesystem::directory_iterator(platform)) {
            std::string folder = game.path().string() + "/";
            if (!std::filesystem::exists(folder + name)) continue;
            Ref<Bundle> list = OpenBundleNow(folder + game.path().filename().string());
            for (const std::string& needed : list->Load<BundleManifest>("AssetBundleManifest")->AllDependencies(name))
                OpenBundleNow(folder + needed);
            return OpenBundleNow(folder + name)->Load<SceneObject>(path.substr(path.rfind('/') + 1));
        }
    }
    throw Error("There is no template \"" + path + "\" in the content");
}

}

void ShowTemplate(const std::string& streaming, const std::string& path, int width, int height) {
    TheScreen().Open(Surface::Offscreen, width, height);
    OpenResources(streaming + "/resources");
    NewObject("Camera")->Add<Camera>()->background = {0.36f, 0.71f, 1, 1};
    Ref<SceneObject> canvas = NewObject("Canvas");
    canvas->Add<Canvas>();
    // Screens narrower than the design keep its width, wider ones its height.
    canvas->Add<CanvasScaler>()->SetMatch(width * 16 > height * 9 ? 1 : 0);
    Ref<SceneObject> screen = Instantiate(LoadTemplate(streaming, path), canvas);
    screen->SetActive(true);
    // Atlases and layouts need a moment.
    for (int frame = 0; frame < 5; ++frame) RunFrame(0.02);
}
