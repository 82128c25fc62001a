#pragma once
#include "engine/ui/Text.hpp"
#include "framework/core/IControl.hpp"
#include "game/base/PlayedLevel.hpp"
#include "game/battle/screens/ISpecialLevelAwardHandle.hpp"
#include "game/home/activities/challenge/DailyChallengeManager.hpp"

namespace Proj_vekt {

// A few levels each day, played in order, with rewards. They open (ActiveUpdate) once the player has reached
// SettingConfig::dailyChallengeLevel; the home screen then shows a button for them.
class DailyChallengeControl : public ControlBase<DailyChallengeControl>, public ISpecialLevelAwardHandle {
public:
    static constexpr const char* Name = "DialyChallenge";

    DailyChallengeControl() { ImgScale = {1.2f, 1.2f, 1}; }
    // Call this after startup and after each login.
    void OnLateInit();
    Ref<DailyChallengeManager> Manager() const { return DataManagerPool::Instance().GetModel<DailyChallengeManager>(); }
    // Whether a challenge is being played.
    static bool IsDailyChallenge() { return PlayedLevel::specialLevelState == PlayedLevel::ChallengeLevel; }

    int CurChallengeId() const { return Manager()->Data.lastPassIndex; }
    bool GetAwardState(int id) const { return Manager()->Data.GetAwardState(id); }
    // -1 stands for the challenge before the current one.
    void GetAward(int id);
    AwardImg GetAwardImg(int id, bool large) const;
    std::optional<int> GetAwardCount(int id) const;
    // Starts the challenge's level.
    void StartChallenge(int id);
    void OpenChallengeScreen() const;

    std::string CountDown; // until the next day: "8:42:10"
    // The text on the home screen's button that shows the countdown.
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
    // The challenge being played. Stays the same on its victory screen, when the next one is already current.
    int PlayedId() const { return IsDailyChallenge() ? played_ : CurChallengeId(); }
    void Win();
    void ShowAward(int id);
    void OnWarWin(const Values& args);
    void OnGamePlayState(const Values& args);
    void OnNewDay(std::int64_t timestamp);
    void OnCountDown(std::int64_t milliseconds);

    int played_ = 0;
    Ref<Text> countdownText_;
    std::optional<std::int64_t> newDay_; // held back until the challenge ends
};

}
