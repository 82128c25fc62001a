#pragma once
#include "engine/animation/Animator.hpp"
#include "engine/scene/SceneObject.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

class WayLine;

enum class SoldierAni { Run, Dead, Victory };

// A marching soldier. Its tower sends it, its line moves it, and the tower at the end takes it in. The level reuses its
// soldiers: `march` tells whether one that was seen earlier is still the same.
class Soldier : public Counted {
public:
    // Makes it a soldier of the tower with this index, from the row of its kind.
    void Init(int soldierId, int campId, int index);
    // Puts it at the start of a line.
    void InitPosInfo(Vec3 start, Vec3 end, Ref<WayLine> line);

    bool IsActive = false;
    bool isDying = false;
    bool isUndead = false; // loses no strength in fights
    unsigned march = 0;    // counts its lives
    int StarIndexID = 0, soldierId = 0, CampID = 0;
    int HP = 0, Attack = 0, Occupy = 0, Reinforce = 0;
    int Voyage = 0; // full towers it can still reach: the last one takes it in, the others pass it on
    bool HasVoyage() const { return Voyage > 0; }

    Vec3 V3_pos() const { return StartPos + forward_ * walked; }
    Vec3 Forward() const { return forward_; }
    Vec3 StartPos, EndPos;
    float lineLength = 0, walked = 0;
    void MoveTo(float step) { walked += step; }
    bool IsArriveStar() const { return walked >= lineLength; }

    // Its model; null if that is missing.
    Ref<SceneObject> go;
    void PlayAni(SoldierAni kind);
    // Puts the model where the soldier is, or this far ahead.
    void Show(float ahead);
    // Shows the marks of the skills that affect it. Those of its camp are looked up once for all its soldiers.
    void SetSoldierState(int campMarks) { ShowMarks(campMarks | (isUndead ? Undead : 0)); }
    static int MarksOfCamp(int campId);
    // Gives a model the camp's colours, unless it already has them.
    static void SetSoldierColor(Ref<SceneObject> model, int campId);
    static std::string_view GetSoldierTagByCamp(int campId);

    // Removes it immediately, or after it has fallen.
    void Clear(bool immediately);
    // Killed by a skill or an arrow: it leaves its line and falls.
    void ClearInSkill();
    // Animates a frame of its fall.
    void Fall(float dt);

private:
    enum Mark { Undead = 1, Rush = 2, Inspire = 4, Weak = 8 };
    void ShowMarks(int marks);
    static Ref<SceneObject> TakeModel(int type, int campId);

    Vec3 forward_, drift_;
    float fall_ = 0; // seconds until it has fallen
    int marks_ = 0;
    Ref<WayLine> line_;
    Ref<ModelRenderer> figure_;
    Ref<Animator> animator_; // null while the figure plays its clips itself
};

}
