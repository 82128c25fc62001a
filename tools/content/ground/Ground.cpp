#include "tools/content/ground/Ground.hpp"
#include "engine/base/Text.hpp"
#include "tools/content/SourceText.hpp"
#include <random>

namespace content {
namespace {

using engine::Color;
using engine::Vec2;
using Polygon = std::vector<Vec2>;

constexpr float Unit = 0.01f;
// How far the sea lies below the ground; waves lie on it.
constexpr float SeaLevel = -14;

// What may follow the colours of a line.
struct Details {
    Vec2 at, size{10, 10};
    float out = 0, height = 0, opacity = 1, from = 0, to = SeaLevel;
    bool soft = false;
};

float ReadFloat(Words& words, std::string_view what) { return static_cast<float>(words.Number(what)); }
Vec2 ReadPoint(Words& words, std::string_view what) {
    float first = ReadFloat(words, what);
    return {first, ReadFloat(words, what)};
}
Color ReadColor(Words& words) {
    std::string word = words.Text("a colour");
    std::optional<Color> color = engine::ParseColor(word);
    if (!color) words.Fail("\"" + word + "\" should be a colour such as C5E27F");
    return *color;
}

const Options<Details> details{
    {"at", [](Details& d, Words& w) { d.at = ReadPoint(w, "a place"); }},
    {"size", [](Details& d, Words& w) { d.size = ReadPoint(w, "half the width or depth"); }},
    {"out", [](Details& d, Words& w) { d.out = ReadFloat(w, "a distance"); }},
    {"height", [](Details& d, Words& w) { d.height = ReadFloat(w, "a height"); }},
    {"opacity", [](Details& d, Words& w) { d.opacity = ReadFloat(w, "the opacity"); }},
    {"from", [](Details& d, Words& w) { d.from = ReadFloat(w, "a height"); }},
    {"to", [](Details& d, Words& w) { d.to = ReadFloat(w, "a height"); }},
    {"soft", [](Details& d, Words&) { d.soft = true; }},
};

class GroundBuilder {
public:
    engine::MeshData mesh;

    void Read(Words& words) {
        const std::string kind = words.Text("a kind of ground");
        if (kind == "shore") {
            std::vector<double> numbers = words.Numbers();
            if (numbers.size() < 8 || numbers.size() % 2 != 0) words.Fail("A shore has at least four points");
            Polygon points;
            for (std::size_t i = 0; i < numbers.size(); i += 2)
                points.push_back({static_cast<float>(numbers[i]), static_cast<float>(numbers[i + 1])});
            return Shore(points);
        }
        if (shore_.empty() && kind != "sea") words.Fail("The line \"shore\" comes first");
        if (kind == "blades") {
            int count = words.Whole("a number of blades");
            Color first = ReadColor(words);
            return Blades(count, first, ReadColor(words));
        }

        Color color = ReadColor(words);
        Color second = kind == "sea" || kind == "cliff" ? ReadColor(words) : color;
        Details d;
        ReadOptions(d, words, details);
        color.a = d.opacity;
        if (kind == "sea")
            Sea(color, second);
        else if (kind == "band")
            Fill(Widened(d.out), Middle(), d.height, color, color);
        else if (kind == "cliff")
            Cliff(color, second, d.from, d.to);
        else if (kind == "patch")
            Patch(d.at, d.size, color, d.soft);
        else if (kind == "wave")
            Wave(d.at, color);
        else
            words.Fail("\"" + kind + "\" is none of: sea shore band cliff patch blades wave");
    }

private:
    std::uint32_t Add(Vec2 place, float height, const Color& color) {
        mesh.vertices.push_back({.position = engine::Vec3(place.x, height, place.y) * Unit,
                                 .normal = {0, 1, 0},
                                 .color = color,
                                 .castsShadow = false});
        return static_cast<std::uint32_t>(mesh.vertices.size() - 1);
    }
    void Triangle(std::uint32_t a, std::uint32_t b, std::uint32_t c) {
        mesh.indices.insert(mesh.indices.end(), {a, b, c});
    }

    Vec2 Middle() const {
        Vec2 middle;
        for (Vec2 point : shore_) middle += point / static_cast<float>(shore_.size());
        return middle;
    }

    void Fill(const Polygon& outline, Vec2 middle, float height, const Color& inner, const Color& rim) {
        std::uint32_t center = Add(middle, height, inner), first = center + 1;
        for (Vec2 point : outline) Add(point, height, rim);
        auto count = static_cast<std::uint32_t>(outline.size());
        for (std::uint32_t i = 0; i < count; ++i) Triangle(center, first + i, first + (i + 1) % count);
    }

