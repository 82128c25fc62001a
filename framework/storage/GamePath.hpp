#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace GameFramework {

// The folders that the games save to. Each path ends with "/". The common ones are created on first use.
class GamePath {
public:
    static GamePath& Instance();

    const std::string& RootPath() const { return root_; }
    std::string LogPath() const { return root_ + "Log/"; }
    std::string UserDataPath() const { return root_ + "UserData/"; }
    // The running game's folder, and the logged-in user's folder in it. Without a user they are the same.
    const std::string& ReruRizaDataBasePath() const { return gameData_; }
    const std::string& ReruRizaDataPath() const { return userData_; }
    // Downloaded content: its lists and its files.
    const std::string& PatchMainfestPath() const { return patchList_; }
    const std::string& PatchAseetsPath() const { return patchFiles_; }
    // Content that comes with the application. Nothing is written there.
    std::string StreamingAssetsPath() const;
    // Always empty on this platform.
    std::optional<std::string> GetXcodeIosPath() const;

    // Call this once the game's name is known, and again for another game.
    void FindReruRizaPath();
    // Call this after another user has logged in. Creates no folders.
    void ReshReruRizaDataPath();
    void CreateUserFolder(const std::string& userId);

private:
    GamePath();
    std::string AssetsDataPath() const { return root_ + "AssetsData/"; }
    std::string root_, gameData_, userData_, patchList_, patchFiles_;
};

// Makes a name from outside a single part of a path: characters that could lead elsewhere become "%" and their code.
std::string AsPathPart(std::string_view name);
// Whether a name from outside, which may contain folders, stays inside the folder that it is appended to.
bool StaysInFolder(std::string_view name);

}
