#include "game/battle/field/towers/ArrowShots.hpp"
#include "engine/animation/Tween.hpp"
#include "game/battle/field/lines/Soldier.hpp"
#include "game/battle/field/towers/Tower.hpp"
#include <algorithm>

namespace Proj_vekt {

void ArrowShots::Shoot(int camp, Vec3 from, Soldier& target) {
    shots_.push_back({FlightSeconds, camp, Own<Soldier>(&target), target.march, nullptr});
    Fly(camp, from, target.V3_pos() + target.Forward() * 0.1f);
}

void ArrowShots::Shoot(int camp, Vec3 from, Tower& target) {
    shots_.push_back({FlightSeconds, camp, nullptr, 0, &target});
    Fly(camp, from, target.V3_pos() + Vec3(0, 0.1f, 0));
}

void ArrowShots::Fly(int camp, Vec3 from, Vec3 to) {
    if (!template_) return;
    auto found = std::ranges::find_if(arrows_, [](const auto& arrow) { return arrow && !arrow->ActiveSelf(); });
    Ref<SceneObject> arrow = found != arrows_.end() ? *found : nullptr;
    if (!arrow) {
        arrow = Instantiate(template_, template_->Parent());
        arrow->transform.SetLocalScale(Vec3(0.5f));
        arrow->transform.SetLocalEuler({0, 90, 0});
        arrows_.push_back(arrow);
    }
    std::size_t look = static_cast<std::size_t>(camp) < arrow->ChildCount() ? camp : 0;
    for (std::size_t i = 0; i < arrow->ChildCount(); ++i) arrow->Child(i)->SetActive(i == look);
    arrow->transform.SetPosition(from);
    arrow->SetActive(true);
    MoveTo(arrow, to, FlightSeconds).SetEase(Ease::Linear).OnDone([arrow] { arrow->SetActive(false); });
}

void ArrowShots::Update(float dt) {
    for (Shot& shot : shots_) shot.left -= dt;
    // In the order of the shots; a hit may end the level, which clears them all.
    while (!shots_.empty() && shots_.front().left <= 0) {
        Shot shot = shots_.front();
        shots_.erase(shots_.begin());
        if (shot.soldier) {
            if (shot.soldier->IsActive && shot.soldier->march == shot.march) shot.soldier->ClearInSkill();
        } else if (shot.tower && shot.tower->IsActive()) {
            shot.tower->ChangeScore(shot.camp, -1, true);
        }
    }
}

void ArrowShots::Clear() {
    shots_.clear();
    for (const Ref<SceneObject>& arrow : arrows_) Destroy(arrow);
    arrows_.clear();
    template_ = nullptr;
}

}
