#include "game/battle/field/towers/TowerCanvas.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/ui/Outline.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tools/GameMathTool.hpp"
#include "game/battle/field/BattleControl.hpp"
#include "game/battle/scene/GameControl.hpp"

namespace Proj_vekt {

constexpr float RimShade = 0.5f;

void TowerCanvas::Init(SoldierType type, Ref<SceneObject> display, Vec3 towerPosition, int grade) {
    display_ = display;
    position_ = towerPosition;
    active_ = true;
    slots_.clear();
    marks_.clear();
    score_ = display->GetInTree<Text>(Inactive::Include);
    score_->SetColor({});
    full_ = score_->Node().ChildCount() ? score_->Node().Child(0)->Get<Image>() : nullptr;
    for (auto [kind, name] : {std::pair{SoldierType::Normal, "normal"}, std::pair{SoldierType::Defense, "defense"},
                              std::pair{SoldierType::Attack, "attack"}}) {
        Ref<SceneObject> group = display->FindBelow(name);
        if (!group) continue;
        group->SetActive(kind == type);
        if (kind != type) continue;
        for (SceneObject* slot : group->Children()) {
            slots_.push_back(slot->Get<Image>());
            marks_.push_back(kind == SoldierType::Normal || !slot->ChildCount() ? nullptr
                                                                                : slot->Child(0)->Get<Image>());
        }
    }
    display->SetActive(true);
    SetScoreNum(0, false);
    SetLineNum(0, 0);
    SetUIPos(grade);
}

void TowerCanvas::Clear() {
    if (display_) {
        KillTweens(display_);
        display_->transform.SetLocalScale(Vec3(1));
        display_->SetActive(false);
    }
    slots_.clear();
    marks_.clear();
    active_ = false;
}

void TowerCanvas::SetScoreNum(int score, bool full) {
    score_->SetText(full ? std::string() : std::to_string(std::max(score, 0)));
    if (full_) full_->Node().SetActive(full);
}

void TowerCanvas::SetShipType(Color camp) {
    camp_ = camp;
    if (Ref<Outline> rim = score_->Node().Get<Outline>())
        rim->SetColor({camp.r * RimShade, camp.g * RimShade, camp.b * RimShade, 1});
}

void TowerCanvas::SetLineNum(int used, int most) {
    for (int i = 0; i < static_cast<int>(slots_.size()); ++i) {
        slots_[i]->Node().SetActive(i < std::max(used, most));
        slots_[i]->SetColor(i < used ? camp_ : Color());
        if (marks_[i]) marks_[i]->SetColor(i < used ? Color() : Color{0.42f, 0.46f, 0.48f, 1});
    }
}

void TowerCanvas::SetUIPos(int grade) {
    GameMathTool::Do_SetUIPositionByWorldPos(display_, GameModule::UI().UICamera, GameControl::I().GameCamera,
                                             position_, BattleControl::GetDispatchLineNum(grade) - 1);
}

void TowerCanvas::Pulse() {
    KillTweens(display_);
    display_->transform.SetLocalScale(Vec3(1.35f));
    ScaleTo(display_, 1, 0.3).SetEase(Ease::OutBack);
}

}
