#include "game/base/ranking/RankItem.hpp"
#include "engine/time/Clock.hpp"
#include "framework/core/BigNumExtension.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/ranking/RankControl.hpp"
#include "game/base/tables/ConfigHelper.hpp"
#include "game/base/tools/ReferencePool.hpp"
#include "sdk/device/AppInfoManager.hpp"

namespace Proj_vekt {
namespace {

constexpr const char* Flags = "CountryFlag";
RankControl& Ranking() { return RankControl::I(); }

}

void RankItem::OnDispose() {
    moveTween_.Kill();
    scaleTween_.Kill();
    if (data_) ReferencePool::Release(std::exchange(data_, nullptr));
}

// ---- What it shows

void RankItem::SetData(std::shared_ptr<RankItemData> data, bool isPlayer, bool moving) {
    data_ = std::move(data);
    isPlayer_ = isPlayer;
    Get("objPlayer")->SetActive(isPlayer);
    Get("objCountry")->SetActive(!isPlayer);
    Get("imgPlayerBg")->SetActive(isPlayer);
    Ref<Image> background = sceneObject->Get<Image>();
    background->SetEnabled(moving && !isPlayer);
    if (isPlayer) {
        Ranking().curShowRank = data_->rankIndex;
        ShowPlayerCountry();
    } else {
        SetSprite(background, "list_blue", "OverUI");
    }
    ShowTexts();
    // The player's row drives all the others.
    if (moving && isPlayer) EachFrame([] { Ranking().Climb(Time().DeltaTime()); });
}

void RankItem::ShowPlayerCountry() {
    Ref<Image> flag = Get<Image>("imgPlayerCountry");
    SetSprite(flag, data_->countryN, Flags);
    if (data_->countryN != "country_com") return; // already known
    AppInfoManager::Instance()->GetOnlineOsCountryCode_Override([flag](const std::string& countryCode) {
        ConfigHelper::OnCountryCodeReceived(countryCode);
        if (flag) SetSprite(flag, ConfigHelper::GetCountryFlag(countryCode), Flags);
    });
}

void RankItem::ShowTexts() {
    ShowRank();
    Get<Text>("texName")->SetText(data_->name);
    Get<Text>("texValue")->SetText(isPlayer_ ? BigNumExtension::BigToString(Ranking().CurPlayerScore) : data_->score);
    SetSprite(Get<Image>("imgCountry"), data_->countryN, Flags);
}

void RankItem::ShowRank() { Get<Text>("texRank")->SetText(std::to_string(data_->rankIndex)); }

// ---- The climb

float RankItem::Height() const { return rectTransform().AnchoredPosition().y; }
void RankItem::SetHeight(float y) { rectTransform().SetAnchoredPosition({rectTransform().AnchoredPosition().x, y}); }

void RankItem::SlideFrom(float y) {
    curPosY_ = y;
    targetY_ = y - Ranking().rankItemPosOff;
    tempT_ = 0;
}

void RankItem::StartSlider() {
    // The rows above close the gap left by the player's row.
    if (data_->rankIndex < Ranking().lastRank()) SetHeight(Height() - Ranking().rankItemPosOff);
    SlideFrom(Height());
}

bool RankItem::HasLeft() const { return Height() < Ranking().topHideItemPosY && Height() <= -rectTransform().Size().y; }

bool RankItem::Refill() {
    if (!Ranking().TakeRow(*data_)) return false;
    ShowTexts();
    return true;
}

void RankItem::StopSlider() {
    if (HasLeft()) Refill();
}

void RankItem::Slide(float seconds) {
    RankControl& ranking = Ranking();
    if (!sceneObject || !ranking.isStartSlider) return;
    if (isPlayer_) {
        data_->rankIndex = ranking.curShowRank;
        return ShowRank();
    }
    if (HasLeft()) {
        if (!Refill()) return ranking.StopMove(true);
        --ranking.curShowRank;
        SlideFrom(ranking.topHideItemPosY);
    }
    tempT_ = std::min(tempT_ + seconds, ranking.perT);
    float part = ranking.perT > 0 ? tempT_ / ranking.perT : 1;
    SetHeight(curPosY_ + (targetY_ - curPosY_) * part);
    if (part < 1) return;
    SetHeight(targetY_);
    bool isDisplaced = data_->rankIndex == ranking.CurPlayerRank();
    if (isDisplaced && ranking.playerRankItem && std::abs(targetY_ - ranking.playerRankItem->Height()) <= 0.1f)
        return ranking.StopMove(true);
    SlideFrom(targetY_);
}

void RankItem::PlaceAt(float y) {
    KillTweener();
    SetHeight(y);
}

void RankItem::KillTweener() { moveTween_.Kill(); }

void RankItem::MoveDownOne(int places) {
    if (isPlayer_) return;
    KillTweener();
    float y = Height() - Ranking().rankItemPosOff * static_cast<float>(places);
    moveTween_ = MoveAnchoredTo(sceneObject, Coordinate::Y, y, Ranking().moveDownOneT).OnDone([this, places] {
        data_->rankIndex += places;
        ShowRank();
    });
}

void RankItem::PlayerAnim(bool arrived, float targetY) {
    if (!sceneObject || !data_) return;
    const RankControl& ranking = Ranking();
    KillTweener();
    scaleTween_.Kill();
    if (!arrived) {
        // Moves out of the list, which would clip it.
        sceneObject->SetParent(sceneObject->Parent()->Parent()->Parent(), KeepPose::Local);
        scaleTween_ = ScaleTo(sceneObject, ranking.playerItemScaleV, ranking.playerItemScaleT).SetEase(Ease::Linear);
        return;
    }
    data_->rankIndex = ranking.CurPlayerRank();
    ShowRank();
    if (targetY != -1 && targetY != Height()) {
        moveTween_ = MoveAnchoredTo(sceneObject, Coordinate::Y, targetY, ranking.playerItemScaleT);
        scaleTween_ = ScaleTo(sceneObject, 1, ranking.playerItemScaleT);
    } else {
        Sequence pop;
        pop.Append(
            ScaleTo(sceneObject, ranking.playerItemLargeScaleN, ranking.playerItemLargeScaleT).SetEase(Ease::Linear));
        pop.Append(ScaleTo(sceneObject, 1, ranking.playerItemSmallScaleT).SetEase(Ease::OutBounce));
        scaleTween_ = pop;
    }
}

}
