#include "game/battle/screens/Proj_tavriOverUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "engine/time/Clock.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/TransitionAnima.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/ranking/RankControl.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/base/tools/ReferencePool.hpp"
#include "game/battle/level/LevelControl.hpp"
#include "game/battle/scene/EffectID.hpp"
#include "game/battle/scene/GameControl.hpp"
#include "game/battle/screens/GiveGiftUI.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

// The ranking list.
constexpr const char* RowTemplate = "UI/MainMenu/items/rankItem";
constexpr float RowHeight = 80, RowDistance = 90, FirstRow = 10;
constexpr double LongestWaitForRows = 3;
// The needle: where it points, and what it multiplies by.
constexpr float PointerStepTime = 0.1f;
constexpr std::array<float, 7> PointerAngles{0, 23, 50, 80, 108, 135, 158};
constexpr std::array<int, 7> Multipliers{4, 3, 2, 5, 2, 3, 4};

bool IsSpecialLevel() { return LevelControl::I().specialLevelState != 0; }

}

void Proj_tavriOverUI::InitializeLater() {
    Listen(GlobalEventType::ShowCaiDaiEff, {this, &Proj_tavriOverUI::OnPlayerArrived});
    StartRoutine(ShowVictoryEffect());
    rewardGold = GetArg<int>(0);
    if (IsSpecialLevel()) {
        ShowSpecialAward();
    } else {
        Get("objMiddle")->SetActive(true);
        StartRoutine(LoadRank());
    }
}

void Proj_tavriOverUI::OpenLater() {
    ShowAwardModel();
    AddClick(Get<Button>("btn_activityGet"), this, &Proj_tavriOverUI::OnSpecialGetClick);
    for (const char* button : {"btn_normalGold", "btn_normalGold2"})
        AddClick(Get<Button>(button), this, &Proj_tavriOverUI::Collect, button, 1);
    Ref<UIVideoBtn> video = Get<UIVideoBtn>("btn_moreGold");
    video->AddVideoBtnEvent({this, [this](bool isReady) {
                                 if (isReady) isPointerRunning = false;
                             }});
    video->AddVideoPlayCallBack({this, &Proj_tavriOverUI::OnVideoResult});
    StartRoutine(ShowResult());
}

void Proj_tavriOverUI::OnDispose() {
    GameModule::Effect().Close(victoryEffectId);
    GameControl::I().ClearRenderModel();
}

void Proj_tavriOverUI::CloseSelf() {
    LevelControl::I().SetPlaySate(Constant::PlayStateEnum::Exit, false);
    BaseUI::CloseSelf();
}

// The screen stays until the cover hides it, so that the empty field doesn't show again.
Routine Proj_tavriOverUI::CloseAnimCustomize() {
    co_await RealSeconds(TransitionAnima::Duration);
    RankControl::I().RecycleRankItems();
}

Routine Proj_tavriOverUI::ShowVictoryEffect() {
    co_await Await();
    victoryEffectId = GameModule::Effect().Show(EffectID::OverSlightStar, Get("go_victory"));
    co_await Seconds(0.02); // game time, which stops while an advert covers the screen
    Extension::PlayerVoice(AudioDefine::victory01);
}

void Proj_tavriOverUI::OnPlayerArrived(const Values&) {
    GameModule::Effect().Show(EffectID::CaiDaiEffect, Get("imgRank"));
}

// ---- The ranking

Routine Proj_tavriOverUI::LoadRank() {
    RankControl& ranking = RankControl::I();
    ranking.AddScore();
    ranking.RecycleRankItems();
    const int visibleRows = static_cast<int>(Get("imgRank")->transform.Rect().Size().y / RowHeight);
    listShowNum = visibleRows + 2;
    ranking.rankItemPosOff = RowDistance;
    ranking.topHideItemPosY = FirstRow + RowDistance * static_cast<float>(visibleRows);
    ranking.randomDatasInGameSettle = {};
    co_await ranking.InitRandomRankData(listShowNum, visibleRows / 2);
    for (int i = 0; i < listShowNum; ++i)
        ranking.normalPool.Spawn(RowTemplate, [self = Own<Proj_tavriOverUI>(this)](Ref<SceneObject> row) {
            if (self->IsDispose())
                RankControl::I().normalPool.UnSpawn(row);
            else
                self->AddRow(row);
        });
}

void Proj_tavriOverUI::AddRow(Ref<SceneObject> row) {
    RankControl& ranking = RankControl::I();
    auto data = ReferencePool::Acquire<RankItemData>();
    if (!ranking.TakeRow(*data)) return ranking.normalPool.UnSpawn(row);
    row->SetParent(Get("imgContent"), KeepPose::Local);
    row->transform.Rect().SetAnchors({0.5f, 0}, {0.5f, 0});
    row->transform.Rect().SetAnchoredPosition(
        {0, FirstRow + RowDistance * static_cast<float>(ranking.rankItems.size())});
    Own<RankItem> item = ranking.rankItems.emplace_back(Make<RankItem>());
    item->InstantiateNoNewItem(row);
    const bool isPlayer = data->name == ranking.PlayerName();
    if (isPlayer) ranking.playerRankItem = item;
    item->SetData(std::move(data), isPlayer, true);
}

bool Proj_tavriOverUI::HasAllRows() const {
    return listShowNum > 0 && static_cast<int>(RankControl::I().rankItems.size()) == listShowNum;
}

Routine Proj_tavriOverUI::ShowResult() {
    if (!IsSpecialLevel()) {
        const double end = Time().UnscaledTime() + LongestWaitForRows;
        co_await Until([this, end] { return HasAllRows() || Time().UnscaledTime() >= end; });
        if (HasAllRows()) RankControl::I().StartMove();
        ShowGold();
    }
    GameModule::ADHelper().InitInsertAdData2();
    GameModule::ADHelper().ReportLevelState(ReportLevelEnum::Finish, ReportManager::mode_Level);
    MsgDispatcher::SendToAll(GlobalEventType::WarWin);
}

