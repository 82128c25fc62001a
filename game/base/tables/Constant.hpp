#pragma once
#include "game/base/Proj_vekt.hpp"
#include <optional>

// The main game's vocabulary: level states, battle messages, fixed ids, asset paths, and the names of layers and tags.
namespace Proj_vekt::Constant {

// The state of the level. Sent with Event::GamePlayState.
enum class PlayStateEnum {
    None,
    First,
    StartUI,
    Enter,
    BeforePlay,
    StartPlay,
    Running,
    Pause,
    Victory,
    Defeat,
    Again,
    Exit,
};
BOOST_DESCRIBE_ENUM(PlayStateEnum, None, First, StartUI, Enter, BeforePlay, StartPlay, Running, Pause, Victory, Defeat,
                    Again, Exit)

using Name = std::string_view;

namespace Event {
inline constexpr Name LoadGameScreen = "LoadGameScreen";
inline constexpr Name GamePlayState = "GamePlayState";     // the new PlayStateEnum
inline constexpr Name HomeCovered = "HomeCovered";         // a level begins, and the home screen can close unseen
inline constexpr Name ResourceLoading = "ResourceLoading"; // bool: all loaded; float: the fraction loaded
inline constexpr Name CampChange = "CampChange";
inline constexpr Name LineAdd = "LineAdd";
inline constexpr Name LineCut = "LineCut";
inline constexpr Name StarOccupy = "StarOccupy";
inline constexpr Name UseIceOrUp = "UseIceOrUp"; // the first, second and third skill of a commander
inline constexpr Name UseFireOrDown = "UseFireOrDown";
inline constexpr Name UseLightOrRevert = "UseLightOrRevert";
inline constexpr Name UseSkill = "UseSkill";
}

namespace Global {
inline constexpr int FloatToIntSite = 2; // decimals of the tower positions in level files
inline constexpr int CampSumNum = 9;     // the highest camp; the first is 0
inline constexpr int PlayCampID = 1;
inline constexpr int RedCampID = 2;
inline constexpr int GreenCampID = 3;
inline constexpr int YellowCampID = 4;
// Models of the tower bases.
inline constexpr int DefenseTowerID = 704;
inline constexpr int ReinforceTowerID = 705;
inline constexpr int GeneralTowerID = 706;
inline constexpr int ArrowTowerID = 707;
inline constexpr int ShareURL = 200; // the global value with the link
inline constexpr Name ShareTitle = "QOLBE.Share";
inline constexpr Name LocalLangKey = "ui/0";
inline constexpr Name DataMaxLevel = "DataMaxLevel";
// Sources of goods, for the reports.
inline constexpr Name PurchaseCost = "PurchaseCost";
inline constexpr Name CoinCost = "CoinCost";
inline constexpr Name DiamondCost = "DiamondCost";
inline constexpr Name WatchAD = "WatchAD";
inline constexpr Name LevelSuccess = "LevelSuccess";
inline constexpr Name LevelSuccessAD = "LevelSuccessAD";
inline constexpr Name Activity = "Activity";
inline constexpr Name HeadportNameTemp = "touxiang_{0}_{1}";
inline constexpr Name Questionnaire = "Questionnaire";
}

namespace CommonData {
inline constexpr Name CameraStartAni = "cameraStart";
inline constexpr Name CameraEndAni = "cameraEnd";
inline constexpr int SceneEntityIdBase = 11000; // add the scene's id to get its model
inline constexpr int HomeSceneEntityIdBase = 12000;
inline constexpr Name RoleAniName = "Role";
inline constexpr Name RendererRootName = "Renderer";
inline constexpr int MorluOpenLevel = 9; // unlocks the second game
inline constexpr int FirstChargeModelId = 1015;
inline constexpr Name Morlu_GlobalLevelId_Key = "MorluLevelId";
inline constexpr int DiamondLimitedBagId = 100601;

// The player's level in the second game.
int GetMorluLevelId();
}

namespace CommonLangkey {
inline constexpr Name NoGoldTips = "NoGold";
inline constexpr Name NoDiamondTips = "Tips.NoDiamond";
inline constexpr Name CommanderNameKey = "CommanderName.{0}";
inline constexpr Name CommanderSkillNameKey = "Commander.SkillName.{0}";
inline constexpr Name CommanderSkillDetailKey = "Commander.SkillDetail.{0}";
inline constexpr Name CommanderSkillDescribeKey = "Commander.SkillDescribe.{0}";
inline constexpr Name CommanderLvStr = "Lv.{0}";
inline constexpr Name UnConnected = "ValentineUI.UnConnectedTips";
}

namespace SaveKeys {
inline constexpr Name LangType = "LangType";
}

namespace ActivityID {
inline constexpr int FestAct = 103002;
inline constexpr int DailyTask = 130001;
}

// The kinds of assets that the tables refer to.
enum class PathEnum {
    Scene,
    WayLine,
    Entity,
    Hero,
    LevelCfg,
    MaterialsStar,
    MaterialsModel,
    AniController,
    scenePrefab,
    AnimationTexture,
    SoldierCommon,
    SoldierAnimationIns,
};
BOOST_DESCRIBE_ENUM(PathEnum, Scene, WayLine, Entity, Hero, LevelCfg, MaterialsStar, MaterialsModel, AniController,
                    scenePrefab, AnimationTexture, SoldierCommon, SoldierAnimationIns)

// Paths below the root of the game's assets.
namespace Path {
inline constexpr Name AssetsPath = "Assets/";
inline constexpr Name GamePath = "GameMain/";
inline constexpr Name ScenePath = "Scene/";
inline constexpr Name ModelPath = "Model/";
inline constexpr Name DataPath = "Data/";
inline constexpr Name ModelEntityPath = "Model/Entity/";
inline constexpr Name ModelWayLinePath = "Model/WayLine/";
inline constexpr Name HeroPath = "Model/Hero/";
inline constexpr Name ScenePrefabPath = "Model/Scene/";
inline constexpr Name SoldierCommonPath = "Model/SoldierCommon/";
inline constexpr Name SoldierAnimationInsPath = "Model/SoldierAnimationIns/";
inline constexpr Name LevelCfgPath = "Data/LevelCfg/";
inline constexpr Name AnimationTextruePath = "Data/AnimationTexture/";
inline constexpr Name MaterialsStarPath = "Materials/materials/";
inline constexpr Name MaterialsModelPath = "Materials/Model/";
inline constexpr Name AniPath = "Animation/Soldier/";
inline constexpr Name LevelNamePre = "Level_"; // followed by the scene's id
inline constexpr Name JsonSuffix = ".Json";
inline constexpr Name MaterSuffix = ".mat";
inline constexpr Name Controller = ".controller";
inline constexpr Name Bytes = ".bytes";

// Returns nullopt if the number isn't a valid kind.
std::optional<std::string> GetPath(std::string_view name, PathEnum kind);
}

namespace Layers {
inline constexpr Name Default = "Default";
inline constexpr Name TransparentFx = "TransparentFx";
inline constexpr Name IgnoreRaycast = "Ignore Raycast";
inline constexpr Name Water = "Water";
inline constexpr Name UI = "UI";
inline constexpr Name GamePlayer1 = "GamePlayer1";
inline constexpr Name GamePlayer2 = "GamePlayer2";
inline constexpr Name GamePlayer3 = "GamePlayer3";
inline constexpr Name GameNPC1 = "GameNPC1";
inline constexpr Name GameNPC2 = "GameNPC2";
inline constexpr Name GameNPC3 = "GameNPC3";
inline constexpr Name GameNPC4 = "GameNPC4";
inline constexpr Name GameNPC5 = "GameNPC5";
inline constexpr Name Enemy1 = "Enemy1";
inline constexpr Name Enemy2 = "Enemy2";
inline constexpr Name Enemy3 = "Enemy3";
inline constexpr Name Enemy4 = "Enemy4";
inline constexpr Name Enemy5 = "Enemy5";
inline constexpr Name Scenes1 = "Scenes1";
inline constexpr Name Scenes2 = "Scenes2";
inline constexpr Name Scenes3 = "Scenes3";
inline constexpr Name Scenes4 = "Scenes4";
inline constexpr Name Scenes5 = "Scenes5";
inline constexpr Name Scenes6 = "Scenes6";
inline constexpr Name Scenes7 = "Scenes7";
inline constexpr Name Scenes8 = "Scenes8";
inline constexpr Name Scenes9 = "Scenes9";
inline constexpr Name Scenes10 = "Scenes10";
inline constexpr Name Scenes11 = "Scenes11";

// Returns the layer's bit mask, not its number.
int GetLayerID(std::string_view name);
}

namespace SortingLayers {
inline constexpr Name Default = "Default";
inline constexpr Name UIDefault = "UIDefault";
inline constexpr Name UIMain = "UIMain";
inline constexpr Name UIWindow = "UIWindow";
inline constexpr Name UIPopup = "UIPopup";
inline constexpr Name UITip = "UITip";
inline constexpr Name UIAlert = "UIAlert";
inline constexpr Name UIStory = "UIStory";
inline constexpr Name Loading = "Loading";
inline constexpr Name UIMessage = "UIMessage";
inline constexpr Name LongScreenMask = "LongScreenMask";
inline constexpr Name Top = "Top";

int GetSortingLayersID(std::string_view name);
}

namespace Tags {
inline constexpr Name Finish = "Finish";
inline constexpr Name MainCamera = "MainCamera";
inline constexpr Name GameController = "GameController";
inline constexpr Name Player = "Player";
inline constexpr Name Tag1 = "Tag1"; // stones, targets of rays
inline constexpr Name Tag2 = "Tag2"; // targets of skills, circles of way lines
inline constexpr Name Tag3 = "Tag3"; // stones
inline constexpr Name Tag4 = "Tag4";
inline constexpr Name Tag5 = "Tag5";
inline constexpr Name Tag6 = "Tag6";
inline constexpr Name Tag7 = "Tag7";
inline constexpr Name Tag8 = "Tag8"; // cells of the stage list
inline constexpr Name Tag9 = "Tag9";
inline constexpr Name Tag10 = "Tag10";
inline constexpr Name GFUICanvas = "GFUICanvas";
}

}
