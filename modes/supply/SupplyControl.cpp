#include "modes/supply/SupplyControl.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/time/Clock.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/touch/ClickIsOverUI.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightConst.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/guide/GuideManager.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/shared/Screens.hpp"
#include "modes/supply/SupplyUI.hpp"

namespace Proj_morlu {
namespace {

constexpr float ArrivalDistance = 0.2f;

using Fight::CharacterType;
using Fight::FightManager;
using UI::MainMenu::GameUI;

}

void SupplyControl::InitSupply() {
    if (LevelControl::I().ConfigLevelId == ConfigMgr::Instance().dicLevel.At(0).first) return;
    // All but the first are paid for with a video.
    if (Guide::GuideManager::Instance()->IsGuideSupply() && !GlobalData::ActiveVideoBtn()) return;
    const std::int64_t costs[] = {FightManager::Instance()->GetCharacterCost(CharacterType::MovableAttacker),
                                  FightManager::Instance()->GetCharacterCost(CharacterType::UnMovableAttacker)};
    if (LevelControl::I().Gold() >= std::ranges::min(costs)) return;
    supply_ = std::ranges::max(costs);
    ResLoadHelper::LoadPrefab("Supply", OnLoaded);
}

void SupplyControl::OnLoaded(Own<ResourcesInfo> carrier) {
    if (Ref<SceneObject> root = carrier->Instantiate()) root->Find("Character")->Add<SupplyControl>();
}

void SupplyControl::OnCreated() {
    Ref<SceneObject> root = Node().Parent();
    end_ = root->Find("EndPoint");
    Node().GetInTree<Animator>()->Play(Fight::FightConst::Anima_Move);
    Node().transform.SetPosition(root->Find("StartPoint")->transform.Position());
    Node().transform.LookAt(end_->transform.Position());
    isMoving_ = true;
    if (Guide::GuideManager::Instance()->IsGuideSupply()) return;
    supply_ *= 2;
    if (Ref<GameUI> screen = Screens().GetUI<GameUI>()) pointer_ = screen->ShowSupplyGuide(true);
}

void SupplyControl::OnUpdate() {
    if (!isMoving_) return;
    const float speed = static_cast<float>(ConfigMgr::Instance().settingConfig.Supply_MoveSpeed);
    Transform& own = Node().transform;
    own.Move({0, 0, speed * Time().DeltaTime()});
    if (pointer_) pointer_->transform.Rect().SetAnchoredPosition(GameDefine::WorldPosToUI(own.Position()));
    // A long frame may carry it past the end. It also leaves when a fight starts: its window would cover everything.
    const Vec3 way = end_->transform.Position() - own.Position();
    const bool isOnItsWay = way.Length() >= ArrivalDistance && Dot(way, own.Forward()) > 0;
    if (isOnItsWay && !LevelControl::I().ActiveUpdate) return;
    HidePointer();
    FinishCarrier();
}

void SupplyControl::OnPress() {
    if (!isMoving_ || ClickIsOverUI::IsPointerOverUIObject(GameDefine::PointerPosition())) return;
    HidePointer();
    Screens().Show<UI::MainMenu::SupplyUI>({supply_});
    FinishCarrier();
}

// Gives the finger back to the guide.
void SupplyControl::HidePointer() {
    if (!std::exchange(pointer_, nullptr)) return;
    Screens().GetUI<GameUI>()->ShowSupplyGuide(false);
    if (!Guide::GuideManager::Instance()->IsGuideOver()) Guide::GuideManager::Instance()->CheckGuideGameUI();
}

void SupplyControl::FinishCarrier() {
    isMoving_ = false;
    Destroy(Node().Parent());
}

}