// ---- The award of a special level

void Proj_tavriOverUI::ShowSpecialAward() {
    Get("go_activity")->SetActive(true);
    Ref<Image> picture = Get<Image>("img_scene");
    picture->SetEnabled(false);
    if (!SpecialLvAwardHandle || SpecialLvAwardHandle->GetCurSkinType() == GoodsType::SoldierSkin) return;
    auto [sprite, atlas] = SpecialLvAwardHandle->GetAwardImg();
    SetSprite(picture, sprite, atlas, true);
    picture->SetEnabled(true);
    Get("img_scene")->transform.SetLocalScale(SpecialLvAwardHandle->ImgScale);
    std::optional<int> count = SpecialLvAwardHandle->GetAwardCount();
    Get("img_scene")->Parent()->GetInTree<Text>()->SetText(count ? Format("+{0}", *count) : "");
}

// Not earlier: the model takes over the screen's place above the others, which isn't known until now.
void Proj_tavriOverUI::ShowAwardModel() {
    if (!IsSpecialLevel() || !SpecialLvAwardHandle || SpecialLvAwardHandle->GetCurSkinType() != GoodsType::SoldierSkin)
        return;
    if (const SkinConfig* skin = GameModule::Config().dicSkin.Find(SpecialLvAwardHandle->AwardItemId))
        GameControl::I().ShowRenderModel(skin->prefabId, {0, 0, 200}, FromEuler({0, 25, 0}), 1300, "attack_idle",
                                         Get("displayModelIamge"));
}

void Proj_tavriOverUI::OnSpecialGetClick() {
    if (std::exchange(hasCollected, true)) return;
    Finish();
    if (SpecialLvAwardHandle) SpecialLvAwardHandle->ClickAction({Get("img_scene")});
}

void Proj_tavriOverUI::FlySpecialAward(int itemId, int count) {
    EffectControl::I().FlyGoods(itemId, count, nullptr, Get("img_scene")->transform.Position());
}

// ---- The gold

void Proj_tavriOverUI::ShowGold() {
    const bool multiplies = LevelControl::I().CurLevel() % 2 != 0 && GlobalData::ActiveVideoBtn(); // for a video
    Get("go_special")->SetActive(multiplies);
    Get("go_common")->SetActive(!multiplies);
    Get<Text>(multiplies ? "txt_rewardGold" : "txt_rewardGold2")->SetText(std::to_string(rewardGold));
    if (!multiplies) return;
    SetPointer(0); // a tap before its first step counts, too
    isPointerRunning = true;
    EachFrame({this, &Proj_tavriOverUI::MovePointer});
}

void Proj_tavriOverUI::MovePointer() {
    if (!isPointerRunning) return;
    pointerTimer += Time().DeltaTime();
    if (pointerTimer <= PointerStepTime) return;
    pointerTimer = 0;
    const int last = static_cast<int>(PointerAngles.size()) - 1;
    if (pointerIndex == last) pointerDirection = -1;
    if (pointerIndex == 0) pointerDirection = 1;
    SetPointer(pointerIndex + pointerDirection);
}

void Proj_tavriOverUI::SetPointer(int index) {
    pointerIndex = index;
    multiplier = Multipliers[index];
    Get<Text>("txt_multiNum")->SetText(GameModule::Lang().Get("overUI/get") + " X" + std::to_string(multiplier));
    Get<Text>("txt_moreGold")->SetText(std::to_string(rewardGold * multiplier));
    Get("objMulText")->Child(index)->Get<Text>()->SetColor(Color());
    Ref<SceneObject> needle = Get("pointerIcon");
    KillTweens(needle);
    // Unscaled, so that the needle finishes its turn even while the game waits for a video.
    Tween turn =
        RotateLocalTo(needle, {0, 180, PointerAngles[index]}, PointerStepTime).SetEase(Ease::OutExpo).SetUnscaled();
    // On a slow phone, the needle would point at the previous field half of the time.
    if (Time().DeltaTime() > PointerStepTime / 4) turn.Complete();
}

void Proj_tavriOverUI::Collect(const std::string& button, int times) {
    if (std::exchange(hasCollected, true)) return;
    isPointerRunning = false;
    // From now on a video would earn nothing.
    for (const char* each : {"btn_normalGold", "btn_normalGold2", "btn_moreGold"})
        Get<Button>(each)->SetInteractable(false);
    EffectControl::I().FlyMoney(rewardGold * times, Get("effectRoot"), Get(button)->transform.Position(), false,
                                {this, &Proj_tavriOverUI::Finish});
}

void Proj_tavriOverUI::OnVideoResult(bool watched) {
    if (!watched) return Collect("btn_moreGold", 1);
    // The player already has the level's own gold. A late video adds the rest even after the player has collected.
    ToolControl::I().ToolChange(ToolType::Gold, rewardGold * (multiplier - 1), true, "LevelSuccessAD");
    GameModule::ADHelper().isSeeOverUIVideo = true;
    Collect("btn_moreGold", multiplier);
}

// ---- The end

void Proj_tavriOverUI::Finish() { StartRoutine(FinishLater()); }

Routine Proj_tavriOverUI::FinishLater() {
    co_await Seconds(0.4);
    const int gift = GetArg<int>(1);
    if (gift == 0) co_return CloseSelf();
    for (const char* part : {"go_victory", "objMiddle", "go_special", "go_common"}) Get(part)->SetActive(false);
    GameModule::UI().Show<GiveGiftUI>({gift}); // which closes this screen, too
}

}
