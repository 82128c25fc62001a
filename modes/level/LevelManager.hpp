#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "modes/fight/characters/CharacterBase.hpp"
#include "modes/level/LevelData.hpp"

namespace Proj_morlu {

// The player's progress in this game: level, gold and bag. They are only changed here.
class LevelManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_morlu"};
    static Ref<LevelManager> Instance();

    LevelData saveData;

    // Sends the message "1001" if the change should show immediately. Check before taking gold.
    void ChangeGold(std::int64_t change, bool isSeen = true);
    bool CheckGold(std::int64_t cost) const { return saveData.gold >= cost; }
    void SetLevelId(int id);
    // The fight of this level. A player who has repeated the last fight continues with the first new one.
    int FightId() const { return saveData.levelId - saveData.repeats; }
    // Counts a change. The main game compares this number to tell which of two saves is newer.
    int VarUp();
    // Call it after anything that must not be lost.
    void SaveAll();

    // The new place waits until ShowNews announces it.
    void UnlockMap(int mapId);
    void ShowNewMap(const Values& args = {});
    // Gives gold to a player who was away for long, once each time. Returns whether it did.
    bool CheckOffline();
    // Shows both, one after the other, once no result screen covers the field.
    void ShowNews(const Values& args = {});

    // The bag. The message "UI_Bag_Refresh" announces each change.
    const std::vector<int>& BagCharacterIds() const { return saveData.BagCharacterIds; }
    bool IsBagFull() const;
    void AddBagCharacter(int characterId);
    // Returns the creature that was there, or -1.
    int RemoveBagCharacter(int index);
    void ChangeBagCharacter(int index, int characterId);
    // Between the bag and the field.
    void CharacterToBag_Add(Ref<Fight::CharacterBase> character);
    void CharactetToBag_Exchange(int index, Ref<Fight::CharacterBase> character);
    void CharacterToBag_Compound(int index, Ref<Fight::CharacterBase> character);
    void BagToCharacter_Add(int index, Cell cell);
    void BagToCharacter_Compound(int index, Ref<Fight::CharacterBase> character);
    void BagToBag_Compound(int from, int to);

    void OnInit() override;
    void OnSave() override;

private:
    void OnFocus(const Values& args);
    void OnVideo(const Values& args);
    bool HasBagPlace(int index) const;

    bool offlineChecked_ = false, offlineShown_ = false; // since the player entered the game, or came back to it
    std::vector<int> newMaps_;
    std::vector<int> newerCharacters_; // of the bag, see FightManager::newer_
};

}
