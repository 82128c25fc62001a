#include "modes/bag/BagGuideUI.hpp"
#include "engine/animation/Tween.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "modes/shared/GameDefine.hpp"
#include "modes/shared/GlobalEventType.hpp"

namespace Proj_morlu::UI::MainMenu {
namespace {

constexpr float SwipeLength = 50; // pixels
constexpr float PageTime = 0.3f;

}

void BagGuideUI::InitializeComponent() {
    Fight::FightControl::I().CharacterControlByUI<BagGuideUI>(true);
    pages_ = Get("objGuideImgs")->Child(0);
    dots_ = Get("objGuideList");
}

void BagGuideUI::OpenLater() {
    AddClick(Get<Button>("btnClose"), this, &BagGuideUI::CloseSelf);
    AddDown(Get("objGuideImgs"), {this, &BagGuideUI::OnPress});
    AddDragEnd(Get("objGuideImgs"), {this, &BagGuideUI::OnSwipeEnd});
    for (int page = 0; page < static_cast<int>(dots_->ChildCount()); ++page)
        AddClick(dots_->Child(page), this, &BagGuideUI::ShowPage, page);
}

void BagGuideUI::OnDispose() {
    AudioDefine::PlayAudio(AudioDefine::ui_openClose);
    MsgDispatcher::SendMessage(GlobalEventType::UI_Bag_Open);
    Fight::FightControl::I().CharacterControlByUI<BagGuideUI>(false);
}

void BagGuideUI::OnPress() { pressed_ = GameDefine::PointerPosition().x; }

void BagGuideUI::OnSwipeEnd() {
    const float way = GameDefine::PointerPosition().x - pressed_;
    if (way > SwipeLength && page_ > 0)
        ShowPage(page_ - 1);
    else if (way < -SwipeLength && page_ + 1 < static_cast<int>(dots_->ChildCount()))
        ShowPage(page_ + 1);
}

void BagGuideUI::ShowPage(int page) {
    if (page == page_) return;
    page_ = page;
    const float width = pages_->Child(0)->transform.Rect().Size().x;
    MoveAnchoredTo(pages_, Coordinate::X, -width * static_cast<float>(page), PageTime);
    for (int i = 0; i < static_cast<int>(dots_->ChildCount()); ++i) {
        dots_->Child(i)->Child(0)->SetActive(i == page);
        dots_->Child(i)->Child(1)->SetActive(i != page);
    }
}

}
