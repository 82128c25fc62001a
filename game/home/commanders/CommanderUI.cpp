#include "game/home/commanders/CommanderUI.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/input/Input.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/render/Screen.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tables/rows/SettingRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/guide/GuidanceMaskUI.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/UIControl.hpp"
#include "game/home/commanders/UnlockCommanderUI.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include <algorithm>

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr int FirstCommander = 1;

void OpenCoinPage() {
    if (Ref<MenuTabUI> tabs = UIControl::I().MenuTabUI()) tabs->OpenShopUICoinPage();
}

int UnlockLevelOf(int commanderId) {
    const CommanderConfig* row = GameModule::Config().dicCommander.Find(commanderId);
    return row ? row->unlockLevel : 0;
}

}

// ---- Lifecycle

void CommanderUI::InitializeComponent() {
    Get("objSkillDetail")->SetActive(false);
    StartRoutine(InitCommanderItem());
}

// The home screen slides its pages in from the side.
void CommanderUI::InitializeLater() { rectTransform().SetAnchoredPosition({UIControl::I().UIWidth(), 0}); }

Routine CommanderUI::InitCommanderItem() {
    co_await EndOfFrame();
    for (int i = 0; i < 3; ++i) {
        const Own<CommanderSkillItem>& item = skills_.emplace_back(Make<CommanderSkillItem>());
        item->SkillIndex = i;
        item->Instantiate(Get("CommanderSkillItem"), Get("objSkillContent"));
        item->Clicked.Add({Ref<Object>(this), [this, i] {
                               RefreshSelectedSkillInfo(i);
                               RefreshUpgradeBtn();
                           }});
        item->sceneObject->SetActive(true);
    }
    for (const int id : GameModule::LocalData()->dic_commanderData.Keys()) {
        const Own<CommanderItem>& item = commanders_.emplace_back(Make<CommanderItem>());
        item->Instantiate(Get("CommanderItem"), Get("CommanderContent"));
        item->SetCommander(id);
        item->Clicked.Add({Ref<Object>(this), [this, shown = Ref<CommanderItem>(item)] { SelectedItem(shown); }});
        item->sceneObject->SetActive(true);
    }
    Select(GameModule::LocalData()->UsedCommanderId());
}

void CommanderUI::OpenLater() {
    EachFrame({this, &CommanderUI::UpdateModelDrag});
    AddClick(Get<Button>("btnUpgrade"), this, &CommanderUI::OnUpgradeClick);
    AddClick(Get<Button>("btnNoUpgrade"), this, &CommanderUI::OnNoUpgradeClick);
    AddClick(sceneObject->Child(0), this, &CommanderUI::OnBackgroundClick);
    Listen(GlobalEventType::ToolChange, {this, &CommanderUI::OnToolChange});

    const Ref<Canvas> own = sceneObject->GetUpwards<Canvas>();
    const Ref<Canvas> mask = Get<Canvas>("mask");
    mask->sortingLayer = own->sortingLayer;
    mask->sortingOrder = own->sortingOrder - 2;
    for (const Ref<Renderer>& renderer : Get("effectRoot")->GetAllInTree<Renderer>(Inactive::Include)) {
        renderer->sortingLayer = own->sortingLayer;
        renderer->sortingOrder = own->sortingOrder - 1;
    }
}

void CommanderUI::VisibleImp(bool visible) {
    BaseUI::VisibleImp(visible);
    GameControl& scene = GameControl::I();
    if (scene.SceneRoot) {
        if (visible)
            scene.SceneRoot->objCommanderRoot->SetActive(LevelControl::I().CurLevel() >= UnlockLevelOf(FirstCommander));
        Get<RawImage>("imgIcon")->SetTexture(scene.SceneRoot->CommanderCamera->target);
    }
    // All pages of the home screen are visible, but only one is in view.
    scene.SetCommanderCameraStatus(visible && UIControl::I().CurUIType == MenuItemType::CommanderUI);
    if (!visible) return Get("objSkillDetail")->SetActive(false);
    Select(GameModule::LocalData()->UsedCommanderId());
    for (const auto& [id, model] : models_)
        if (model) model->transform.SetLocalRotation(Quat(1, 0, 0, 0));
}

