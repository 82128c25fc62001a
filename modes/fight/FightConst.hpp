#pragma once
#include "engine/render/Renderer.hpp"
#include "engine/scene/SceneObject.hpp"
#include "modes/shared/Cell.hpp"
#include "modes/shared/Enums.hpp"

namespace Proj_morlu::Fight {

class CharacterBase;
class SkillBase;

// The names, numbers and small rules of the fight.
struct FightConst {
    static constexpr const char* Anima_Idle = "idle";
    static constexpr const char* Anima_Move = "run";
    static constexpr const char* Anima_Attack = "attack";
    static constexpr const char* Anima_Dead = "dead";
    static constexpr const char* Anima_Win = "victory";

    // Nodes of the templates.
    static constexpr const char* SkillPoint = "SkillPoint"; // where shots begin
    static constexpr const char* ShowPoint = "showPos";     // where the health bar stands
    static constexpr const char* HP_Pat = "objHP";
    static constexpr const char* HP_Player = "objPlayerHP";
    static constexpr const char* HP_Enemy = "objEnmeyHP";

    static constexpr const char* Shader_FlashLight = "_FlashLight"; // 1 while a blow lands
    static constexpr float Shader_FlashLight_Wait = 0.05f;
    static constexpr const char* HP_MatProgress = "_Progress";

    static constexpr Cell GridTouched_Empty{-1, -1};

    // How the gold for a blow is shown, see CharacterInfoUI::ShowHurt. All but the second are in points of the UI.
    static constexpr Vec2 Hurt_RandomPos{25, 15};
    static constexpr Vec3 Hurt_Offset{0, 0.3f, 0};
    static constexpr Vec2 Hurt_Anima_Pos{0, 40};
    static constexpr float Hurt_Scale = 1.3f;
    static constexpr float Hurt_Scale_Time = 0.1f, Hurt_Show_Time = 0.5f, Hurt_Move_Time = 0.18f;

    static float Character_Rotate_Time(), Character_Collider_Dis(), Character_Touch_Time(), Character_AttackTauntMul();

    // The cells for new creatures, in order. Empty if the table doesn't name every cell.
    static const std::vector<Cell>& GridIndexOrder();
    // "1,2"
    static Cell GetGridIndex(const std::string& text);
    // Reads "0.5;1;2"; anything else gives zero.
    static Vec3 GetPos(const std::string& text);

    // Null if there is no such kind.
    static Own<CharacterBase> GetCharacter(int characterType);
    static Own<SkillBase> GetSkill(int skillType);
    // The first creature of a kind; 0 if there is none.
    static int GetOriginalCharacterId(CharacterType type);

    static int GetLayerByCamp(CampType camp);
    // Shows the camp's bar. Returns the renderer of its filling, which starts out full.
    static Ref<Renderer> SetCharacterHP(CampType camp, Ref<SceneObject> bar);
    // 0 if one of them has no model.
    static float GetCharacterDis(Ref<CharacterBase> a, Ref<CharacterBase> b);
    // True for null or a dead creature.
    static bool IsLoseCharacter(Ref<CharacterBase> character);
    // Whether two angles are practically the same.
    static bool IsEqualsRotate(float a, float b) { return std::abs(a - b) <= 1; }
    // n + 1 points of a low arc from one point to another.
    static std::vector<Vec3> GetBeizerList(Vec3 start, Vec3 end, int n);
    // Where an assassin from this cell lands behind the other camp, in the space of its own area.
    static Vec3 GetAssassinEndPos(CampType camp, Cell cell);
};

}
