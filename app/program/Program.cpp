#include "app/program/Program.hpp"
#include "app/host/DesktopHost.hpp"
#include "app/program/Games.hpp"
#include "common/shell/APPInfo.hpp"
#include "debugger/DebuggerSystem.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/Scenes.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/KeptComponent.hpp"
#include "sdk/SdkServices.hpp"

int RunGames(int argc, char** argv, const std::function<void()>& started) {
    std::optional<host::DesktopHost> host;
    return engine::TheApplication().Run(argc, argv, [&] {
        if (!engine::Resources()) throw engine::Error("The program's own content can't be read");
        GameFramework::CLog::SetIsShowLog(engine::TheApplication().WantsDebugger());
        RegisterGames();
        host.emplace();
        GameFramework::SdkServices::Connect();
        GameCollection::APPInfo::InitializeApp();
        if (engine::TheApplication().WantsDebugger())
            GameFramework::KeptComponent<GameFramework::DebuggerSystem>("Debugger");
        engine::LoadScene("Launcher");
        if (started) started();
    });
}
