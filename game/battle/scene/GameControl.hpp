#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/IControl.hpp"
#include "game/battle/scene/GameSceneMono.hpp"
#include <array>
#include <optional>

namespace Proj_vekt {

// The one scene of the game: the battlefield and the home screen's land, whose cameras take turns, and models that screens
// show.
class GameControl : public ControlBase<GameControl> {
public:
    Ref<GameSceneMono> SceneRoot;
    Ref<Camera> GameCamera, HomeCamera, UpgradeCamera;

    void ShowGameScene();
    void ShowHomeScene();

    // The battlefield in the skin of this number; it lies ready from then on.
    void LoadGameScene(int sceneSkinId);
    int CurSceneId() const { return curSceneId_; }
    // As large as the level needs it.
    void SetCameraSize(int level);

    // The home screen's land. The shop's screen follows unless quiet.
    void ChangeSceneStyle(int sceneSkinId, bool quiet);
    // The hero whom the player has chosen, on the home screen.
    void ShowHost();
    // The home camera drives to the shop, and back.
    void MoveCamera(bool start);
    bool IsCameraAtShop() const { return isCameraAtShop_; }
    // The stand of this number; -1: none.
    void ShowUpgradeScene(int index);
    void CheckUpgradeCamera(bool on);

    // Models for screens; none when there is no such model.
    Ref<SceneObject> ShowCommanderModel(int commanderId, Ref<SceneObject> parent);
    Ref<SceneObject> ShowCommanderRenderTexture(int commanderId);
    void SetCommanderCameraStatus(bool on);
    // One at a time: the one before goes. With the name of a controller the figure cheers.
    Ref<SceneObject> ShowRenderModel(int entityId, Vec3 position, const Quat& rotation, float scale,
                                     const std::string& controller, Ref<SceneObject> parent);
    void ClearRenderModel();
    void HideUIModel(Ref<SceneObject> model);

    // The shop's tab.
    int curShopSkinType = 3;

    // Set by the boss: how his skills change the sending of soldiers, and what towers lose in a second.
    float boss2Skill2First = 0, boss3Skill1First = 0, boss5Skill1First = 0;
    float boss3Skill1Hit = 0, boss1Skill1Hit = 0;
    // Places round a boss: to the side, and away from the player.
    std::array<float, 21> array_groud_x{}, array_groud_y{};

    // The phone is good: soldiers in battle play their clips together, without an Animator each.
    bool UseAnimationIns = false;
    // The version of graphics that the phone promises, in hexadecimal digits: "30002" is 3.2.
    static std::string GetOpenGL();

    // Finds the scene's parts and brings the lands of the home screen in, a frame each.
    Routine InitScene();
    bool LoadSceneOver() const { return loadSceneOver_; }

    void OnInit() override;
    void Updata(float elapseSeconds, float realElapseSeconds) override;
    void OnDispose() override;

private:
    void ShowScenes(bool battle);
    // As wide as the display asks for.
    void FitScene();
    Ref<SceneObject> NewCommander(int commanderId, Ref<SceneObject> parent);

    // Of the commanders' camera. The scene goes before it.
    Ref<RenderTexture> commanderPicture_;
    OrderedMap<int, Ref<SceneObject>> battlefields_, homeLands_; // by the numbers of their skins
    int curSceneId_ = -1;
    std::optional<int> cameraLevel_; // that the battle's camera was set up for
    float aspect_ = 0;               // of the display that the scene fits
    bool loadSceneOver_ = false, isCameraAtShop_ = false;
};

}
