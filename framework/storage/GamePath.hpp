#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace GameFramework {

// The folders that the games save to. Each path ends with "/". The first use creates the common ones.
class GamePath {
public:
    static GamePath& Instance();

    const std::string& RootPath() const { return root_; }
    std::string LogPath() const { return root_ + "Log/"; }
    std::string UserDataPath() const { return root_ + "UserData/"; }
    // Of the running game, and within it of the logged-in user. Without a user the two are one.
    const std::string& ReruRizaDataBasePath() const { return gameData_; }
    const std::string& ReruRizaDataPath() const { return userData_; }
    // Of downloaded content: its lists and the files.
    const std::string& PatchMainfestPath() const { return patchList_; }
    const std::string& PatchAseetsPath() const { return patchFiles_; }
    // Content that comes with the application; nothing is written there.
    std::string StreamingAssetsPath() const;
    // There is none on this platform.
    std::optional<std::string> GetXcodeIosPath() const;

    // Once the game's name is known, and again for another game.
    void FindReruRizaPath();
    // After another user has logged in. Creates nothing.
    void ReshReruRizaDataPath();
    void CreateUserFolder(const std::string& userId);

private:
    GamePath();
    std::string AssetsDataPath() const { return root_ + "AssetsData/"; }
    std::string root_, gameData_, userData_, patchList_, patchFiles_;
};

// A name from outside as one part of a path: what would lead elsewhere is written as "%" and its code.
std::string AsPathPart(std::string_view name);
// Whether a name from outside, which may have folders of its own, stays below the folder that it is put behind.
bool StaysInFolder(std::string_view name);

}
