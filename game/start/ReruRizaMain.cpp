#include "game/start/ReruRizaMain.hpp"
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/base/Log.hpp"
#include "engine/text/Font.hpp"
#include "framework/core/BigNumExtension.hpp"
#include "framework/resources/AssetbundleModule.hpp"
#include "framework/resources/StartFailure.hpp"
#include "framework/ui/TemplatePool.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "framework/ui/lang/LangFont.hpp"
#include "game/base/AudioControl.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/ProcessControl.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/ranking/RankControl.hpp"
#include "game/base/save/LocalDataControl.hpp"
#include "game/base/save/UserInfoControl.hpp"
#include "game/base/tables/ConfigMgr.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/duel/PVPController.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/field/camps/AICampController.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/battle/scene/PlayerControl.hpp"
#include "game/battle/screens/Proj_tavriPauseUI.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/account/MorluControl.hpp"
#include "game/home/account/Proj_tavriLoadingUI.hpp"
#include "game/home/account/UserNetControl.hpp"
#include "game/home/activities/challenge/DailyChallengeControl.hpp"
#include "game/home/activities/festival/FestivalActivityControl.hpp"
#include "game/home/activities/questionnaire/QuestionnaireControl.hpp"
#include "game/home/activities/race/RaceActivityControl.hpp"
#include "game/home/activities/wheel/LuckyWhellControl.hpp"
#include "game/home/arena/ArenaControl.hpp"
#include "game/home/reddots/RedDotControl.hpp"
#include "game/home/shop/offers/DiamondLimitedControl.hpp"
#include "game/home/shop/offers/ItemBagControl.hpp"
#include "game/home/shop/offers/PiggyBankControl.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"
#include "game/start/Procedures.hpp"

namespace Proj_vekt {

void ReruRizaMain::InitPatchManager() { StartRoutine(OpenLoadingScreen()); }

Routine ReruRizaMain::OpenLoadingScreen() {
    TransitionAnima::I()->Show();
    Log("OpenLoadingUI");
    Result<Ref<Atlas>> pictures = GameFrameEntry::GetModule<AssetbundleModule>().LoadSpriteAtlas("LoadUI");
    co_await pictures;
    Ref<UI::MainMenu::Proj_tavriLoadingUI> screen = GameModule::UI().Show<UI::MainMenu::Proj_tavriLoadingUI>();
    co_await screen->Await();
    if (!screen->IsInstance()) co_return FailStart("The loading screen can't be read");
    LoadingUIShow();
    // The names of other players use letters from all languages, and no frame should wait for their fonts.
    if (Ref<Bundle> resources = Resources())
        for (const std::string& asset : resources->AssetNames())
            if (asset.starts_with("Font/")) resources->LoadLater<Font>(asset);
}

void ReruRizaMain::MnieGameProjectSetting() {
    GameStart::MnieGameProjectSetting();
    BigNumExtension::SetBigNumSymbol(ConfigMgr::Instance().GetLargNum());
}

void ReruRizaMain::RegisterProcedure() {
    GameFrameEntry::GetModule<ProcedureManager>().Register(
        {Make<ProcedurePreLoad>(), Make<ProcedureStarGame>(), Make<ProcedureExitGame>()});
}

void ReruRizaMain::RegisterLogicCtr() {
    ProcessControl::I().InitProcedure();
    for (IControl* control : std::initializer_list<IControl*>{
             &TemplatePool::I(),
             &ProcessControl::I(),
             &ServerTimeModule::I(),
             &WayLineControl::I(),
             &LevelControl::I(),
             &LoadPrefabControl::I(),
             &AICampController::I(),
             &UserNetControl::I(),
             &PlayerControl::I(),
             &EffectControl::I(),
             &GameControl::I(),
             &SkillControl::I(),
             &ActivityAchievementTaskControl::I(),
             &ItemBagControl::I(),
             &RedDotControl::I(),
             &RankControl::I(),
             &RaceActivityControl::I(),
             &PVPController::I(),
             &BattleControl::I(),
             &UIControl::I(),
             &UpgradeControl::I(),
             &FestivalActivityControl::I(),
             &LocalDataControl::I(),
             &PiggyBankControl::I(),
             &DiamondLimitedControl::I(),
             &AudioControl::I(),
             &ArenaControl::I(),
             &UserInfoControl::I(),
             &LuckyWhellControl::I(),
             &DailyChallengeControl::I(),
             &QuestionnaireControl::I(),
             &ToolControl::I(),
             &MorluControl::I(),
         })
        GameModule::ReruRiza().RegisterLogicCtr(*control);
    ConfigMgr::Instance().InitConfig();
}

void ReruRizaMain::StartGame() {
    LangFont::SetLangFont();
    GameFrameEntry::GetModule<ProcedureManager>().StartProcedure<ProcedurePreLoad>();
}

void ReruRizaMain::OnFocus(bool focused) {
    if (focused || !GameStartEntry::EnterGame) return;
    if (LevelControl::I().CurPlayState == Constant::PlayStateEnum::Running && !PVPController::I().ActiveUpdate)
        GameModule::UI().Show<UI::MainMenu::Proj_tavriPauseUI>();
}

void ReruRizaMain::OnDestroyed() { SysBackKeyHandleControl::I().Dispose(); }

}
