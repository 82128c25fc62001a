#include "game/start/launcher/GameEntries.hpp"
#include "engine/assets/Scenes.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"

namespace GameCollection {

using GameFramework::CLog;
using GameFramework::GameFrameEntry;

void ZorbReruRizaEntry::OnStarted() {
    if (isSelf) m_Button = Get<Button>();
    if (!m_Button) return CLog::Warning("游戏入口的按钮未找到");
    CLog::Log(reruRizaName, m_Button);
    m_Button->clicked.Add(this, &ZorbReruRizaEntry::EnterGame);
}

void ZorbReruRizaEntry::EnterGame() { GameFrameEntry::StartGame(reruRizaName, ActiveSceneName()); }

void BtnGoGame::GotoGame() { GameFrameEntry::StartGame(GameName, ActiveSceneName()); }

void AutoJumpVekt::OnCreated() { GameFrameEntry::StartGame("Proj_vekt", ActiveSceneName()); }

}
