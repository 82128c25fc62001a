#pragma once
#include "framework/ui/BaseUI.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::UI::MainMenu {

// Lies over the field for as long as the game runs. It shows the gold for each blow, the stars of creatures that are
// being moved, and a curtain that opens on the first field.
class CharacterInfoUI : public BaseUI {
public:
    CharacterInfoUI() : BaseUI(EUINode::UIMain) {}

    // Call it when the field is ready: opens the curtain.
    void FightLoadOver() { StartRoutine(OpenCurtain()); }
    // Shows gold that rises from a point in the world.
    void ShowHurt(Vec3 worldPoint, std::int64_t gold);
    // Returns a label with the creature's stars. It starts off screen; the caller places and destroys it.
    Ref<SceneObject> GetCharacterStar(int characterId);
    // Returns a bar for its health.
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
