// GameFrameEntry's asset packs.
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/WebRequest.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/HostServices.hpp"
#include <map>
#include <set>

namespace GameFramework {
namespace {

std::optional<std::map<std::string, GameInfo>> games;
std::set<std::string> askedFor;

void LogPack(const std::string& text) { CLog::Log(LogTAG::GFDefault, text); }

}

Routine GameFrameEntry::LoadGameInfoTable() {
    auto request = Make<WebRequest>(Folders().streamingAssets + "/GADConfig");
    if (!co_await request->Send()) co_return;
    auto rows = FromJson<std::vector<GameInfo>>(request->Answer());
    if (!rows) co_return;
    games.emplace();
    for (const GameInfo& game : *rows)
        if (!games->emplace(game.GameName, game).second)
            CLog::Warning("多玩法信息表中有重复的GameName=[" + game.GameName + "]");
    LogPack("加载多玩法信息配置表成功" + request->Answer());
}

GPAssetPackType GameFrameEntry::GetGameAssetPackType(const std::string& gameName) {
    if (!games) return GPAssetPackType::Disable;
    auto game = games->find(gameName);
    return game == games->end() ? GPAssetPackType::Disable : game->second.GPAssetPackType;
}

int GameFrameEntry::GetGameAssetState(const std::string& gameName) {
    if (!games) {
        CLog::Warning("GameInfo集合未null");
        return 0;
    }
    if (GetGameAssetPackType(gameName) == GPAssetPackType::Disable) {
        LogPack("[" + gameName + "]不进行资源分包");
        return 1;
    }
    if (Host().GetGoogleAssetPath(gameName).empty()) return askedFor.contains(gameName) ? 2 : 0;
    askedFor.erase(gameName);
    return 1;
}

void GameFrameEntry::DownGameAsset(const std::string& gameName) {
    if (GetGameAssetPackType(gameName) == GPAssetPackType::Disable) {
        LogPack("[" + gameName + "]不进行资源分包,不触发下载");
        return;
    }
    if (!Host().GetGoogleAssetPath(gameName).empty()) {
        LogPack("本地拥有[" + gameName + "]资源包,不进行重复下载");
        return;
    }
    LogPack("本地未拥有[" + gameName + "]资源包");
    LogPack(askedFor.insert(gameName).second ? "开始下载[" + gameName + "]资源" : "[" + gameName + "] 重新下载");
    Host().DownloadGoogleAsset(gameName);
}

}