void CommanderUI::OnDispose() {
    Dispose(commanders_);
    Dispose(skills_);
    GameModule::Effect().Close(guideEffect_);
    for (const auto& [id, model] : models_) Destroy(model);
}

// ---- Selection

void CommanderUI::Select(int commanderId) {
    const auto item = std::ranges::find(commanders_, commanderId,
                                        [](const Own<CommanderItem>& shown) { return shown->CommanderId(); });
    if (item != commanders_.end())
        SelectedItem(*item);
    else if (!commanders_.empty() && !selected_)
        SelectedItem(commanders_.front());
}

void CommanderUI::SelectedItem(Ref<CommanderItem> item) {
    if (item == selected_) return;
    const CommanderData& commander = item->CommanderData();
    // Locked commanders can only be viewed, and the page's first selection isn't the player's choice.
    if (commander.isUnlock && selected_) UseCommander(commander);
    RefreshUseCommanderItem();
    if (selected_) selected_->Unselect();
    selected_ = item;
    selected_->Select();
    ShowSelected();
}

void CommanderUI::ShowSelected() {
    SkipUselessSkill();
    Get("objSkillDetail")->SetActive(false);
    RefreshSelectedCommanderInfo();
    RefreshUpgradeBtn();
}

// Otherwise a player who follows a red dot might find "Max. level" or too high a price, or spend gold on a locked skill.
void CommanderUI::SkipUselessSkill() {
    const auto useless = [gold = GameModule::LocalData()->goldNum()](const CommanderSkillData& skill) {
        return skill.Max() ? 3 : !skill.Unlock() ? 2 : skill.NextCost() > gold ? 1 : 0;
    };
    const std::vector<CommanderSkillData>& skills = Selected().skillsData;
    const auto best = std::ranges::min_element(skills, {}, useless);
    skillIndex_ = wantedSkill_;
    if (const CommanderSkillData* skill = SelectedSkill(); skill && useless(*skill) > useless(*best))
        skillIndex_ = static_cast<int>(best - skills.begin());
}

void CommanderUI::UseCommander(const CommanderData& commander) {
    GameModule::LocalData()->SetUsedCommander(commander.Id);
    GameControl::I().ShowHost();
    GameModule::ADHelper().ReportCommanderUse(commander.curLevel, std::to_string(commander.Id));
}

const CommanderSkillData* CommanderUI::SelectedSkill() const {
    const std::vector<CommanderSkillData>& skills = Selected().skillsData;
    return skillIndex_ < static_cast<int>(skills.size()) ? &skills[skillIndex_] : nullptr;
}

void CommanderUI::RefreshSelectedCommanderInfo() {
    const CommanderData& commander = Selected();
    for (const auto& [id, model] : models_)
        if (model) model->SetActive(id == commander.Id);
    if (Ref<SceneObject>& model = models_[commander.Id]; !model)
        model = GameControl::I().ShowCommanderRenderTexture(commander.Id);

    LangModule& lang = GameModule::Lang();
    Get<engine::Text>("textLv")->SetText(
        lang.GetFormat(std::string(Constant::CommonLangkey::CommanderLvStr), commander.curLevel));
    Get<engine::Text>("textCommanderName")
        ->SetText(lang.Get(Format(Constant::CommonLangkey::CommanderNameKey, commander.Id)));
    for (const Own<CommanderSkillItem>& item : skills_) {
        const auto index = static_cast<std::size_t>(item->SkillIndex);
        item->sceneObject->SetActive(index < commander.skillsData.size());
        if (index < commander.skillsData.size()) item->SetData(commander.skillsData[index]);
        item->SkillIndex == skillIndex_ ? item->Selected() : item->UnSelected();
    }
    RefreshCostText();
}

