#pragma once
#include "engine/base/Random.hpp"
#include "engine/render/Camera.hpp"
#include "game/base/Proj_vekt.hpp"
#include <optional>

namespace Proj_vekt {

// Points, curves, random values and lists for the battle. Curves run from t = 0 to 1; t is clamped to that range.
struct GameMathTool {
    // A point between two others, by fraction or by distance.
    static Vec3 GetBetweenPointByPer(Vec3 from, Vec3 to, float per = 0.5f);
    static Vec3 GetBetweenPointByDis(Vec3 from, Vec3 to, float dis);
    static Vec3 RotateRound(Vec3 position, Vec3 center, Vec3 axis, float angle);

    // Level files store positions as integers with this many decimals; the rest is cut off, not rounded.
    static Vec3Int GetVector3IntRoundPoint(Vec3 v, int digits);
    static int GetFloatToIntRoundPoint(float value, int digits);
    static Vec3 GetVector3ByVector3Int(Vec3Int v, int digits);

    // Places a UI element over a point in the battle. A higher index puts it further up.
    static void Do_SetUIPositionByWorldPos(Ref<SceneObject> ui, Ref<Camera> uiCamera, Ref<Camera> worldCamera,
                                           Vec3 worldPos, int index);

    static Vec3 GetBezierPoint(Vec3 p0, Vec3 p1, float t);
    static Vec3 GetBezierPoint(Vec3 p0, Vec3 p1, Vec3 p2, float t);
    static Vec3 GetBezierPoint(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t);
    // A point on the arc defined by GetBezierCenterPoint.
    static Vec3 GetBezierPoint(Vec3 from, Vec3 to, float t, float side, float along);
    // The control point that bends a line into an arc: this far along the line and this far to its right, as fractions
    // of its length. With GetBezierCenterPosXY, the arc bends towards the origin instead.
    static Vec3 GetBezierCenterPoint(Vec3 from, Vec3 to, float side = 0.5f, float along = 0.5f);
    static Vec3 GetBezierCenterPosXY(Vec3 from, Vec3 to, float side = 0.5f, float along = 0.5f);
    // This many points on a curve, including its end but not its start.
    static std::vector<Vec3> GetBezierPointArray(Vec3 p0, Vec3 p1, Vec3 p2, int count = 3);
    static std::vector<Vec3> GetBezierPointArray(Vec3 from, Vec3 to, int count = 3, float side = 0.5f,
                                                 float along = 0.5f);
    // The same, into a list that can be reused.
    static void GetBezierPointList(Vec3 p0, Vec3 p1, Vec3 p2, int count, std::vector<Vec3>& list);

    // The time needed to travel this distance in the xy plane.
    static float GetSpeedTime(Vec3 from, Vec3 to, float speed);

    // A random point around this one, at one of 101 angles.
    static Vec2 randomPoint(float x, float y, float minRadius, float maxRadius);
    template<class T>
    static void RandomSortList(std::vector<T>& list) {
        int count = static_cast<int>(list.size());
        for (T& element : list) std::swap(element, list[TheRandom().Range(0, count)]);
    }

    template<class T>
    static T GetValueFromArray(const std::vector<T>& array, int index, T fallback) {
        return index >= 0 && index < static_cast<int>(array.size()) ? array[index] : fallback;
    }
    // Returns nullopt for an empty text. Throws Error if an element isn't a number.
    static std::optional<std::vector<int>> GetIntArrayFromString(std::string_view text, char separator);
};

}
