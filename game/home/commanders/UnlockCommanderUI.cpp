#include "game/home/commanders/UnlockCommanderUI.hpp"
#include "engine/render/Renderer.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/battle/commanders/SkillType.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/GameControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {
constexpr const char* Icons[] = {"imgSkill1", "imgSkill2", "imgSkill3"};
}

void UnlockCommanderUI::InitializeComponent() {
    const int id = GameModule::LocalData()->UsedCommanderId();
    Get<engine::Text>("textCommander")
        ->SetText(GameModule::Lang().Get(Format(Constant::CommonLangkey::CommanderNameKey, id)));
    ShowModel(id);
    for (int i = 0; i < 3; ++i) {
        const GameItemConfig* row = SkillRow(i);
        Get(Icons[i])->SetActive(row != nullptr);
        if (row) SetSprite(Get<Image>(Icons[i]), row->itemIcon, "PublicIcon");
    }
    ShowUnlockSkill(0);
}

void UnlockCommanderUI::ShowModel(int commanderId) {
    const Ref<SceneObject> model = GameControl::I().ShowCommanderModel(commanderId, Get("imgCommanderIcon"));
    const Ref<Canvas> canvas = sceneObject->Parent() ? sceneObject->Parent()->GetUpwards<Canvas>() : nullptr;
    if (!model || !canvas) return;
    for (const Ref<Renderer>& renderer : model->GetAllInTree<Renderer>(Inactive::Include)) {
        renderer->sortingLayer = canvas->sortingLayer;
        renderer->sortingOrder = canvas->sortingOrder + 1;
    }
}

void UnlockCommanderUI::OpenLater() {
    for (int i = 0; i < 3; ++i) AddClick(Get(Icons[i]), this, &UnlockCommanderUI::ShowUnlockSkill, i);
    StartRoutine(HearMask());
    effect_ = GameModule::Effect().Show(EffectID::UnlockCommanderEffect, Get("objEffect"));
}

// Ignores taps at first, so that a double tap on the button below doesn't close this screen.
Routine UnlockCommanderUI::HearMask() {
    co_await RealSeconds(0.5);
    AddClick(Get("imgMask"), this, &UnlockCommanderUI::CloseWithEffect);
}

const GameItemConfig* UnlockCommanderUI::SkillRow(int index) const {
    const std::vector<CommanderSkillData>& skills = GameModule::LocalData()->GetCommanderData().skillsData;
    if (index >= static_cast<int>(skills.size())) return nullptr;
    return GameModule::Config().dicGameItem.Find(
        SkillTypeExtend::ToTool(static_cast<SkillType>(skills[index].skillId)));
}

void UnlockCommanderUI::ShowUnlockSkill(int index) {
    constexpr float Step = 218, Height = 10;
    const GameItemConfig* row = SkillRow(index);
    if (!row) return;
    Get("imgSelected")->transform.Rect().SetAnchoredPosition(Get(Icons[index])->transform.Rect().AnchoredPosition());
    Get("imgSelectedSkillPos")->transform.Rect().SetAnchoredPosition({Step * static_cast<float>(index - 1), Height});
    Get<engine::Text>("textSkillName")->SetText(row->name.Value());
    Get<engine::Text>("textSkillDetail")->SetText(row->detail.Value());
}

void UnlockCommanderUI::CloseWithEffect() {
    GameModule::Effect().Close(effect_);
    CloseSelf();
}

}
