#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/IControl.hpp"
#include "framework/ui/UIModule.hpp"
#include "modes/fight/CharacterDrag.hpp"
#include "modes/fight/FightUserData.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::Fight {

class CharacterBase;

// The creatures on the field: makes those of a level, lets the player drag his own, starts the fight and notices its end.
// ActiveUpdate tells whether the player may drag.
class FightControl : public ControlBase<FightControl> {
public:
    FightControl();
    ~FightControl() override;

    // A round, in this order; LevelControl calls them.
    Routine InitLevelCharacter();
    void FightStart();
    void FightPause();
    // Takes all creatures off the field; also without a fight.
    void FightOver();

    // Puts a new creature of the player on the field and keeps its record. Unknown ones are ignored.
    void PurchasePlayerCharacter(const CharacterGridData& record);
    // In the first free cell; none when all are taken.
    std::optional<CharacterGridData> GetPlayerGridData(int characterId) const;
    bool CheackPlayerGridData(Cell cell) const;

    // Of the player. None also while its model is being loaded.
    Ref<CharacterBase> GetCharacterByGrid(Cell cell) const;
    Ref<CharacterBase> GetCharacter(Ref<SceneObject> object) const;
    // The living ones of this camp, or of the other. The next call overwrites the list.
    const std::vector<Ref<CharacterBase>>& GetCharactersByCamp(CampType camp, bool same);

    // A screen that covers the field says so: nothing can be dragged below it. The first one that closes ends that.
    template<class Screen>
    void CharacterControlByUI(bool open) {
        CoverField(GameFrameEntry::GetModule<UIModule>().GetUI<Screen>(), open);
    }

    // For the creatures: when their model has come, they get their name; when they end, they leave the list.
    std::string AddLevelCharacter(CharacterBase& character);
    void RemoveLevelCharacter(CharacterBase& character);

    void OnInit() override;
    void OnDispose() override;

private:
    void Create(const CharacterGridData& record, CampType camp);
    bool IsBeaten(CampType camp);
    void OnFightDead(const Values& args);
    Routine EndFight(bool won);
    void Clear();
    void CoverField(Ref<BaseUI> screen, bool open);

    bool isFirstLoad_ = true;
    OrderedMap<std::string, Own<CharacterBase>> levelCharacters_;
    std::vector<Own<CharacterBase>> arriving_; // their models are being loaded
    int characterCounter_ = 0;
    std::vector<Ref<CharacterBase>> campCharacters_;
    CharacterDrag drag_;
    Ref<RunningRoutine> ending_;
    std::vector<Ref<BaseUI>> openWindowUIs_;
};

}
