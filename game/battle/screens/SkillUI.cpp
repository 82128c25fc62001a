#include "game/battle/screens/SkillUI.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/render/ParticleSystem.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/battle/commanders/CommanderEffect.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "sdk/ads/AdsManager.hpp"

namespace Proj_vekt::UI::MainMenu {

void SkillUI::InitializeLater() {
    MakeItems();
    StartRoutine(MakeRoomForBanner());
    Listen(GlobalEventType::ToolChange, {this, &SkillUI::OnToolChange});
    Listen(Constant::Event::UseSkill, {this, &SkillUI::OnUseSkill});
}

// The banner appears once the battle is running and it has loaded.
Routine SkillUI::MakeRoomForBanner() {
    float banner = 0;
    while ((banner = AdsManager::Instance()->GetBannerSizeScale(1)) <= 0) co_await Seconds(1);
    RectTransform& bar = Get("commandRoot")->Parent()->transform.Rect();
    bar.SetAnchoredPosition({bar.AnchoredPosition().x, banner * rectTransform().Size().y + 10});
}

void SkillUI::MakeItems() {
    const ConfigMgr& config = GameModule::Config();
    const CommanderConfig* commander = config.dicCommander.Find(SkillControl::I().curCommanderId);
    if (!commander) return;
    for (int id : commander->skills) {
        const AllSkillConfig* skill = config.dicAllSkill.Find(id);
        if (!skill) continue;
        const Own<SkillItem>& item = items.emplace_back(Make<SkillItem>());
        item->Instantiate(Get("SkillItem"), Get("layout"));
        item->Init(static_cast<SkillType>(id), *skill);
        SkillControl::I().AddItem(static_cast<int>(items.size()) - 1, item);
    }
}

void SkillUI::OpenLater() { ShowCommander(); }

// The figure doesn't fade out with its screen.
void SkillUI::CloseBefore() {
    if (commander_) ScaleTo(commander_, 0, 0.2);
}

void SkillUI::OnDispose() {
    for (const Own<SkillItem>& item : items) item->Dispose();
}

void SkillUI::Refresh() {
    for (const Own<SkillItem>& item : items) item->Refresh();
}

void SkillUI::OnToolChange(const Values& args) {
    if (!args.empty()) Refresh();
}

// ---- The commander

void SkillUI::ShowCommander() {
    const int id = SkillControl::I().curCommanderId;
    commander_ = GameControl::I().ShowCommanderModel(id, Get("commandRoot"));
    if (!commander_) return;
    commander_->transform.SetLocalPosition({});
    commander_->transform.SetLocalScale(Vec3(600));
    commander_->transform.SetLocalEuler({0, 170, 0});
    commanderAnimator = commander_->Get<Animator>();
    Ref<SceneObject> skill = id == 1   ? commander_->Child(0)->Find("mark")
                             : id == 2 ? commander_->Find("VY_ZHG_skill")
                                       : nullptr;
    if (skill) skillAnimator = skill->Get<Animator>();
}

void SkillUI::OnUseSkill(const Values& args) {
    if (!commander_) return;
    if (commanderAnimator) commanderAnimator->SetTrigger("Trigger");
    if (skillAnimator) {
        skillAnimator->SetTrigger("Trigger");
        for (const Ref<ParticleSystem>& particles : skillAnimator->Node().GetAllInTree<ParticleSystem>())
            particles->Play();
    }
    // Only the first commander has these: the orbs of his skills.
    for (const Ref<CommanderEffect>& effect : commander_->GetAllInTree<CommanderEffect>()) effect->UseOneSkill();
}

}