void CommanderUI::RefreshSelectedSkillInfo(int skillIndex) {
    if (skillIndex != -1) {
        skillIndex_ = wantedSkill_ = skillIndex;
        Get("objSkillDetail")->SetActive(true);
    }
    for (const Own<CommanderSkillItem>& item : skills_)
        if (item->SkillIndex != skillIndex_) item->UnSelected();
    if (const CommanderSkillData* skill = SelectedSkill()) detail_.Show(*skill, skillIndex_);
}

void CommanderUI::RefreshUseCommanderItem() {
    for (const Own<CommanderItem>& item : commanders_)
        item->SetUsedItemStatus(GameModule::LocalData()->UsedCommanderId());
}

void CommanderUI::RefreshSkillItemUnlockState() {
    if (selected_) ShowSelected(); // gold may have come from battles and other pages
}

void CommanderUI::ChechAllCommanderReddot() {
    for (const Own<CommanderItem>& item : commanders_) item->RefreshRedDot();
}

// ---- The button

void CommanderUI::RefreshUpgradeBtn() {
    if (!selected_) return;
    const int gold = GameModule::LocalData()->goldNum();
    const CommanderSkillData* skill = SelectedSkill();
    const bool can =
        Selected().isUnlock ? skill && !skill->Max() && gold >= skill->NextCost() : gold >= Selected().NextCost();
    Get("btnUpgrade")->SetActive(can);
    Get("btnNoUpgrade")->SetActive(!can);
    RefreshCostText();
}

void CommanderUI::RefreshCostText() {
    const bool unlocked = Selected().isUnlock;
    const CommanderSkillData* skill = SelectedSkill();
    const bool max = unlocked && (!skill || skill->Max());
    Get("textUpgrade")->SetActive(!max);
    Get("textMaxLevel")->SetActive(max);
    Get("textUpgradeName")->SetActive(unlocked && !max);
    Get("textUnlockName")->SetActive(!unlocked);
    Get<engine::Text>("textUpgrade")
        ->SetText(max ? GameModule::Lang().Get("CommanderUI.MaxLevel")
                      : std::to_string(unlocked ? skill->NextCost() : Selected().NextCost()));
}

void CommanderUI::OnUpgradeClick() {
    // A double tap on "unlock" must not buy a skill.
    if (!selected_ || GameModule::UI().GetUI<UnlockCommanderUI>() || TellsOfLevel()) return;
    if (const CommanderSkillData* skill = SelectedSkill(); skill && !skill->Max()) DoUpgrade();
}

bool CommanderUI::TellsOfLevel() const {
    const int unlockLevel = UnlockLevelOf(selected_->CommanderId());
    if (LevelControl::I().CurLevel() >= unlockLevel) return false;
    SDKToolManager::Instance()->ShowToast(GameModule::Lang().GetFormat("HeroDetailUI.NotOpened", unlockLevel - 1));
    return true;
}

void CommanderUI::DoUpgrade() {
    CloseCommanderTabGuild();
    const int id = selected_->CommanderId();
    const bool isNew = !Selected().isUnlock;
    if (!GameModule::LocalData()->UpgradeCommander(id, skillIndex_)) return OpenCoinPage();
    selected_->RefreshCommander();
    RefreshSelectedCommanderInfo();
    if (isNew) {
        Extension::PlayerVoice(AudioDefine::herounlock);
        UseCommander(Selected());
        RefreshUseCommanderItem();
        GameModule::UI().Show<UnlockCommanderUI>();
        GameModule::ADHelper().ReportCommanderUnlock(Selected().curLevel, std::to_string(id));
    } else {
        Extension::PlayerVoice(AudioDefine::upgradeUI_upgrade);
        RefreshSelectedSkillInfo(-1);
        for (const auto& grown : {Get("imgIcon"), Get("textLv")->Parent()}) {
            Sequence pop;
            pop.Append(ScaleTo(grown, 1.12f, 0.1)).Append(ScaleTo(grown, 1, 0.2));
        }
    }
    const MineStatisticsEventConfig& events = GameModule::Config().mineStatisticsEventConfig;
    GameStatisticsExpansion::AddEventCount(events.DailyCommUpgrade, 1);
    GameStatisticsExpansion::SetEventCount(events.CommanderUpgrade, id, Selected().curLevel);
    GameModule::ADHelper().ReportCommanderLevelup(Selected().curLevel, std::to_string(id));
}

