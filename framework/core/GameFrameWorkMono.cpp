#include "framework/core/GameFrameWorkMono.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/KeptComponent.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include <boost/describe/enum_to_string.hpp>

namespace GameFramework {

Ref<GameFrameWorkMono> GameFrameWorkMono::Instance() { return KeptComponent<GameFrameWorkMono>("GameFrameWorkMono"); }

void GameFrameWorkMono::Init() {
    engine::Log("初始化GameFrameWorkMono");
    Instance()->isActive_ = true;
    mainThread_ = std::this_thread::get_id();
}

void GameFrameWorkMono::SetPause(bool pause, PauseSource source) {
    if (pause && pauseState == PauseState::Pause) {
        pauseSource = std::max(pauseSource, source);
    } else if (pause) {
        pauseState = PauseState::Pause;
        pauseSource = source;
        SendPause();
    } else if (pauseState == PauseState::Pause && source >= pauseSource) {
        pauseState = PauseState::Normal;
        std::string by = boost::describe::enum_to_string(source, ""),
                    held = boost::describe::enum_to_string(pauseSource, "");
        CLog::Log(LogTAG::GFDefault, source == pauseSource ? "GamePause：游戏继续  来源[" + by + "]"
                                                           : "GamePause：被更高优先级来源解除暂停  来源[" + by +
                                                                 "]  当前状态来源[" + held + "]");
        SendPause();
    }
}

void GameFrameWorkMono::SendPause() const {
    MsgDispatcher::SendMessage(GlobalEventType::NewGamePause, {pauseState == PauseState::Pause, pauseSource});
}

void GameFrameWorkMono::SetFocus(bool focused) {
    if (isFocused_ == focused) return;
    isFocused_ = focused;
    MsgDispatcher::SendMessage(GlobalEventType::GameFocus, {isFocused_});
}

void GameFrameWorkMono::OnFocus(bool focused) {
    if (!isActive_) return;
    SetFocus(focused);
    SetPause(!focused, PauseSource::AppFocus);
}

void GameFrameWorkMono::OnPause(bool paused) {
    if (isActive_) SetPause(paused, PauseSource::AppPause);
}

}
