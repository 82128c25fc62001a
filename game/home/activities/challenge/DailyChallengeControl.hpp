#pragma once
#include "engine/ui/Text.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/PlayedLevel.hpp"
#include "game/battle/screens/ISpecialLevelAwardHandle.hpp"
#include "game/home/activities/challenge/DailyChallengeManager.hpp"

namespace Proj_vekt {

// A few levels each day, one after the other, for goods. They are open (ActiveUpdate) to players who have reached
// SettingConfig::dailyChallengeLevel; the home screen then shows the way in.
class DailyChallengeControl : public ControlBase<DailyChallengeControl>, public ISpecialLevelAwardHandle {
public:
    static constexpr const char* Name = "DialyChallenge";

    DailyChallengeControl() { ImgScale = {1.2f, 1.2f, 1}; }
    // After the start and after each login.
    void OnLateInit();
    Ref<DailyChallengeManager> Manager() const { return DataManagerPool::Instance().GetModel<DailyChallengeManager>(); }
    // One is being played.
    static bool IsDailyChallenge() { return PlayedLevel::specialLevelState == PlayedLevel::ChallengeLevel; }

    int CurChallengeId() const { return Manager()->Data.lastPassIndex; }
    bool GetAwardState(int id) const { return Manager()->Data.GetAwardState(id); }
    // -1: of the challenge before the current one.
    void GetAward(int id);
    AwardImg GetAwardImg(int id, bool large) const;
    std::optional<int> GetAwardCount(int id) const;
    // Begins its level.
    void StartChallenge(int id);
    void OpenChallengeScreen() const;

    std::string CountDown; // until the next day: "8:42:10"
    // Of the home screen's button; it shows the countdown.
    void SetTimeComponent(Ref<Text> text) { countdownText_ = text; }

    AwardImg GetAwardImg() override { return GetAwardImg(PlayedId(), true); }
    std::optional<int> GetAwardCount() override { return GetAwardCount(PlayedId()); }
    GoodsType GetCurSkinType() override;

    // For developers: all challenges can be played, in any order.
    bool gm_unlcokAll = false;
    void GM_UnlockAll(const std::string& text);

    void OnInit() override;
    void OnDispose() override { Close(); }

private:
    void Open();
    void Close();
    // Also on its victory screen, when the next one is the current one.
    int PlayedId() const { return IsDailyChallenge() ? played_ : CurChallengeId(); }
    void Win();
    void ShowAward(int id);
    void OnWarWin(const Values& args);
    void OnGamePlayState(const Values& args);
    void OnNewDay(std::int64_t timestamp);
    void OnCountDown(std::int64_t milliseconds);

    int played_ = 0;
    Ref<Text> countdownText_;
    std::optional<std::int64_t> newDay_; // waits for the end of a challenge
};

}
