#pragma once
#include "engine/scene/SceneObject.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/UIModule.hpp"
#include "modes/shared/Cell.hpp"

namespace Proj_morlu {

// The dimensions of the field, its cameras, and small helpers for all screens.
struct GameDefine {
    static constexpr Vec2 GridSize{1.1f, 1.827f}; // of a cell: across the field, and along its depth
    static constexpr Cell AreaSize{3, 5};         // cells of a camp
    static constexpr int CellCount = AreaSize.x * AreaSize.y;
    static constexpr float RayCast_MaxDis = 50;
    static constexpr Vec3 OutsideCamreaPos{-9999, -9999, 0}; // for what must not be seen yet

    static int Layer_Default(), Layer_Player(), Layer_Enemy(), Layer_Plane();

    static constexpr Vec3 ScenePos{0, -0.11f, 0};
    static constexpr Vec3 SceneCameraPos{0, 11.41f, -18.19f}, SceneCameraRoate{36, 0, 0};
    static constexpr Vec3 SceneCameraEndPos{0, 11.4f, -18.2f}, SceneCameraEndRotate{33.71f, 0, 0}; // of the fight
    static constexpr Vec3 SceneCameraBagPos{0, 13.79f, -13.1f}, SceneCameraBagRotate{61, 0, 0};
    static constexpr float SceneCameraAnimaTime = 0.8f; // to the fight, and to the bag and back

    static constexpr float LevelOverShowTime = 2; // from the end of a fight to its result
    static constexpr float UI_Next_ShowTime = 1.5f, UI_Next_AnimaTime = 0.5f;

    // Gold and prices: 9999, 10K, 9999K, 10M... without decimals.
    static std::string LongToString(std::int64_t value);
    static void Vibration();

    // In points of the UI root's rectangle, for things that lie over the field.
    static Vec2 ScreenPointToLocalUI(Vec2 screenPoint);
    static Vec2 WorldPosToUI(Vec3 world);
    static Vec2 WorldPosToUI(Ref<SceneObject> uiElement);
    // The pointer's place on the screen.
    static Vec2 PointerPosition();
    // What is under the pointer on this screen, front to back; nothing if the screen is closed.
    template<class Screen>
    static std::vector<Ref<Graphic>> RayCastToUI() {
        return RayCastToUI(GameFrameEntry::GetModule<UIModule>().GetUI<Screen>());
    }

private:
    static std::vector<Ref<Graphic>> RayCastToUI(Ref<BaseUI> screen);
};

}
