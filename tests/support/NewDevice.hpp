#pragma once
#include "engine/data/Files.hpp"
#include "engine/data/Preferences.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/UserDataPrefs.hpp"
#include "support/TemporaryFolder.hpp"

// The program comes to a device for the first time, for this game: no files and no settings of the tests before.
inline void StartOnNewDevice(const std::string& game) {
    static TemporaryFolder folder; // GamePath finds its own once in a program
    engine::DeleteFolder(folder.path);
    engine::MakeFolder(folder.path);
    engine::Folders().persistent = folder.path;
    engine::ThePreferences() = engine::Preferences(engine::ThePreferences().Path());
    GameFramework::UserDataPrefs::DeleteAll();
    GameFramework::AppSetting::SetReruRizaName(game);
    GameFramework::GamePath::Instance().FindReruRizaPath();
}
