#pragma once
#include "engine/scene/World.hpp"
#include "framework/core/DomainData.hpp"
#include "framework/core/GameFramework.hpp"
#include <atomic>
#include <thread>

namespace GameFramework {

enum class PauseState { Normal, Pause };
// What holds a pause, by rank: a lower one can't end the pause of a higher one.
enum class PauseSource { AppFocus, AppPause, ActiveTriggerPause };
BOOST_DESCRIBE_ENUM(PauseSource, AppFocus, AppPause, ActiveTriggerPause)

// The framework's component in the scene. It turns the application's focus and pause notices and the game's own pauses
// into one pause state, and tells about changes with "GF_NewGamePause" and "GF_GameFocus".
class GameFrameWorkMono : public Component {
public:
    PauseState pauseState = PauseState::Normal;
    PauseSource pauseSource = PauseSource::AppFocus;

    // Created at the first use.
    static Ref<GameFrameWorkMono> Instance();
    // Called once on the main thread when the application starts; notices of the application count from then on.
    static void Init();
    // False while something else lies over the game, as the host's own screens do.
    bool IsFocused() const { return isFocused_; }
    static bool IsMainThread() { return mainThread_ == std::this_thread::get_id(); }

    // Adverts and other applications can stop it, too.
    bool IsPausedByGame() const {
        return pauseState == PauseState::Pause && pauseSource == PauseSource::ActiveTriggerPause;
    }
    void SetPause(bool pause, PauseSource source);
    // Ignored, as the application's notices are, until Init.
    void PauseByGame(bool pause);

    // Fetches the table of domains that the settings name. Nothing changes when that fails.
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
