#include "tools/content/pictures/Outline.hpp"
#include <algorithm>
#include <cmath>

namespace content {

namespace {

constexpr double Far = 1e12;

// Squared distances along one line to the nearest point, where "cost" says how far each is already: the lower envelope
// of parabolas.
void Spread(std::vector<double>& cost) {
    int count = static_cast<int>(cost.size());
    std::vector<int> lowest;
    std::vector<double> from;
    auto meet = [&](int a, int b) { return (cost[b] + double(b) * b - cost[a] - double(a) * a) / (2.0 * (b - a)); };
    for (int i = 0; i < count; ++i) {
        if (cost[i] >= Far) continue;
        while (!lowest.empty() && meet(lowest.back(), i) <= from.back()) lowest.pop_back(), from.pop_back();
        from.push_back(lowest.empty() ? -Far : meet(lowest.back(), i));
        lowest.push_back(i);
    }
    if (lowest.empty()) return;
    std::vector<double> spread(cost.size());
    std::size_t nearest = 0;
    for (int i = 0; i < count; ++i) {
        while (nearest + 1 < lowest.size() && from[nearest + 1] <= i) ++nearest;
        spread[i] = cost[lowest[nearest]] + double(i - lowest[nearest]) * (i - lowest[nearest]);
    }
    cost = std::move(spread);
}

// How far each pixel is from the picture.
std::vector<double> Distances(const Picture& picture) {
    std::vector<double> distances(picture.pixels.size());
    std::size_t width = picture.width, height = picture.height;
    for (std::size_t x = 0; x < width; ++x) {
        std::vector<double> column(height);
        for (std::size_t y = 0; y < height; ++y) column[y] = picture.pixels[y * width + x].a > 127 ? 0 : Far;
        Spread(column);
        for (std::size_t y = 0; y < height; ++y) distances[y * width + x] = column[y];
    }
    for (std::size_t y = 0; y < height; ++y) {
        std::vector<double> row(distances.begin() + std::ptrdiff_t(y * width),
                                distances.begin() + std::ptrdiff_t((y + 1) * width));
        Spread(row);
        std::transform(row.begin(), row.end(), distances.begin() + std::ptrdiff_t(y * width),
                       [](double d) { return std::sqrt(d); });
    }
    return distances;
}

}

void AddOutline(Picture& picture, const Outline& outline) {
    std::vector<double> distances = Distances(picture);
    Picture line = EmptyPicture(picture.width, picture.height);
    int drop = static_cast<int>(std::lround(outline.drop));
    for (int x = 0; x < picture.width; ++x)
        for (int y = 0; y < picture.height; ++y) {
            double nearest = Far;
            for (int up = 0; up <= drop && y + up < picture.height; ++up)
                nearest =
                    std::min(nearest, distances[std::size_t(y + up) * std::size_t(picture.width) + std::size_t(x)]);
            engine::Pixel color = outline.color;
            color.a = static_cast<std::uint8_t>(std::clamp(outline.width + 0.5 - nearest, 0.0, 1.0) * color.a + 0.5);
            line.At(x, y) = color;
        }
    Paint(line, picture, 0, 0);
    picture = std::move(line);
}

}
