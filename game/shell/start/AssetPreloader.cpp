#include "game/shell/start/AssetPreloader.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "game/shell/AudioControl.hpp"
#include "game/shell/GameModule.hpp"
#include "game/shell/config/Constant.hpp"
#include "game/shell/loading/Proj_tavriLoadingUI.hpp"

namespace Proj_vekt {
namespace {

// The pictures that all screens share.
constexpr const char* Bundles[] = {"UIAtlas/Common.spriteatlas", "UIAtlas/Icons.spriteatlas"};

// Answers when the bundle is there, or can't be.
Result<bool> Load(const char* path) {
    Result<bool> answer;
    ResLoadHelper::LoadAsset(path, [answer](Own<ResourcesInfo> info) mutable { answer.Complete(bool(info)); });
    return answer;
}

}

Routine PreloadAssets() {
    float loaded = 0;
    for (const char* path : Bundles) {
        Result<bool> bundle = Load(path);
        co_await bundle;
        loaded += 1.0f / static_cast<float>(std::size(Bundles));
        MsgDispatcher::SendMessage(Constant::Event::ResourceLoading, {loaded > 0.99f, loaded});
    }
    if (auto screen = GameModule::UI().GetUI<UI::MainMenu::Proj_tavriLoadingUI>()) screen->ShowMaxProgress();
    AudioControl::I().OnGamePlayState(Constant::PlayStateEnum::StartUI);
}

}
