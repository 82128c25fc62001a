#include "framework/core/GameFrameWorkMono.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/WebRequest.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/KeptComponent.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/ServiceSettings.hpp"
#include "framework/storage/EncryptedFileStore.hpp"

namespace GameFramework {

Ref<GameFrameWorkMono> GameFrameWorkMono::Instance() { return KeptComponent<GameFrameWorkMono>("GameFrameWorkMono"); }

void GameFrameWorkMono::Init() {
    engine::Log("初始化GameFrameWorkMono");
    Instance()->isActive_ = true;
    mainThread_ = std::this_thread::get_id();
}

void GameFrameWorkMono::OnStarted() { StartRoutine(GameFrameEntry::LoadGameInfoTable()); }

void GameFrameWorkMono::SetPause(bool pause, PauseSource source) {
    if (pause && pauseState == PauseState::Pause) {
        pauseSource = std::max(pauseSource, source);
    } else if (pause) {
        pauseState = PauseState::Pause;
        pauseSource = source;
        SendPause();
    } else if (pauseState == PauseState::Pause && source >= pauseSource) {
        pauseState = PauseState::Normal;
        std::string by = Value(source).ToText(), held = Value(pauseSource).ToText();
        CLog::Log(LogTAG::GFDefault, source == pauseSource ? "GamePause：游戏继续  来源[" + by + "]"
                                                           : "GamePause：被更高优先级来源解除暂停  来源[" + by +
                                                                 "]  当前状态来源[" + held + "]");
        SendPause();
    }
}

void GameFrameWorkMono::PauseByGame(bool pause) {
    if (isActive_) SetPause(pause, PauseSource::ActiveTriggerPause);
}

void GameFrameWorkMono::SendPause() const {
    MsgDispatcher::SendToAll(GlobalEventType::NewGamePause, {pauseState == PauseState::Pause, pauseSource});
}

void GameFrameWorkMono::SetFocus(bool focused) {
    if (isFocused_ == focused) return;
    isFocused_ = focused;
    MsgDispatcher::SendToAll(GlobalEventType::GameFocus, {isFocused_});
}

void GameFrameWorkMono::OnFocus(bool focused) {
    if (!isActive_) return;
    SetFocus(focused);
    SetPause(!focused, PauseSource::AppFocus);
}

void GameFrameWorkMono::OnPause(bool paused) {
    if (isActive_) SetPause(paused, PauseSource::AppPause);
}

Routine GameFrameWorkMono::ReadDomainConfig() {
    CLog::Log(LogTAG::GFDefault, "加载域名表：ReadDomainConfig");
    const std::string& address = Services().domainTableAddress;
    if (!IsPrivateAddress(address)) {
        LogError("加载域名错误:the table of domains needs an https address");
        co_return;
    }
    auto request = Make<WebRequest>(address);
    if (!co_await request->Send()) co_return;
    try {
        auto table = FromJson<DomainData>(EncryptedFileStore::DecryptString(request->Answer()));
        if (!table) throw Error("this is no JSON");
        domainData_ = *table;
        CLog::Log(LogTAG::GFDefault, "加载域名表成功");
    } catch (const std::exception& error) {
        LogError("加载域名错误:" + std::string(error.what()));
    }
}

}