    void Sea(const Color& near, const Color& far) {
        constexpr float Middle = 222, Width = 1000;
        std::uint32_t last = 0;
        for (float away : {-1500.0f, -471.0f, -193.0f, 193.0f, 471.0f, 1500.0f}) {
            const Color& color = std::abs(away) < 200 ? near : far;
            std::uint32_t row = Add({-Width, Middle + away}, SeaLevel, color);
            Add({Width, Middle + away}, SeaLevel, color);
            if (away > -1500) {
                Triangle(last, last + 1, row + 1);
                Triangle(row + 1, row, last);
            }
            last = row;
        }
    }

    void Shore(const Polygon& points) {
        constexpr int Steps = 8;
        shore_.clear();
        for (std::size_t i = 0, n = points.size(); i < n; ++i) {
            Vec2 before = points[(i + n - 1) % n], from = points[i], to = points[(i + 1) % n],
                 after = points[(i + 2) % n];
            for (int step = 0; step < Steps; ++step) {
                float t = static_cast<float>(step) / Steps;
                shore_.push_back(0.5f *
                                 (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * (t * t) +
                                  (3 * from - before - 3 * to + after) * (t * t * t)));
            }
        }
    }

    Polygon Widened(float out) const {
        Polygon widened;
        for (std::size_t i = 0, n = shore_.size(); i < n; ++i) {
            Vec2 along = (shore_[(i + 1) % n] - shore_[(i + n - 1) % n]).Normalized(), side{along.y, -along.x};
            if (Dot(side, shore_[i] - Middle()) < 0) side = -side;
            widened.push_back(shore_[i] + side * out);
        }
        return widened;
    }

    void Cliff(const Color& above, const Color& below, float from, float to) {
        Polygon edge = Widened(0);
        for (std::size_t i = 0; i < edge.size(); ++i) {
            Vec2 next = edge[(i + 1) % edge.size()];
            std::uint32_t corner = Add(edge[i], to, below);
            Add(next, to, below);
            Add(next, from, above);
            Add(edge[i], from, above);
            Triangle(corner, corner + 1, corner + 2);
            Triangle(corner, corner + 2, corner + 3);
        }
    }

    void Patch(Vec2 at, Vec2 size, const Color& color, bool soft) {
        constexpr int Sides = 48;
        Polygon outline;
        for (int i = 0; i < Sides; ++i) {
            float angle = glm::two_pi<float>() * static_cast<float>(i) / Sides;
            float reach = soft ? 1
                               : 0.955f + 0.046f * std::sin(2 * angle + 0.45f) - 0.087f * std::cos(3 * angle) +
                                     0.064f * std::sin(4 * angle - 0.32f);
            outline.push_back(at + size * Vec2(std::sin(angle), std::cos(angle)) * reach);
        }
        Color rim = color;
        if (soft) rim.a = 0;
        Fill(outline, at, 0, color, rim);
    }

    void Blades(int count, const Color& first, const Color& second) {
        Polygon meadow = Widened(-12);
        std::minstd_rand random(1);
        auto pick = [&](float from, float to) { return std::uniform_real_distribution<float>(from, to)(random); };
        for (int i = 0; i < count; ++i) {
            // A point between the middle and the rim, spread evenly over the meadow.
            std::size_t side = random() % meadow.size();
            Vec2 at = Lerp(Middle(), meadow[side], std::sqrt(pick(0, 1)));
            float half = pick(1.5f, 2.5f);
            const Color& color = i % 2 == 0 ? first : second;
            std::uint32_t corner = Add(at + Vec2(-half, 0), 0, color);
            Add(at + Vec2(half, 0), 0, color);
            Add(at + Vec2(pick(-0.5f, 0.5f), -1.1f), 0, color);
            Triangle(corner, corner + 1, corner + 2);
        }
    }

    void Wave(Vec2 at, const Color& color) {
        Crescent(at, 11.8f, 2.9f, 1.1f, color);
        Crescent(at + Vec2(10, -6), 6, 2.9f, 1, color);
    }
    void Crescent(Vec2 at, float half, float top, float bottom, const Color& color) {
        constexpr int Steps = 10;
        std::uint32_t last = 0;
        for (int i = 0; i <= Steps; ++i) {
            float across = 2 * static_cast<float>(i) / Steps - 1, bow = 1 - across * across;
            std::uint32_t row = Add(at + Vec2(across * half, bow * bottom), SeaLevel, color);
            Add(at + Vec2(across * half, bow * top), SeaLevel, color);
            if (i > 0) {
                Triangle(last, last + 1, row + 1);
                Triangle(row + 1, row, last);
            }
            last = row;
        }
    }

    Polygon shore_;
};

}

engine::MeshData BuildGround(std::string_view text) {
    GroundBuilder builder;
    for (Words& line : SplitLines(text)) builder.Read(line);
    return std::move(builder.mesh);
}

void ImportGround(Import& import) {
    import.Add("mesh", import.Name(), engine::WriteMesh(BuildGround(import.Read(import.source))));
}

}
