#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/battle/scene/GameSceneMono.hpp"
#include <array>
#include <optional>

namespace Proj_vekt {

// The game's only scene: the battlefield and the home screen's land, whose cameras take turns, and models for screens.
class GameControl : public ControlBase<GameControl> {
public:
    Ref<GameSceneMono> SceneRoot;
    Ref<Camera> GameCamera, HomeCamera, UpgradeCamera;

    void ShowGameScene();
    void ShowHomeScene();

    // Shows the battlefield in this skin, which stays loaded from then on.
    void LoadGameScene(int sceneSkinId);
    int CurSceneId() const { return curSceneId_; }
    // Sets the battle's camera to the size that the level needs.
    void SetCameraSize(int level);

    // Changes the land of the home screen. The shop's screen follows, unless `quiet`.
    void ChangeSceneStyle(int sceneSkinId, bool quiet);
    // Shows the player's commander on the home screen.
    void ShowHost();
    // Moves the home camera to the shop, or back.
    void MoveCamera(bool start);
    bool IsCameraAtShop() const { return isCameraAtShop_; }
    // Shows the stand with this number; -1: none.
    void ShowUpgradeScene(int index);
    void CheckUpgradeCamera(bool on);

    // Models for screens; null if there is no such model.
    Ref<SceneObject> ShowCommanderModel(int commanderId, Ref<SceneObject> parent);
    Ref<SceneObject> ShowCommanderRenderTexture(int commanderId);
    void SetCommanderCameraStatus(bool on);
    // Shows one model at a time and removes the last one. With the name of a controller, the figure cheers.
    Ref<SceneObject> ShowRenderModel(int entityId, Vec3 position, const Quat& rotation, float scale,
                                     const std::string& controller, Ref<SceneObject> parent);
    void ClearRenderModel();
    void HideUIModel(Ref<SceneObject> model);

    // The open tab of the shop.
    int curShopSkinType = 3;

    // Set by the boss: how his skills change the rate at which towers send soldiers, and what towers lose per second.
    float boss2Skill2First = 0, boss3Skill1First = 0, boss5Skill1First = 0;
    float boss3Skill1Hit = 0, boss1Skill1Hit = 0;
    // Places round a boss: to the side, and away from the player.
    std::array<float, 21> array_groud_x{}, array_groud_y{};

    // For phones with OpenGL ES 3.2 or newer: soldiers in battle play their clips together, without an Animator each.
    bool UseAnimationIns = false;
    // The graphics version that the phone reports, in hexadecimal digits: "30002" is 3.2.
    static std::string GetOpenGL();

    // Finds the scene's parts and adds the lands of the home screen, one per frame.
    Routine InitScene();
    bool LoadSceneOver() const { return loadSceneOver_; }

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override;

private:
    void ShowScenes(bool battle);
    // Fits the scene to the width of the display.
    void FitScene();
    Ref<SceneObject> NewCommander(int commanderId, Ref<SceneObject> parent);

    // What the commanders' camera draws into. The scene is destroyed before it.
    Ref<RenderTexture> commanderPicture_;
    OrderedMap<int, Ref<SceneObject>> battlefields_, homeLands_; // by the numbers of their skins
    int curSceneId_ = -1;
    std::optional<int> cameraLevel_; // that the battle's camera was set up for
    float aspect_ = 0;               // of the display that the scene fits
    bool loadSceneOver_ = false, isCameraAtShop_ = false;
};

}
