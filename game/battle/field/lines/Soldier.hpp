#pragma once
#include "engine/scene/SceneObject.hpp"
#include "game/shell/Proj_vekt.hpp"

namespace Proj_vekt {

class WayLine;

enum class SoldierAni { Run, Dead, Victory };

// One marching troop. Its tower sends it, its line moves it, the tower at the end takes it in. The level keeps soldiers
// and uses them again: `march` tells whether one that was seen earlier is still the same.
class Soldier : public Counted {
public:
    // Of the tower with this index, by the soldier's row.
    void Init(int soldierId, int campId, int index);
    // Onto a line, at its start.
    void InitPosInfo(Vec3 start, Vec3 end, Ref<WayLine> line);

    bool IsActive = false;
    bool isDying = false;
    unsigned march = 0; // counts its lives
    int StarIndexID = 0, soldierId = 0, CampID = 0;
    int HP = 0, Attack = 0, Occupy = 0, Reinforce = 0;
    int Voyage = 0; // so many full towers pass it on
    bool HasVoyage() const { return Voyage > 0; }
    bool isUndead = false; // loses no strength in fights

    Vec3 V3_pos() const { return StartPos + direction_ * walked; }
    Vec3 Forward() const { return direction_; }
    Vec3 StartPos, EndPos;
    float lineLength = 0, walked = 0;
    bool IsArriveStar() const { return walked >= lineLength; }

    // Its model; none when it is missing.
    Ref<SceneObject> go;
    void PlayAni(SoldierAni kind);
    // Puts the model where the soldier stands, or that far ahead.
    void Show(float ahead = 0);
    // The marks of skills, ten times a second.
    void SetSoldierState(float dt);
    // Nothing changes when the model wears the camp's colours already.
    static void SetSoldierColor(Ref<SceneObject> model, int campId);
    static std::string_view GetSoldierTagByCamp(int campId);

    // Gone at once, or after it has fallen.
    void Clear(bool immediately);
    // Killed by a skill or an arrow: it leaves its line and falls.
    void ClearInSkill();
    // A frame of its fall.
    void Fall(float dt);

private:
    Vec3 direction_;
    Ref<WayLine> line_;
};

}
