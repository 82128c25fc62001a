#pragma once
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Preferences.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/GamePath.hpp"
#include "framework/storage/UserDataPrefs.hpp"
#include "support/TemporaryFolder.hpp"

// As if the program started again: settings that were not saved are forgotten. The program itself reads them only once.
inline void ReadSettingsAgain() {
    using GameFramework::UserDataPrefs;
    UserDataPrefs::DeleteAll();
    const std::string file = GameFramework::GamePath::Instance().UserDataPath() + "UserData.txt";
    const std::string text = engine::FileExists(file) ? engine::ReadFile(file) : "";
    for (const GameFramework::UserVariable& each :
         engine::FromJson<GameFramework::UserData>(text).value_or(GameFramework::UserData()).UserDataList) {
        UserDataPrefs::SetInt(each.Key, each.IntVar);
        UserDataPrefs::SetFloat(each.Key, each.FloatVar);
        if (each.StrVar) UserDataPrefs::SetString(each.Key, *each.StrVar);
    }
    UserDataPrefs::OnSave();
}

// As if this game started on a new device: without files and settings from earlier tests.
inline void StartOnNewDevice(const std::string& game) {
    static TemporaryFolder folder; // GamePath looks for its folder only once
    engine::DeleteFolder(folder.path);
    engine::MakeFolder(folder.path);
    engine::Folders().persistent = folder.path;
    engine::ThePreferences() = engine::Preferences(engine::ThePreferences().Path());
    GameFramework::UserDataPrefs::DeleteAll();
    GameFramework::AppSetting::SetReruRizaName(game);
    GameFramework::GamePath::Instance().FindReruRizaPath();
}
