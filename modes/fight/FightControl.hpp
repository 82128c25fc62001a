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

// The creatures on the field. Creates those of a level, lets the player drag creatures, starts the fight and notices
// when it ends. ActiveUpdate tells whether the player may drag.
class FightControl : public ControlBase<FightControl> {
public:
    FightControl();
    ~FightControl() override;

    // The steps of a round, in this order; LevelControl calls them.
    Routine InitLevelCharacter();
    void FightStart();
    void FightPause();
    // Takes all creatures off the field, even if there was no fight.
    void FightOver();

    // Puts a new creature of the player on the field and keeps its record. Unknown creatures are ignored.
    void PurchasePlayerCharacter(const CharacterGridData& record);
    // In the first free cell; nullopt if all are taken.
    std::optional<CharacterGridData> GetPlayerGridData(int characterId) const;
    bool CheackPlayerGridData(Cell cell) const;

    // The player's creature in this cell; null also while its model is loading.
    Ref<CharacterBase> GetCharacterByGrid(Cell cell) const;
    Ref<CharacterBase> GetCharacter(Ref<SceneObject> object) const;
    // The living creatures of this camp, or those of the other one. The next call overwrites the list.
    const std::vector<Ref<CharacterBase>>& GetCharactersByCamp(CampType camp, bool same);

    // Screens that cover the field call this when they open and close, so that nothing can be dragged below them. The
    // first one that closes makes dragging possible again.
    template<class Screen>
    void CharacterControlByUI(bool open) {
        CoverField(GameFrameEntry::GetModule<UIModule>().GetUI<Screen>(), open);
    }

    // For the creatures: they get their name when their model has loaded, and leave the list when they are disposed of.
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
    std::vector<Own<CharacterBase>> arriving_; // their models are still loading
    int characterCounter_ = 0;
    std::vector<Ref<CharacterBase>> campCharacters_;
    CharacterDrag drag_;
    Ref<RunningRoutine> ending_;
    std::vector<Ref<BaseUI>> openWindowUIs_;
};

}
