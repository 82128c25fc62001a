#include "game/home/upgrades/UpgradeUI.hpp"
#include "engine/render/ParticleSystem.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/guide/GuideMaskUI.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/PlayerControl.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include "game/home/MenuTabUI.hpp"
#include "game/home/UIControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

struct Line {
    TroopLine line;
    SoldierType soldier;
    const char *toggle, *title, *name, *redDotRoot, *redDot;
};
constexpr Line Lines[] = {
    {TroopLine::Normal, SoldierType::Normal, "tog_normal", "txt_level1", "upgrade/10", "redDotRoot1", "redDot1"},
    {TroopLine::Attack, SoldierType::Attack, "tog_attack", "txt_level2", "upgrade/11", "redDotRoot2", "redDot2"},
    {TroopLine::Defense, SoldierType::Defense, "tog_defense", "txt_level3", "upgrade/12", "redDotRoot3", "redDot3"},
};

// Moves the lesson's hole to a node.
void PointTo(Ref<SceneObject> node, int mode) {
    if (Ref<GuideMaskUI> mask = GameModule::UI().GetUI<GuideMaskUI>()) mask->SetHoleRect(node, mode);
}

}

// ---- Lifecycle

void UpgradeUI::InitializeComponent() {
    for (int i = 0; i < 3; ++i)
        Get<Toggle>(Lines[i].toggle)->changed.Add({Ref<Object>(this), [this, i](bool on) { OnLineToggle(i, on); }});
    AddClick(Get<Button>("btn_upgrade"), this, &UpgradeUI::OnUpgradeClick);
    Listen(GlobalEventType::RefreshUI, [this](const Values&) { RefreshLine(false); });
    GameControl::I().ShowUpgradeScene(0);
    RefreshLine(false);
}

// The home screen slides its pages in from the side.
void UpgradeUI::InitializeLater() { rectTransform().SetAnchoredPosition({UIControl::I().UIWidth(), 0}); }

void UpgradeUI::OpenLater() {
    const Ref<Canvas> canvas = sceneObject->GetUpwards<Canvas>();
    for (const Ref<ParticleSystem>& sparks : sceneObject->GetAllInTree<ParticleSystem>(Inactive::Include)) {
        sparks->sortingLayer = canvas->sortingLayer;
        sparks->sortingOrder = canvas->sortingOrder + 1;
    }
}

void UpgradeUI::ShowUpgradeUI() {
    PlayerControl::I().MoveMenuSoldier(true);
    Get<Toggle>(Lines[0].toggle)->SetIsOn(true);
    Choose(0);
    if (UpgradeControl::I().isInGuide) StartRoutine(ShowLesson());
}

Routine UpgradeUI::ShowLesson() {
    co_await Until([] { return UIControl::I().CanCheckTab(); });
    PointTo(Get("btn_upgrade"), 1);
}

// ---- The line

void UpgradeUI::OnLineToggle(int line, bool isOn) {
    Get(Lines[line].redDotRoot)->SetActive(!isOn);
    if (!isOn || line == line_) return;
    Extension::PlayClick();
    Choose(line);
}

void UpgradeUI::Choose(int line) {
    line_ = line;
    RefreshLine(false);
    GameControl::I().ShowUpgradeScene(line);
}

void UpgradeUI::RefreshLine(bool withEffects) {
    const UpgradeControl& upgrades = UpgradeControl::I();
    const int level = upgrades.LevelOf(Lines[line_].line);
    ShowTitle(level);
    Get("btn_upgrade")->SetActive(level < upgrades.MaxUpgradeLevel());
    const UpgradeConfig* row = upgrades.RowOf(Lines[line_].line);
    if (!row) return;
    ShowSoldier();
    ShowValues(*row, withEffects);
    RefreshRedDots();
}

void UpgradeUI::ShowTitle(int level) {
    LangModule& lang = GameModule::Lang();
    const bool max = level >= UpgradeControl::I().MaxUpgradeLevel();
    Get<engine::Text>(Lines[line_].title)
        ->SetText(Format("{0}  <color=#FFC62E>[{1}]</color>", lang.Get(Lines[line_].name),
                         max ? lang.Get("upgrade/17") : Format("{0} {1}", lang.Get("upgrade/13"), level)));
}

void UpgradeUI::ShowSoldier() {
    const SoldierConfig* soldier = GameModule::Config().GetSoldierConfig(static_cast<int>(Lines[line_].soldier));
    if (!soldier) return;
    Get<engine::Text>("txt_health")->SetText(std::to_string(soldier->hp));
    Get<engine::Text>("txt_attack")->SetText(std::to_string(soldier->attack));
    Get<engine::Text>("txt_occupy")->SetText(std::to_string(soldier->occupy));
    Get<engine::Text>("txt_reinforce")->SetText(std::to_string(soldier->reinforce));
}

void UpgradeUI::ShowValues(const UpgradeConfig& row, bool withEffects) {
    struct Value {
        const char *node, *sparks;
        std::string text;
    };
    for (const Value& value : {Value{"txt_spawn", "shengji_1", Format("{0}", row.spawnRate)},
                               Value{"txt_rise", "shengji_2", Format("{0}", row.riseRate)},
                               Value{"txt_spawnX2", "shengji_3", Format("{0}%", row.SpawnX2)},
                               Value{"txt_spawnX3", "shengji_4", Format("{0}%", row.SpawnX3)}}) {
        const Ref<engine::Text> shown = Get<engine::Text>(value.node);
        const Ref<SceneObject> sparks = Get(value.sparks); // they start flying when activated
        sparks->SetActive(false);
        sparks->SetActive(withEffects && shown->GetText() != value.text);
        shown->SetText(value.text);
    }
    const bool can = UpgradeControl::I().CanPay(Lines[line_].line);
    Get<engine::Text>("txt_price")->SetText(std::to_string(static_cast<int>(row.price)));
    Get("img_reddot")->SetActive(can);
    Get("img_bg_gray")->SetActive(!can);
}

void UpgradeUI::RefreshRedDots() {
    for (const Line& line : Lines) Get(line.redDot)->SetActive(UpgradeControl::I().CanPay(line.line));
}

// ---- The upgrade

void UpgradeUI::OnUpgradeClick() {
    if (!UpgradeControl::I().Upgrade(Lines[line_].line)) return;
    Extension::PlayerVoice(AudioDefine::upgradeUI_upgrade);
    if (line_ == 0 && UpgradeControl::I().isInGuide)
        if (Ref<MenuTabUI> tabs = UIControl::I().MenuTabUI()) PointTo(tabs->GetMainBtnRect(), 2);
    RefreshLine(true);
}

}
