#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::UI::MainMenu {

// Lies over the field as long as the game runs: the gold of each blow, the stars of creatures that are moved, and a curtain
// that opens on the first field.
class CharacterInfoUI : public BaseUI {
public:
    CharacterInfoUI() : BaseUI(EUINode::UIMain) {}

    // The field is there: opens the curtain.
    void FightLoadOver() { StartRoutine(OpenCurtain()); }
    // Gold that rises from a point of the world.
    void ShowHurt(Vec3 worldPoint, std::int64_t gold);
    // A label with the creature's stars. It waits outside the screen; the caller places and destroys it.
    Ref<SceneObject> GetCharacterStar(int characterId);
    // A bar for its health.
    Ref<SceneObject> GetCharacterHP(Fight::CampType camp);

private:
    void InitializeComponent() override;
    Routine OpenCurtain();
    void OnFightStart(const Values& args);
    void ClearStars();
    Ref<SceneObject> Copy(const char* source, const char* parent);

    bool hasFought_ = false;
};

}
