#include "game/base/ranking/RankControl.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/BigNumExtension.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/TimeExtend.hpp"
#include "framework/core/Utils.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "sdk/device/SDKToolManager.hpp"

namespace Proj_vekt {
namespace {

constexpr int WorstRank = 22000;

float InTenths(int tenths) { return static_cast<float>(tenths) / 10; }

}

void RankControl::OnInit() {
    const NewRankSettingConfig& settings = GameModule::Config().newRankSettingConfig;
    isStartSlider = false;
    moveDownOneT = TimeExtend::ToSeconds(settings.moveDownOneT);
    playerItemScaleT = TimeExtend::ToSeconds(settings.playerItemScaleT);
    playerItemScaleV = InTenths(settings.playerItemscaleV);
    playerItemLargeScaleT = TimeExtend::ToSeconds(settings.playerItemLargeScaleT);
    playerItemLargeScaleN = InTenths(settings.playerItemLargeScaleN);
    playerItemSmallScaleT = TimeExtend::ToSeconds(settings.playerItemSmallScaleT);
    Ref<SceneObject> root = NewObject("normalPool");
    TheWorld().Keep(root);
    normalPool.CreateObjectPool("normalPool", 100, 10, root);
    InitDefaultRankList();
}

void RankControl::OnDispose() {
    for (const Own<RankItem>& item : std::exchange(rankItems, {})) item->Dispose();
    normalPool.DestroyObjectPool();
}

const std::string& RankControl::PlayerName() {
    if (playerName_.empty()) playerName_ = GameModule::Lang().Get("overUI/playerName");
    return playerName_;
}

// ---- Score and rank

void RankControl::AddScore() {
    LastLevelScore = CurPlayerScore;
    CurPlayerScore += Utils::Random(150, 400) * 100;
    LogScore();
}

void RankControl::ReduceScore() {
    BigInteger loss = Utils::Random(100, 200) * 100;
    CurPlayerScore = loss < CurPlayerScore ? CurPlayerScore - loss : 0;
    LogScore();
}

void RankControl::LogScore() const {
    CLog::LogByColor(CLog::Green, "当前得分：" + BigNumExtension::BigToString(CurPlayerScore));
}

void RankControl::DecRank(int days) {
    SetCurPlayerRank(std::min(CurPlayerRank() + days * Utils::Random(40, 60), WorstRank));
}

// ---- The climb. RankItem moves the rows while isStartSlider is set.

void RankControl::CalItemSliderSp() {
    int steps = CurPlayerRank() >= 3 ? upRankNum_ - 1 : upRankNum_ + CurPlayerRank() - 3;
    perT = TimeExtend::ToSeconds(GameModule::Config().newRankSettingConfig.rankSliderT) /
           static_cast<float>(std::max(steps, 1));
    CLog::LogByColor(CLog::Green,
                     "上升的排名：" + std::to_string(upRankNum_) + "  上升的个数:" + std::to_string(steps));
    CLog::LogByColor(CLog::Green, "每个item移动的时间:" + ToText(perT));
}

void RankControl::StartMove() {
    for (const Own<RankItem>& item : rankItems)
        if (!item->IsPlayer()) item->StartSlider();
    if (playerRankItem) playerRankItem->PlayerAnim(false, -1);
    isStartSlider = true;
}

// In steps of at most one place, because a frame on a slow phone can take longer.
void RankControl::Climb(float seconds) {
    const float longest = std::max(perT, 0.001f);
    for (; isStartSlider && seconds > 0; seconds -= longest)
        for (const Own<RankItem>& item : rankItems) item->Slide(std::min(seconds, longest));
}

void RankControl::StopMove(bool finished) {
    isStartSlider = false;
    for (const Own<RankItem>& item : rankItems)
        if (!item->IsPlayer()) item->StopSlider();
    int rank = CurPlayerRank();
    playerTargetPosY = topHideItemPosY - rankItemPosOff * static_cast<float>(std::min(rank, 3));
    for (const Own<RankItem>& item : rankItems) {
        if (item->IsPlayer()) continue;
        int itemRank = item->Data()->rankIndex;
        int places = rank - itemRank + (itemRank > lastRank_ ? 1 : 0);
        item->PlaceAt(playerTargetPosY + rankItemPosOff * static_cast<float>(places));
        if (finished && itemRank >= rank) item->MoveDownOne(1);
    }
    if (!finished) return;
    if (playerRankItem) playerRankItem->PlayerAnim(true, playerTargetPosY);
    MsgDispatcher::SendMessage(GlobalEventType::ShowCaiDaiEff);
    SDKToolManager::Instance()->VibrateStatic_Override(50, 1);
}

void RankControl::RecycleRankItems() {
    CLog::Log("recycle");
    isStartSlider = false;
    for (const Own<RankItem>& item : std::exchange(rankItems, {})) {
        Ref<SceneObject> row = item->sceneObject;
        item->Dispose();
        if (row) normalPool.UnSpawn(row);
    }
}

}
