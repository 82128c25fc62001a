#include "modes/level/LevelManager.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/data/Saves.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/storage/GlobalData.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/level/LevelConst.hpp"
#include "modes/level/NewMapUI.hpp"
#include "modes/level/OfflineUI.hpp"
#include "modes/rounds/GameStateControl.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/services/ServerTimeModule.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/shared/Screens.hpp"
#include "modes/shared/StatisticsEvent.hpp"

namespace Proj_morlu {
namespace {

constexpr const char* VarIdKey = "MorluVarID"; // the main game reads it
constexpr int UncountedLevels = 60;            // of versions that didn't count repeats

bool Contains(const std::vector<int>& list, int value) { return std::ranges::find(list, value) != list.end(); }

bool CanShowOffline() {
    return GameState::GameStateControl::I().gameState == GameState::GameState::Ready &&
           UI::MainMenu::GameUI::IsFieldInSight();
}

}

Ref<LevelManager> LevelManager::Instance() { return DataManagerPool::Instance().GetModel<LevelManager>(); }

void LevelManager::ChangeGold(std::int64_t change, bool isSeen) {
    saveData.gold += change;
    if (isSeen) MsgDispatcher::SendToAll(GameStatisticsExpansion::MessageKey(StatisticsEvent::GoldNumber));
}

void LevelManager::SetLevelId(int id) {
    if (id <= 0) return;
    saveData.levelId = id;
    const auto& levels = ConfigMgr::Instance().dicLevel;
    saveData.repeats = std::max(saveData.repeats, id - levels.At(levels.Count() - 1).first - 1);
    const SaveTogether group;
    DataManagerPool::Instance().SaveData();
    VarUp();
}

int LevelManager::VarUp() {
    ThePreferences().Set(VarIdKey, ++saveData.VarID);
    ThePreferences().Save();
    return saveData.VarID;
}

void LevelManager::SaveAll() {
    const SaveTogether group;
    UserDataPrefs::OnSave();
    DataManagerPool::Instance().SaveData();
    VarUp();
}

// --- What waits for the player

void LevelManager::ShowNews(const Values&) {
    const bool isPaid = CanShowOffline() && CheckOffline();
    if (!isPaid) ShowNewMap(); // otherwise when that screen closes
}

void LevelManager::UnlockMap(int mapId) {
    if (!Contains(saveData.UnloadMaps, mapId) && !Contains(newMaps_, mapId)) newMaps_.push_back(mapId);
}

void LevelManager::ShowNewMap(const Values&) {
    // A new window would be above all others, so it waits for the battle screen, which calls this again.
    Ref<UI::MainMenu::GameUI> screen = Screens().GetUI<UI::MainMenu::GameUI>();
    if (newMaps_.empty() || !screen || !screen->IsInstance()) return;
    int mapId = newMaps_.front();
    newMaps_.erase(newMaps_.begin());
    saveData.UnloadMaps.push_back(mapId);
    Screens().Show<UI::MainMenu::NewMapUI>({mapId});
}

bool LevelManager::CheckOffline() {
    const ConfigMgr& config = ConfigMgr::Instance();
    offlineChecked_ = true;
    if (offlineShown_ || saveData.saveTimestamp <= 0) return false;
    int seconds = ServerTimeModule::GetTimeSecond(ServerTimeModule::GetNowTimestamp(), saveData.saveTimestamp);
    if (seconds <= std::int64_t(config.settingConfig.Offline_MinHour) * 3600) return false;
    offlineShown_ = true;
    const LevelConfig* level = config.dicLevel.Find(FightId());
    if (!level) level = &config.dicLevel.At(config.dicLevel.Count() - 1).second;
    std::int64_t reward = level->successReward;
    if (!Contains(config.settingConfig.LevelPass_MulLevels, level->id)) reward /= config.settingConfig.LevelPass_Mul;
    ChangeGold(reward, false); // given now, as the game may be closed on the screen that shows it
    Screens().Show<UI::MainMenu::OfflineUI>({reward})->CloseAction.Add({this, [this] { ShowNewMap(); }});
    OnSave();
    return true;
}

// The phone may have kept the game in memory overnight, even in the middle of a video. During a fight, or under another
// screen, the reward waits for the next round.
void LevelManager::OnFocus(const Values& args) {
    if (!ValueAt<bool>(args, 0)) return;
    offlineChecked_ = offlineShown_ = false;
    if (CanShowOffline()) CheckOffline();
}

void LevelManager::OnVideo(const Values& args) {
    if (ValueAt<bool>(args, 0)) ++saveData.adsPlayCount;
}

// --- Saving

void LevelManager::OnInit() {
    const ConfigMgr& config = ConfigMgr::Instance();
    std::string saved = ReadLocalData();
    saveData = ReadRecord<LevelData>(saved);
    saveData.levelId = std::max(saveData.levelId, 1);
    if (saveData.repeats < 0) saveData.repeats = std::max(saveData.levelId - UncountedLevels - 1, 0);
    if (saveData.UnloadMaps.empty()) {
        saveData.UnloadMaps = {config.dicMap.At(0).first};
        UserDataPrefs::SetInt(LevelConst::MorluLevelId_Global_Key, saveData.levelId);
    }
    const auto newer =
        std::ranges::stable_partition(saveData.BagCharacterIds, [&](int id) { return config.dicCharacter.Has(id); });
    newerCharacters_.assign(newer.begin(), newer.end());
    saveData.BagCharacterIds.erase(newer.begin(), newer.end());
    Listen(GlobalEventType::Level_SettleOver, {this, &LevelManager::ShowNews});
    Listen(GlobalEventType::GameFocus, {this, &LevelManager::OnFocus});
    Listen(GlobalEventType::AdsPlayCallBack, {this, &LevelManager::OnVideo});
}

void LevelManager::OnSave() {
    // A phone call while the game is starting also saves, but doesn't end the player's time away.
    if (offlineChecked_ || saveData.saveTimestamp <= 0) saveData.saveTimestamp = ServerTimeModule::GetNowTimestamp();
    LevelData saved = saveData;
    saved.BagCharacterIds.insert(saved.BagCharacterIds.end(), newerCharacters_.begin(), newerCharacters_.end());
    SaveLocalData(ToJson(saved));
}

}
