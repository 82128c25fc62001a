#include "game/base/tools/GameMathTool.hpp"
#include "engine/base/Numbers.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/SceneObject.hpp"
#include "framework/core/RandomHelper.hpp"
#include <numbers>

namespace Proj_vekt {
namespace {

float PowerOfTen(int digits) { return std::pow(10.f, static_cast<float>(digits)); }

Vec3 ArcCenter(Vec3 from, Vec3 to, float side, float along, bool toTheRight) {
    Vec3 across = Cross(from, to);
    Vec3 chord = to - from;
    float length = chord.Length();
    Vec3 normal = Cross(across, chord).Normalized();
    if (toTheRight && across.z >= 0) normal = -normal;
    return from + normal * length * side + chord.Normalized() * length * along;
}

}

Vec3 GameMathTool::GetBetweenPointByPer(Vec3 from, Vec3 to, float per) {
    return GetBetweenPointByDis(from, to, Distance(from, to) * per);
}
Vec3 GameMathTool::GetBetweenPointByDis(Vec3 from, Vec3 to, float dis) { return from + (to - from).Normalized() * dis; }
Vec3 GameMathTool::RotateRound(Vec3 position, Vec3 center, Vec3 axis, float angle) {
    return center + AngleAxis(angle, axis) * (position - center);
}

Vec3Int GameMathTool::GetVector3IntRoundPoint(Vec3 v, int digits) {
    return {GetFloatToIntRoundPoint(v.x, digits), GetFloatToIntRoundPoint(v.y, digits),
            GetFloatToIntRoundPoint(v.z, digits)};
}
int GameMathTool::GetFloatToIntRoundPoint(float value, int digits) { return Truncate<int>(value * PowerOfTen(digits)); }
Vec3 GameMathTool::GetVector3ByVector3Int(Vec3Int v, int digits) {
    return Vec3(static_cast<float>(v.x), static_cast<float>(v.y), static_cast<float>(v.z)) / PowerOfTen(digits);
}

void GameMathTool::Do_SetUIPositionByWorldPos(Ref<SceneObject> ui, Ref<Camera> uiCamera, Ref<Camera> worldCamera,
                                              Vec3 worldPos, int index) {
    if (!ui || !uiCamera) return;
    Vec3 screen = worldCamera->WorldToScreen(worldPos);
    if (screen.z < 0) screen = {-screen.x, -screen.y, screen.z};
    constexpr Vec3 up(0, 1, 0);
    ui->transform.SetPosition(uiCamera->ScreenToWorld(screen) + up * 0.3f + up * static_cast<float>(index) * 0.2f);
    Vec3 local = ui->transform.LocalPosition();
    ui->transform.SetLocalPosition({local.x, local.y, 0});
}

Vec3 GameMathTool::GetBezierPoint(Vec3 p0, Vec3 p1, float t) {
    t = Clamp01(t);
    return (1 - t) * p0 + t * p1;
}
Vec3 GameMathTool::GetBezierPoint(Vec3 p0, Vec3 p1, Vec3 p2, float t) {
    t = Clamp01(t);
    float rest = 1 - t;
    return rest * rest * p0 + 2 * t * rest * p1 + t * t * p2;
}
Vec3 GameMathTool::GetBezierPoint(Vec3 p0, Vec3 p1, Vec3 p2, Vec3 p3, float t) {
    t = Clamp01(t);
    float rest = 1 - t;
    return rest * rest * rest * p0 + 3 * t * rest * rest * p1 + 3 * t * t * rest * p2 + t * t * t * p3;
}
Vec3 GameMathTool::GetBezierPoint(Vec3 from, Vec3 to, float t, float side, float along) {
    return GetBezierPoint(from, GetBezierCenterPoint(from, to, side, along), to, t);
}

Vec3 GameMathTool::GetBezierCenterPoint(Vec3 from, Vec3 to, float side, float along) {
    return ArcCenter(from, to, side, along, true);
}
Vec3 GameMathTool::GetBezierCenterPosXY(Vec3 from, Vec3 to, float side, float along) {
    return ArcCenter(from, to, side, along, false);
}

std::vector<Vec3> GameMathTool::GetBezierPointArray(Vec3 p0, Vec3 p1, Vec3 p2, int count) {
    std::vector<Vec3> points;
    GetBezierPointList(p0, p1, p2, count, points);
    return points;
}
std::vector<Vec3> GameMathTool::GetBezierPointArray(Vec3 from, Vec3 to, int count, float side, float along) {
    return GetBezierPointArray(from, GetBezierCenterPoint(from, to, side, along), to, count);
}
void GameMathTool::GetBezierPointList(Vec3 p0, Vec3 p1, Vec3 p2, int count, std::vector<Vec3>& list) {
    list.clear();
    for (int k = 1; k <= count; ++k)
        list.push_back(GetBezierPoint(p0, p1, p2, static_cast<float>(k) / static_cast<float>(count)));
}

float GameMathTool::GetSpeedTime(Vec3 from, Vec3 to, float speed) { return Distance(from.XY(), to.XY()) / speed; }

Vec2 GameMathTool::randomPoint(float x, float y, float minRadius, float maxRadius) {
    float angle = 2 * std::numbers::pi_v<float> * (static_cast<float>(RandomHelper::Random(0, 100)) * 0.01f);
    float radius = minRadius + (maxRadius - minRadius) * (static_cast<float>(RandomHelper::Random(0, 100)) * 0.01f);
    return {x + radius * std::cos(angle), y + radius * std::sin(angle)};
}

std::optional<std::vector<int>> GameMathTool::GetIntArrayFromString(std::string_view text, char separator) {
    if (text.empty()) return std::nullopt;
    std::vector<int> numbers;
    for (const std::string& piece : Split(text, std::string(1, separator))) {
        std::optional<int> number = ParseInt(piece);
        if (!number) throw Error("\"" + piece + "\" is no number in \"" + std::string(text) + "\"");
        numbers.push_back(*number);
    }
    return numbers;
}

}
