#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "modes/config/Rows.hpp"
#include "modes/fight/FightUserData.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::Fight {

// The player's creatures on the grid. Sells them, moves and merges them, and remembers where they are. Their models
// belong to FightControl.
class FightManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_morlu"};
    static Ref<FightManager> Instance();

    const std::vector<CharacterGridData>& CharacterGridDatas() const { return data_.characterGridDatas; }

    // Each one bought with gold makes the next one of its kind more expensive.
    std::int64_t GetCharacterCost(CharacterType type) const;
    // Buys one of the lowest level. Does nothing without enough room or gold.
    void PurchasePlayerCharacterByGold(CharacterType type);
    // For free. It goes onto the grid if there is room, otherwise into the bag if there is room.
    void PurchasePlayerCharacter(int characterId);
    // True if neither the grid nor the bag has room.
    bool CheackPlayerCharacterFull() const;

    // Adds the record of a creature that FightControl has placed, and saves everything.
    void AddCharacter(const CharacterGridData& data);
    void RemoveCharacter(Cell cell);
    // A creature that the player has never had before is introduced on its own screen.
    void AddUnlockCharacter(int characterId);
    bool CheckCharacterUnlock(int characterId) const;

    void MoveGridCharacter(Cell from, Cell to);
    void ExchangeGridCharacter(Cell a, Cell b);
    // The merged creature is in the second cell. If the first is no cell, the other creature comes from the bag.
    void CompoundGridCharacter(Cell from, Cell to);

    // Counts those on the grid and in the bag.
    int GetCharacterCount(int characterId) const;
    // The one with the most stars.
    const CharacterConfig* GetPlayerBestCharacter() const;

    void OnInit() override;
    void OnSave() override;

private:
    CharacterGridData* Find(Cell cell);
    int* PurchaseCounter(CharacterType type);
    void TakeBack(const CharacterGridData& record);

    FightUserData data_;
    // Creatures that only a newer version knows, such as one on the player's other phone. They stay in the save for it.
    std::vector<CharacterGridData> newer_;
};

}
