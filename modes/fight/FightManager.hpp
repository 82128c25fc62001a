#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "modes/config/Rows.hpp"
#include "modes/fight/FightUserData.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::Fight {

// The player's creatures on the grid: it sells them, keeps where they stand, moves and merges them. Their models belong to
// FightControl.
class FightManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_morlu"};
    static Ref<FightManager> Instance();

    const std::vector<CharacterGridData>& CharacterGridDatas() const { return data_.characterGridDatas; }

    // Each purchase with gold makes the next one of its kind dearer.
    std::int64_t GetCharacterCost(CharacterType type) const;
    // One of the lowest level. Does nothing without room or gold.
    void PurchasePlayerCharacterByGold(CharacterType type);
    // For free: onto the grid, else into the bag, else nowhere.
    void PurchasePlayerCharacter(int characterId);
    // Neither the grid nor the bag has room.
    bool CheackPlayerCharacterFull() const;

    // The record of a creature that has been placed; FightControl calls it. Saves everything.
    void AddCharacter(const CharacterGridData& data);
    void RemoveCharacter(Cell cell);
    // A creature that the player never had before is shown on a screen of its own.
    void AddUnlockCharacter(int characterId);
    bool CheckCharacterUnlock(int characterId) const;

    void MoveGridCharacter(Cell from, Cell to);
    void ExchangeGridCharacter(Cell a, Cell b);
    // The merged one stands in the second cell. From no cell: the first one comes from the bag.
    void CompoundGridCharacter(Cell from, Cell to);

    // On the grid and in the bag.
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
    // Those that only a newer version knows, as on the player's other phone. They stay in the save until it comes.
    std::vector<CharacterGridData> newer_;
};

}
