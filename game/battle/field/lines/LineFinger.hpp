#pragma once
#include "engine/physics/Physics.hpp"
#include "game/battle/field/lines/WayLineCircle.hpp"

namespace Proj_vekt {

class Tower;

// The player's finger on the field. From an own tower with a free line it draws a line, which shows at once whether the way
// is free and sticks to towers that can be reached; from anywhere else it cuts the lines that it crosses.
class LineFinger : public Counted {
public:
    // Follows the touches of the game. Without `CanDraw` of WayLineControl they are ignored.
    void Listen();
    void StopListening();
    // The marks of the finger, once for each scene.
    void CreateMarks();
    // Nothing is drawn or cut by this touch any more.
    void Cancel();

private:
    void OnBegin(float x, float y);
    void OnMove(float x, float y);
    void OnEnd(float x, float y);
    void OnStarOccupy(const Values& args);

    bool Listens() const;
    void BeginLine(Ref<SceneObject> object);
    void MoveLine(Ref<SceneObject> below);
    void MoveCut();
    // Where the finger points to on the ground; false off the field.
    bool FindGround(float x, float y, Vec3& point) const;
    Ref<SceneObject> NearestInWay(Vec3 end) const;
    bool CanReach(Ref<SceneObject> tower) const;

    WayLineCircle lineCircle;
    Ref<SceneObject> groundPlane, cutMarker;
    bool isDragging = false;
    Vec3 dragStartPos, dragCurPos, dragPrevPos;
    Ref<SceneObject> dragStartObj, dragTargetObj; // the first is none while the finger cuts
    Ref<Tower> dragStartTower;
};

}
