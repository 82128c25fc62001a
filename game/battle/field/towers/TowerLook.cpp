// How a tower shows what it is and what happens to it.
#include "engine/animation/Tween.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/BattleShow.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include "game/battle/field/towers/TowerBase.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"

namespace Proj_vekt {
namespace {

int BodyModel(SoldierType kind) {
    switch (kind) {
    case SoldierType::Defense: return Constant::Global::DefenseTowerID;
    case SoldierType::Attack: return Constant::Global::ReinforceTowerID;
    case SoldierType::Arrow: return Constant::Global::ArrowTowerID;
    default: return Constant::Global::GeneralTowerID;
    }
}

}

void Tower::SetModel(Ref<SceneObject> model, float turned) {
    model_ = model;
    if (!model) return;
    record_.SetTransform(model, {0, turned, 0});
    towerBase_ = model->Get<TowerBase>();
    BindEffectObjects();
    if (!towerBase_) return;
    LendBodies();
    ShowCamp();
    ShowScene();
    ShowGrade();
}

void Tower::BindEffectObjects() {
    auto find = [this](std::string_view name) { return model_->Find("objEffectRoot/" + std::string(name)); };
    if (towerBase_) {
        marks_.tree = towerBase_->go_skill_tree;
        marks_.treeAnimator = towerBase_->ani_skill_tree;
        marks_.fire = towerBase_->go_boss1_6;
        marks_.rain = towerBase_->go_rain;
        for (const Ref<SceneObject>& mark : {marks_.tree, marks_.fire, marks_.rain}) ShowPart(mark, false);
    }
    marks_.pointRed = find("hero_sanjiao_red");
    marks_.pointBlue = find("hero_sanjiao_blue");
    marks_.speedUp = find("skill_speedUp");
    marks_.speedDown = find("skill_speedDown");
    marks_.aim = find("vekt_eff_jlss06");
    marks_.revert = find("vekt_eff_wyys02");
    marks_.drug = find("vekt_eff_wyys03Build");
    ShowPart(find("vekt_effect_shuibo"), LevelControl::I().SceneId() == 19);
    shots_.SetTemplate(find("vekt_eff_SphereTrails"));
    region_ = find("vekt_eff_Regions");
    if (!region_) return;
    region_->SetActive(kind_ == SoldierType::Arrow);
    if (Ref<ModelRenderer> disc = region_->Get<ModelRenderer>()) disc->Own().SetColor("_TintColor", {1, 1, 1, 0.4f});
}

// All towers use the same model. Each kind has its own bodies, which it lends to that model.
void Tower::LendBodies() {
    Ref<SceneObject> lender = LoadPrefabControl::I().GetEntityObject(BodyModel(kind_), true);
    if (!lender) return;
    auto bodies = lender->GetAllInTree<ModelRenderer>(Inactive::Include);
    lender->SetActive(false);
    for (std::size_t i = 0; i < std::min(bodies.size(), towerBase_->towerObjs.size()); ++i)
        if (Ref<ModelRenderer> body = towerBase_->towerObjs[i]->Get<ModelRenderer>()) body->mesh = bodies[i]->mesh;
}

void Tower::ShowCamp() {
    Ref<Material> material = GameModule::Config().GetCampTowerMaterial(camp_);
    if (!towerBase_ || !material) return;
    for (const Ref<SceneObject>& body : towerBase_->towerObjs)
        if (Ref<ModelRenderer> model = body->Get<ModelRenderer>()) model->material = material;
}

// Some worlds have a patch of ground under each tower, or signs that show its kind.
void Tower::ShowScene() {
    int scene = LevelControl::I().SceneId();
    ShowPart(towerBase_->go_groud, scene == 1 || scene == 5);
    std::size_t sign = kind_ == SoldierType::Normal ? 2 : kind_ == SoldierType::Defense ? 1 : 0;
    for (const Ref<SceneObject>& body : towerBase_->towerObjs)
        for (std::size_t i = 0; i < body->ChildCount(); ++i)
            body->Child(i)->SetActive((scene == 6 || scene == 7) && i == sign);
}

void Tower::ShowGrade() {
    if (region_) region_->transform.SetLocalScale(Vec3(arrowRange[grade_] * 0.44f));
    if (!towerBase_) return;
    for (std::size_t i = 0; i < towerBase_->towerObjs.size(); ++i)
        towerBase_->towerObjs[i]->SetActive(i == static_cast<std::size_t>(grade_));
}

// While a skill is dragged, towers show whether it may hit them.
void Tower::ShowPointers() {
    PointState state = SkillControl::I().pointState;
    bool own = camp_ == LevelControl::I().PlayerCampID;
    ShowPart(marks_.pointBlue, own && (state == PointState::Blue || state == PointState::Both));
    ShowPart(marks_.pointRed, !own && (state == PointState::Red || state == PointState::Both));
}

void Tower::RefreshSkillEffects() {
    const SkillControl& skills = SkillControl::I();
    bool own = camp_ == LevelControl::I().PlayerCampID;
    ShowPart(marks_.rain, towerState == TowerState::Rain && own);
    ShowPart(marks_.fire, towerState == TowerState::Fire && (own || camp_ == 0));
    ShowPart(marks_.speedDown, skills.IsUsedAgainst(SkillType::SpeedDown, camp_));
    ShowPart(marks_.speedUp, skills.IsCampUsing(SkillType::SpeedUp, camp_));
    ShowPart(marks_.aim, InAim && skills.IsUsedAgainst(SkillType::Aim, camp_));
    ShowPart(marks_.revert, skills.IsCampUsing(SkillType::AllRevert, camp_));
    ShowPart(marks_.drug, towerState == TowerState::Drug && skills.IsUsedAgainst(SkillType::Drug, camp_));
}

void Tower::SetDizzyEffectShow(bool on) {
    if (on == (dizzyEffect_ != 0)) return;
    if (!on) GameModule::Effect().Close(dizzyEffect_);
    dizzyEffect_ = on ? ShowEffect(EffectID::boss3_3, position_) : 0;
}

void Tower::PlayIceEffect() {
    ShowPart(marks_.tree, true);
    if (marks_.treeAnimator) marks_.treeAnimator->SetInteger("skill", 0);
}
void Tower::PlayTreeEndEffect() {
    if (marks_.treeAnimator) marks_.treeAnimator->SetInteger("skill", 1);
}
void Tower::StopIceEffect() { ShowPart(marks_.tree, false); }

// For a new owner: the body jumps up, and the number with it.
void Tower::Celebrate() {
    if (canvas_.IsActive()) canvas_.Pulse();
    if (!towerBase_ || !towerBase_->tran_main) return;
    Ref<SceneObject> body = towerBase_->tran_main;
    KillTweens(body);
    body->transform.SetLocalScale({1.16f, 0.74f, 1.16f});
    Sequence jump;
    jump.Append(ScaleTo(body, {0.9f, 1.2f, 0.9f}, 0.12)).Append(ScaleTo(body, 1, 0.2).SetEase(Ease::OutBack));
    if (camp_ == LevelControl::I().PlayerCampID) ShowEffect(EffectID::TowerUpgrade_2, position_ + Vec3(0, 0.258f, 0));
}

void Tower::SetTowerCanvas(Ref<SceneObject> display) {
    canvas_.Clear();
    if (!display) return;
    canvas_.Init(kind_, display, position_ + Vec3(0, 0.3f, 0), grade_);
    RefreshCanvas(true);
}

void Tower::RefreshCanvas(bool withColour) {
    if (!canvas_.IsActive()) return;
    if (withColour) canvas_.SetShipType(LevelControl::I().GetCampColor(camp_));
    canvas_.SetScoreNum(score_, IsMaxScore());
    canvas_.SetLineNum(lines_, maxLines_);
}

}
