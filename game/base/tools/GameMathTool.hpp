#pragma once
#include "engine/base/Random.hpp"
#include "engine/render/Camera.hpp"
#include "game/base/Proj_vekt.hpp"
#include <optional>

namespace Proj_vekt {

// Points, curves, dice and lists for the battle. Curves run from t = 0 to 1; t is kept within that.
struct GameMathTool {
    // On the way between two points, by share or by length.
    static Vec3 GetBetweenPointByPer(Vec3 from, Vec3 to, float per = 0.5f);
    static Vec3 GetBetweenPointByDis(Vec3 from, Vec3 to, float dis);
    static Vec3 RotateRound(Vec3 position, Vec3 center, Vec3 axis, float angle);

    // Level files keep positions as whole numbers with this many decimals; the rest is cut off, not rounded.
    static Vec3Int GetVector3IntRoundPoint(Vec3 v, int digits);
    static int GetFloatToIntRoundPoint(float value, int digits);
    static Vec3 GetVector3ByVector3Int(Vec3Int v, int digits);

    // Puts a part of a screen over a point of the battle; those with a higher index stand higher.
    static void Do_SetUIPositionByWorldPos(Ref<SceneObject> ui, Ref<Camera> uiCamera, Ref<Camera> worldCamera,
                                           Vec3 worldPos, int index);

    static Vec3 GetBezierPoint(Vec3 p0, Vec3 p1, float t);
    static Vec3 GetBezierPoint(Vec3 p0, Vec3 p1, Vec3 p2, float t);
    static Vec3 GetBezierPoint(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t);
    // On the arc by GetBezierCenterPoint.
    static Vec3 GetBezierPoint(Vec3 from, Vec3 to, float t, float side, float along);
    // What bends a line into an arc: so far along it, so far to its right, as shares of its length. With
    // GetBezierCenterPosXY the arc bends towards the origin instead.
    static Vec3 GetBezierCenterPoint(Vec3 from, Vec3 to, float side = 0.5f, float along = 0.5f);
    static Vec3 GetBezierCenterPosXY(Vec3 from, Vec3 to, float side = 0.5f, float along = 0.5f);
    // This many points of a curve with its end but without its start.
    static std::vector<Vec3> GetBezierPointArray(Vec3 p0, Vec3 p1, Vec3 p2, int count = 3);
    static std::vector<Vec3> GetBezierPointArray(Vec3 from, Vec3 to, int count = 3, float side = 0.5f,
                                                 float along = 0.5f);
    // Into a list that is used again.
    static void GetBezierPointList(Vec3 p0, Vec3 p1, Vec3 p2, int count, std::vector<Vec3>& list);

    // How long a way takes on the ground of x and y.
    static float GetSpeedTime(Vec3 from, Vec3 to, float speed);

    // Around a point, at one of 101 angles.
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
    // None for an empty text. Raises Error for a piece that is no number.
    static std::optional<std::vector<int>> GetIntArrayFromString(std::string_view text, char separator);
};

}
