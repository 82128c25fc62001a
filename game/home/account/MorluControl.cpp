#include "game/home/account/MorluControl.hpp"
#include "engine/data/Preferences.hpp"
#include "framework/storage/FileManager.hpp"

namespace Proj_vekt {

Ref<MorluLocalDataManager> MorluControl::manager() const {
    return DataManagerPool::Instance().GetModel<MorluLocalDataManager>();
}

int MorluControl::MorluLevelId() const {
    const int level = manager()->LevelId();
    return level == 0 ? 1 : level;
}

void MorluControl::OnMineInit() { targetFolder_ = MorluLocalDataManager::Root() + "/" + MorluLocalDataManager::Uid(); }

Routine MorluControl::MoveMorluFile() {
    const std::string target = targetFolder_;
    co_await NextFrame();
    FileManager& files = FileManager::Instance();
    files.CheckDirection(target);
    for (const std::string& file : files.GetSubFiles(MorluLocalDataManager::Root(), "txt"))
        files.MoveFile(file, target + file.substr(file.rfind('/')));
    ThePreferences().Set("Morlued", 1);
}

}
