#pragma once
#include "engine/physics/Physics.hpp"
#include "game/battle/field/lines/WayLineCircle.hpp"

namespace Proj_vekt {

class Tower;

// The player's finger on the field. Starting at one of the player's towers with a free line, it draws a line, which
// shows immediately whether the way is free and snaps to towers that it can reach. Starting anywhere else, it cuts the
// lines that it crosses.
class LineFinger : public Counted {
public:
    // Starts to follow touches. They are ignored while WayLineControl::CanDraw is off.
    void Listen();
    void StopListening();
    // Creates the marks of the finger. Call it once per scene.
    void CreateMarks();
    // From now on this touch draws and cuts nothing.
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
    void Cut(Vec3 from, Vec3 to);
    // Where the finger points on the ground; false if that is off the field.
    bool FindGround(float x, float y, Vec3& point) const;
    Ref<SceneObject> NearestInWay(Vec3 end) const;
    bool CanReach(Ref<SceneObject> tower) const;

    WayLineCircle lineCircle;
    Ref<SceneObject> groundPlane, cutMarker;
    bool isDragging = false;
    Vec3 dragStartPos, dragCurPos, dragPrevPos;
    Ref<SceneObject> dragStartObj, dragTargetObj; // the first is null while the finger cuts
    Ref<Tower> dragStartTower;
    // Where the finger went if it came down only beside the tower. Lifted on no other one, it cuts what it crossed.
    std::vector<Vec3> wayFromBeside;
};

}
