#include "game/battle/field/lines/Soldier.hpp"
#include "framework/core/RandomHelper.hpp"
#include "game/base/tables/rows/BattleRows.hpp"
#include "game/battle/commanders/SkillControl.hpp"
#include "game/battle/field/lines/WayLineControl.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/scene/LoadPrefabControl.hpp"
#include "game/battle/scene/PlayerControl.hpp"

namespace Proj_vekt {
namespace {

constexpr int SpecialSoldiers = 10; // from this type on
constexpr int EffectModel = 102;
constexpr float FallSeconds = 0.833f;

}

void Soldier::Init(int id, int campId, int index) {
    static const SoldierConfig none;
    const SoldierConfig* row = GameModule::Config().GetSoldierConfig(id);
    if (!row) row = &none;
    ++march;
    soldierId = id;
    CampID = campId;
    StarIndexID = index;
    HP = row->hp;
    Attack = row->attack;
    Occupy = row->occupy;
    Reinforce = row->reinforce;
    Voyage = row->voyage;
    IsActive = true;
    isDying = false;
    isUndead = SkillControl::I().IsCampUsing(SkillType::BloodPact, campId);
    go = TakeModel(row->shipType, campId);
    if (!go) return;
    go->transform.SetLocalScale(ConfigMgr::shipScale);
    figure_ = go->Get<ModelRenderer>();
    animator_ = go->Get<Animator>();
    // There are too many figures for a controller each, and here they only run, fall and cheer.
    if (animator_ && GameControl::I().UseAnimationIns) {
        animator_->SetEnabled(false);
        animator_ = nullptr;
    }
    PlayAni(SoldierAni::Run);
}

Ref<SceneObject> Soldier::TakeModel(int type, int campId) {
    LoadPrefabControl& models = LoadPrefabControl::I();
    if (type >= SpecialSoldiers) {
        const SoldierConfig* row = GameModule::Config().GetSoldierConfig(type);
        return row ? models.GetEntityObject(row->EntityID, false) : nullptr;
    }
    PlayerControl& skins = PlayerControl::I();
    Ref<SceneObject> model =
        models.GetEntityObject(campId == LevelControl::I().PlayerCampID ? skins.GetSkinEntityByType(type, 0)
                                                                        : skins.GetSkinEntityByRandomType(type, campId),
                               false);
    SetSoldierColor(model, campId);
    return model;
}

std::string_view Soldier::GetSoldierTagByCamp(int campId) {
    using namespace Constant::Tags;
    constexpr std::array tags{Tag5, Tag6, Tag7, Tag8};
    return campId >= 1 && campId <= 4 ? tags[campId - 1] : Tag9;
}

void Soldier::SetSoldierColor(Ref<SceneObject> model, int campId) {
    std::string_view tag = GetSoldierTagByCamp(campId);
    if (!model || model->Tag() == tag) return;
    Ref<Material> material = GameModule::Config().GetCampTowerMaterial(campId);
    if (!material) return;
    model->SetTag(std::string(tag));
    for (const Ref<ModelRenderer>& figure : model->GetAllInTree<ModelRenderer>(Inactive::Include))
        figure->material = material;
}

void Soldier::InitPosInfo(Vec3 start, Vec3 end, Ref<WayLine> line) {
    StartPos = start;
    EndPos = end;
    lineLength = Distance(start, end);
    forward_ = (end - start).Normalized();
    walked = 0;
    line_ = line;
    if (!go) return;
    go->transform.SetPosition(start);
    go->transform.LookAt(end);
}

void Soldier::Show(float ahead) {
    if (go) go->transform.SetLocalPosition(StartPos + forward_ * (walked + ahead));
}

void Soldier::PlayAni(SoldierAni kind) {
    constexpr std::string_view clips[]{"run", "dead", "victory"};
    if (animator_)
        animator_->SetInteger(Constant::CommonData::RoleAniName, static_cast<int>(kind));
    else if (figure_)
        figure_->Play(clips[static_cast<int>(kind)]);
}

int Soldier::MarksOfCamp(int campId) {
    const SkillControl& skills = SkillControl::I();
    return (skills.IsCampUsing(SkillType::Rush, campId) ? Rush : 0) |
           (skills.IsCampUsing(SkillType::Inspire, campId) ? Inspire : 0) |
           (skills.IsUsedAgainst(SkillType::Weak, campId) ? Weak : 0);
}

// Most soldiers never show a mark, so the marks are created with the first one.
void Soldier::ShowMarks(int marks) {
    if (marks == marks_ || !go) return;
    marks_ = marks;
    Ref<SceneObject> root = go->Find("SoldierEffectRoot");
    if (!root) {
        root = LoadPrefabControl::I().InstantiatePrefabByRes(EffectModel, go);
        if (!root) return;
        root->SetName("SoldierEffectRoot");
        root->transform.SetLocalPosition({});
    }
    for (SceneObject* child : root->Children()) child->SetActive(false);
    for (auto [mark, name] : {std::pair{Undead, "vekt_effect_QiYue"}, std::pair{Rush, "vekt_eff_jlss02"},
                              std::pair{Inspire, "vekt_eff_zzdd01"}, std::pair{Weak, "vekt_eff_wyys01"}})
        if (Ref<SceneObject> node = root->Find(name)) node->SetActive(marks & mark);
}

void Soldier::Clear(bool immediately) {
    if (!IsActive) return;
    ShowMarks(0);
    isUndead = false;
    if (!immediately && go) {
        isDying = true;
        PlayAni(SoldierAni::Dead);
        auto drift = [] { return static_cast<float>(RandomHelper::Random(-100, 100)) / 1000; };
        drift_ = {drift(), 0, drift()};
        fall_ = FallSeconds;
        return WayLineControl::I().AddFalling(*this);
    }
    if (go) go->SetActive(false);
    go = nullptr;
    figure_ = nullptr;
    animator_ = nullptr;
    line_ = nullptr;
    IsActive = isDying = false;
}

void Soldier::ClearInSkill() {
    if (isDying || !IsActive) return;
    if (line_) line_->Release(*this);
    Clear(false);
}

void Soldier::Fall(float dt) {
    fall_ -= dt;
    if (fall_ <= 0 || !go) return Clear(true);
    go->transform.SetLocalPosition(V3_pos() + drift_ * (1 - fall_ / FallSeconds));
}

}
