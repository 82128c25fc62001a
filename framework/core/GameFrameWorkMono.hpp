#pragma once
#include "engine/scene/World.hpp"
#include "framework/core/DomainData.hpp"
#include "framework/core/GameFramework.hpp"
#include <atomic>
#include <thread>

namespace GameFramework {

enum class PauseState { Normal, Pause };
// What caused a pause, lowest rank first: a lower one can't end the pause of a higher one.
enum class PauseSource { AppFocus, AppPause, ActiveTriggerPause };
BOOST_DESCRIBE_ENUM(PauseSource, AppFocus, AppPause, ActiveTriggerPause)

// The framework's component in the scene. It combines the application's focus and pause notices and the game's own
// pauses into one pause state, and announces changes with "GF_NewGamePause" and "GF_GameFocus".
class GameFrameWorkMono : public Component {
public:
    PauseState pauseState = PauseState::Normal;
    PauseSource pauseSource = PauseSource::AppFocus;

    // Created on first use.
    static Ref<GameFrameWorkMono> Instance();
    // Called once on the main thread when the application starts. Earlier notices from the application are ignored.
    static void Init();
    // False while something else covers the game, such as the host's own screens.
    bool IsFocused() const { return isFocused_; }
    static bool IsMainThread() { return mainThread_ == std::this_thread::get_id(); }

    // True only if the game paused itself: adverts and other applications can pause it, too.
    bool IsPausedByGame() const {
        return pauseState == PauseState::Pause && pauseSource == PauseSource::ActiveTriggerPause;
    }
    void SetPause(bool pause, PauseSource source);
    // Ignored until Init, like the application's notices.
    void PauseByGame(bool pause);

    // Fetches the table of domains that the settings name. If that fails, nothing changes.
    static void LoadDomainTable() { Instance()->StartRoutine(Instance()->ReadDomainConfig()); }
    std::string GetDomainValue(const std::string& gameName, DType type, const std::string& businessName) const {
        return domainData_.GetValue(gameName, type, businessName);
    }

    void OnStarted() override;
    void OnFocus(bool focused) override;
    void OnPause(bool paused) override;

private:
    Routine ReadDomainConfig();
    void SetFocus(bool focused);
    void SendPause() const;

    static inline std::atomic<std::thread::id> mainThread_{};
    bool isActive_ = false, isFocused_ = true;
    DomainData domainData_;

    BOOST_DESCRIBE_CLASS(GameFrameWorkMono, (Component), (), (), ())
};

}
