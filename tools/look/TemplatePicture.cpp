#include "tools/look/TemplatePicture.hpp"
#include "engine/app/Frame.hpp"
#include "engine/assets/BundleManifest.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/UnSerialization.hpp"
#include "framework/ui/LangModule.hpp"
#include "sdk/ads/VideoBtnManager.hpp"
#include <filesystem>

using namespace engine;
using namespace GameFramework;

namespace {

constexpr const char* Tables = "data/config.vessa3d";

std::string BundleOf(const std::string& path) { return ToLower(path) + ".prefab.vessa3d"; }

// The folder of the first game that has the bundle; empty when none has it.
std::string FolderOf(const std::string& streaming, const std::string& bundle) {
    for (const auto& platform : std::filesystem::directory_iterator(streaming)) {
        if (!platform.is_directory()) continue;
        for (const auto& game : std::filesystem::directory_iterator(platform))
            if (std::filesystem::exists(game.path() / bundle)) return game.path().string() + "/";
    }
    return {};
}

Ref<SceneObject> LoadTemplate(const std::string& streaming, const std::string& path) {
    if (Ref<SceneObject> builtIn = LoadResource<SceneObject>(path)) return builtIn;
    std::string bundle = BundleOf(path), folder = FolderOf(streaming, bundle);
    if (folder.empty()) throw Error("There is no template \"" + path + "\" in the content");
    std::string game = std::filesystem::path(folder).parent_path().filename().string();
    Ref<BundleManifest> list = OpenBundleNow(folder + game)->Load<BundleManifest>("AssetBundleManifest");
    for (const std::string& needed : list->AllDependencies(bundle)) OpenBundleNow(folder + needed);
    return OpenBundleNow(folder + bundle)->Load<SceneObject>(path.substr(path.rfind('/') + 1));
}

template<class Row>
std::vector<Row> ReadTable(const std::string& game, const std::string& name) {
    Ref<TextAsset> table = OpenBundleNow(game + Tables)->Load<TextAsset>(name);
    return table ? FromJson<UnSerialization<Row>>(table->text)->Datas : std::vector<Row>();
}

// Buttons that offer a video hide themselves if there are none.
void OfferVideos(const std::string& game) {
    static struct : HostServices {
        bool GetSDKOpenFunctionState(SDKOpenFunction, bool) override { return true; }
    } host;
    SetHost(&host);
    OrderedMap<int, VideoBtnData> rows;
    for (const VideoBtnData& row : ReadTable<VideoBtnData>(game, "VideoBtnConfig")) rows.Add(row.id, row);
    VideoBtnManager::SetVideoBtnData(std::move(rows));
}

void Speak(const std::string& game, const std::string& language) {
    LangModule::LangTable texts;
    for (const LangData& row : ReadTable<LangData>(game, "LanguageConfig")) texts[row.id] = row;
    LangModule& module = GameFrameEntry::GetModule<LangModule>();
    module.SetLangData(std::move(texts));

    const TypeInfo& columns = TypeOf<LangData>();
    const Field* column = columns.Find(language);
    if (!column || column == columns.fields.data()) throw Error("There is no language \"" + language + "\"");
    auto chosen = static_cast<ELangType>(column - columns.fields.data() - 1);
    module.SetLocalLangLibrary(Library(chosen), chosen);
}

}

Ref<SceneObject> ShowTemplate(const std::string& streaming, const std::string& path, int width, int height,
                              const std::string& language) {
    TheScreen().Open(Surface::Offscreen, width, height);
    OpenResources(streaming + "/resources");
    std::string game = FolderOf(streaming, BundleOf(path));
    if (game.empty()) game = FolderOf(streaming, Tables); // the template is built in, so any game will do
    Speak(game, language);
    OfferVideos(game);
    // As in the game, models and particles can be between the pictures.
    Ref<SceneObject> canvas = NewObject("Canvas");
    Ref<Camera> camera = NewObject("Camera", canvas)->Add<Camera>();
    camera->background = {0.36f, 0.71f, 1, 1};
    camera->orthographic = true;
    camera->orthographicSize = 9.6f;
    Ref<Canvas> view = canvas->Add<Canvas>();
    view->space = CanvasSpace::Camera;
    view->camera = camera;
    canvas->Add<Raycaster>();
    NewObject("Events")->Add<EventSystem>();
    // Screens narrower than the design keep its width, wider ones its height.
    canvas->Add<CanvasScaler>()->SetMatch(width * 16 > height * 9 ? 1 : 0);
    Ref<SceneObject> screen = Instantiate(LoadTemplate(streaming, path), canvas);
    screen->SetActive(true);
    // Atlases, layouts and opening animations need a moment.
    for (int frame = 0; frame < 8; ++frame) RunFrame(0.1);
    return screen;
}
