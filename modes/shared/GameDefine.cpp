#include "modes/shared/GameDefine.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/Layers.hpp"
#include "engine/ui/RectQueries.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/shared/Screens.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace Proj_morlu {

int GameDefine::Layer_Default() { return LayerNumber("Default"); }
int GameDefine::Layer_Player() { return LayerNumber("GamePlayer1"); }
int GameDefine::Layer_Enemy() { return LayerNumber("Enemy1"); }
int GameDefine::Layer_Plane() { return LayerNumber("Scenes2"); }

std::string GameDefine::LongToString(std::int64_t value) {
    if (value < 10'000) return std::to_string(value);
    std::int64_t unit = 1'000;
    std::string_view letters = "KMBTP";
    while (value / unit >= 10'000 && letters.size() > 1) {
        unit *= 1'000;
        letters.remove_prefix(1);
    }
    return std::to_string(value / unit) + letters.front();
}

void GameDefine::Vibration() { SDKToolManager::Instance()->VibrateStatic_Override(15, 1); }

Vec2 GameDefine::ScreenPointToLocalUI(Vec2 screenPoint) {
    return ScreenToLocal(*Screens().UIRoot, screenPoint, Screens().UICamera).value_or(Vec2());
}

Vec2 GameDefine::WorldPosToUI(Vec3 world) {
    Vec3 screen = LevelControl::I().LevelCamera->WorldToScreen(world);
    return ScreenPointToLocalUI({screen.x, screen.y});
}

Vec2 GameDefine::WorldPosToUI(Ref<SceneObject> uiElement) {
    Vec3 screen = Screens().UICamera->WorldToScreen(uiElement->transform.Position());
    return ScreenPointToLocalUI({screen.x, screen.y});
}

Vec2 GameDefine::PointerPosition() { return TheInput().PointerPosition(); }

std::vector<Ref<Graphic>> GameDefine::RayCastToUI(Ref<BaseUI> screen) {
    Ref<Raycaster> raycaster = screen && screen->sceneObject ? screen->sceneObject->Get<Raycaster>() : nullptr;
    return raycaster ? raycaster->Raycast(PointerPosition()) : std::vector<Ref<Graphic>>();
}

}
