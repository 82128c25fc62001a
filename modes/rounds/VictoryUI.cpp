#include "modes/rounds/VictoryUI.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/characters/ModelShowControl.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/shared/EffectDefine.hpp"

namespace Proj_morlu::UI::MainMenu {
namespace {

constexpr int Multipliers[] = {2, 3, 4, 5, 4, 3, 2};
constexpr float StepTime = 0.15f;
constexpr Color Lit, Dim{112 / 255.0f, 112 / 255.0f, 112 / 255.0f};

int WonLevel() { return LevelManager::Instance()->FightId() - 1; }

}

void VictoryUI::InitializeComponent() {
    const std::vector<Ref<SceneObject>> cells = GetChildrenTransform(Get("objMulList"));
    for (std::size_t i = 0; i < cells.size(); ++i) {
        cells[i]->GetInTree<Text>(Inactive::Include)->SetText(Format("x{0}", Multipliers[i]));
        cells[i]->SetActive(true);
    }
    stepTimer_ = StepTime; // the first one lights up immediately
    ResultUI::InitializeComponent();

    const SettingConfig& settings = ConfigMgr::Instance().settingConfig;
    const bool isWhole = std::ranges::count(settings.LevelPass_MulLevels, WonLevel()) > 0;
    Get("textTip")->SetActive(!isWhole);
    Get<Text>("textTip")->SetText(
        GameFrameEntry::GetModule<LangModule>().GetFormat("VictoryUI.Tip", settings.LevelPass_Mul));

    ModelShowControl::ShowModel();
    Get<RawImage>("rimgCharacter")->SetTexture(ModelShowControl::FighterTexture());
    Get("rimgCharacter")->SetActive(true);
}

void VictoryUI::OpenLater() {
    ResultUI::OpenLater();
    EffectDefine::PlayEffect(EffectDefine::UI_Win_Title, {}, Get("objReward"));
    effectId_ = EffectDefine::PlayEffect(EffectDefine::UI_Win_Light, {}, Get("imgGold"));
}

void VictoryUI::CloseBefore() { GameFrameEntry::GetModule<EffectModule>().Close(effectId_); }

void VictoryUI::OnDispose() {
    ModelShowControl::Close();
    ResultUI::OnDispose();
}

std::int64_t VictoryUI::LevelReward() const {
    const auto& levels = ConfigMgr::Instance().dicLevel;
    const LevelConfig* won = levels.Find(WonLevel());
    return (won ? *won : levels.At(levels.Count() - 1).second).successReward;
}

void VictoryUI::MoveSelector(float seconds) {
    stepTimer_ += seconds;
    if (stepTimer_ < StepTime) return;
    stepTimer_ = 0;
    const std::vector<Ref<SceneObject>> cells = GetChildrenTransform(Get("objMulList"));
    light_ = (light_ + 1) % static_cast<int>(cells.size());
    for (int i = 0; i < static_cast<int>(cells.size()); ++i) {
        cells[i]->GetInTree<Image>()->SetEnabled(i == light_);
        cells[i]->GetInTree<Text>()->SetColor(i == light_ ? Lit : Dim);
    }
}

int VictoryUI::Multiplier() const { return Multipliers[std::max(light_, 0)]; }

}