void CommanderUI::OnNoUpgradeClick() {
    Extension::PlayClick();
    if (!selected_ || Selected().NextCost() == -1 || Selected().Max()) return;
    if (const CommanderSkillData* skill = SelectedSkill(); Selected().isUnlock && skill && skill->Max()) return;
    if (TellsOfLevel()) return; // the player couldn't use bought gold here yet
    OpenCoinPage();
    SDKToolManager::Instance()->ShowToast(GameModule::Lang().Get(std::string(Constant::CommonLangkey::NoGoldTips)));
}

void CommanderUI::OnBackgroundClick() { Get("objSkillDetail")->SetActive(false); }

void CommanderUI::OnToolChange(const Values& args) {
    if (args.empty() || args[0].ToInt() != static_cast<int>(ToolType::Gold)) return;
    RefreshUpgradeBtn();
    ChechAllCommanderReddot();
}

// ---- Turning the figure with a finger

void CommanderUI::UpdateModelDrag() {
    constexpr float DegreesPerPixel = 0.5f;
    const Input& input = TheInput();
    const Ref<SceneObject> model = selected_ ? models_[selected_->CommanderId()] : nullptr;
    if (!model || UIControl::I().CurUIType != MenuItemType::CommanderUI) return;
    const Vec2 point = input.PointerPosition();
    if (input.PointerDown() && point.y > static_cast<float>(TheScreen().Height()) / 3 &&
        !GameModule::UI().IsCovered(point, sceneObject))
        drag_ = {true, point.x, model->transform.LocalRotation()};
    if (!input.PointerHeld()) drag_.on = false;
    if (drag_.on)
        model->transform.SetLocalRotation(drag_.startRotation *
                                          FromEuler({0, (drag_.startX - point.x) * DegreesPerPixel, 0}));
}

// ---- The first lesson

void CommanderUI::ShowCommanderGuild(int layerId, int sortingOrder) {
    StartRoutine(HighlightButton(layerId, sortingOrder));
}

Routine CommanderUI::HighlightButton(int layerId, int sortingOrder) {
    co_await Until([this] { return !commanders_.empty(); });
    Select(FirstCommander); // the only one that can be unlocked by now
    const Ref<SceneObject> place = Get("btnUpgrade")->Parent();
    guideCanvas_ = place->GetOrAdd<Canvas>();
    guideRaycaster_ = place->GetOrAdd<Raycaster>();
    co_await EndOfFrame();
    if (!guideCanvas_) co_return;
    guideCanvas_->SetOverrideSorting(true);
    guideCanvas_->sortingLayer = static_cast<SortingLayer>(layerId);
    guideCanvas_->sortingOrder = sortingOrder;
    GameModule::Effect().Close(guideEffect_); // the player may have been away
    guideEffect_ = GameModule::Effect().Show(EffectID::GuildFingerEffect, place);
}

void CommanderUI::CloseCommanderTabGuild() {
    if (!guideCanvas_) return;
    Destroy(guideRaycaster_);
    Destroy(guideCanvas_);
    guideCanvas_ = nullptr;
    GameModule::UI().Close<GuidanceMaskUI>();
    GameModule::Effect().Close(std::exchange(guideEffect_, -1));
}

}
