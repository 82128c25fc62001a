#include "engine/render/LineRenderer.hpp"
#include "engine/time/Clock.hpp"

namespace engine {
namespace {

// Collects the triangles of a line. All lines share one strip, which keeps its memory.
struct Strip {
    std::vector<Vec3> places; // of the line, in the world
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    Vec3 up;

    std::uint32_t Add(Vec3 position, Pixel color, Vec2 uv = {}) {
        vertices.push_back({.position = position, .color = color, .uv0 = uv});
        return static_cast<std::uint32_t>(vertices.size() - 1);
    }
    void Quad(std::uint32_t a, std::uint32_t b, std::uint32_t c, std::uint32_t d) {
        indices.insert(indices.end(), {a, b, c, c, d, a});
    }
    Vec3 Across(Vec3 from, Vec3 to) const { return Cross(up, to - from).Normalized(); }

    void Road(Vec3 from, Vec3 to, float half, Pixel color) {
        Vec3 side = Across(from, to) * half;
        Quad(Add(from - side, color), Add(from + side, color), Add(to + side, color), Add(to - side, color));
    }
};

// Each arrow is a bent bar, 0.32 times as long as the distance between arrows, with its wings swept back.
void AddArrows(Strip& strip, Vec3 from, Vec3 to, float half, float count, float speed, Pixel color) {
    float length = Distance(from, to), step = length / count;
    Vec3 along = (to - from) / length, side = strip.Across(from, to) * half * 0.6f;
    float bar = 0.16f * step, back = half * 0.6f * 0.85f;
    double moved = std::fmod(Time().Time() * speed, 1.0);
    for (float middle = (static_cast<float>(moved) - 0.5f) * step; middle - bar < length + back; middle += step) {
        std::uint32_t corners[6];
        int corner = 0;
        for (float edge : {-1.0f, 1.0f})
            for (float wing : {-1.0f, 0.0f, 1.0f}) {
                float place = middle + edge * bar - std::abs(wing) * back;
                corners[corner++] = strip.Add(from + along * std::clamp(place, 0.0f, length) + side * wing, color);
            }
        strip.Quad(corners[0], corners[1], corners[4], corners[3]);
        strip.Quad(corners[1], corners[2], corners[5], corners[4]);
    }
}

}

void LineRenderer::Draw(DrawList& list) {
    if (points.size() < 2 || !material) return;
    static Strip& strip = *new Strip;
    std::vector<Vec3>& places = strip.places;
    places = points;
    if (!inWorld)
        for (Vec3& place : places) place = Node().transform.ToWorld(place);
    float length = 0;
    for (std::size_t i = 1; i < places.size(); ++i) length += Distance(places[i - 1], places[i]);
    if (length < SamePointDistance) return;

    strip.vertices.clear();
    strip.indices.clear();
    strip.up = Node().transform.Up();
    Pixel color = ToPixel(material->GetColor("_color"));
    float repeats = material->GetVector("_TexScale").x, speed = material->GetFloat("_Vspeed"), half = width / 2,
          done = 0;
    auto road = [&](float halfWidth, Pixel of) {
        for (std::size_t i = 1; i < places.size(); ++i) strip.Road(places[i - 1], places[i], halfWidth, of);
    };
    if (material->ShaderName() == "Line") {
        road(half, ToPixel(material->GetColor("_color") * Color{0.72f, 0.72f, 0.82f, 1}));
        road(half * 0.8f, color);
    } else if (material->ShaderName() == "Arrows") {
        AddArrows(strip, places.front(), places.back(), half, std::max(repeats, 1.0f), speed, color);
    } else {
        for (std::size_t i = 1; i < places.size(); ++i) {
            Vec3 side = strip.Across(places[i - 1], places[i]) * half;
            float next = done + Distance(places[i - 1], places[i]) / length;
            strip.Quad(strip.Add(places[i - 1] - side, color, {done, 0}),
                       strip.Add(places[i - 1] + side, color, {done, 1}), strip.Add(places[i] + side, color, {next, 1}),
                       strip.Add(places[i] - side, color, {next, 0}));
            done = next;
        }
    }
    list.Add(material, nullptr, strip.vertices, strip.indices);
}

}
