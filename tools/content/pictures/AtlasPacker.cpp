#include "tools/content/pictures/AtlasPacker.hpp"
#include "engine/base/Object.hpp"
#include <algorithm>
#include <numeric>
#include <optional>

namespace content {

namespace {

constexpr int Gap = 2; // on each side of a picture

// The upper edge of what is already on a page, as steps from left to right. A picture goes where it lies lowest.
class Skyline {
public:
    explicit Skyline(int width) : width_(width), steps_{{0, width, 0}} {}

    // None when there is no room.
    std::optional<glm::ivec2> Place(int width, int height) {
        std::size_t best = steps_.size();
        int lowest = LargestPage - height + 1;
        for (std::size_t i = 0; i < steps_.size() && steps_[i].x + width <= width_; ++i)
            if (int top = TopFor(i, width); top < lowest) best = i, lowest = top;
        if (best == steps_.size()) return std::nullopt;
        int x = steps_[best].x;
        Cover(best, width, lowest + height);
        return glm::ivec2(x, lowest);
    }

private:
    struct Step {
        int x, width, top;
    };

    int TopFor(std::size_t step, int width) const {
        int top = 0;
        for (int end = steps_[step].x + width; step < steps_.size() && steps_[step].x < end; ++step)
            top = std::max(top, steps_[step].top);
        return top;
    }

    void Cover(std::size_t step, int width, int top) {
        int x = steps_[step].x, end = x + width;
        auto next = steps_.insert(steps_.begin() + std::ptrdiff_t(step), {x, width, top}) + 1;
        while (next != steps_.end() && next->x + next->width <= end) next = steps_.erase(next);
        if (next != steps_.end() && next->x < end) {
            next->width -= end - next->x;
            next->x = end;
        }
    }

    int width_;
    std::vector<Step> steps_;
};

// Where the pictures lie on pages of one width.
struct Arrangement {
    int width;
    std::vector<int> heights; // of the pages
    std::vector<PackedPlace> places;
    // Few pages first, because a change of page is a draw call, then little memory.
    auto Cost() const { return std::pair(heights.size(), width * std::accumulate(heights.begin(), heights.end(), 0)); }
};

Arrangement Arrange(const std::vector<Picture>& pictures, const std::vector<std::size_t>& order, int pageWidth) {
    Arrangement found{pageWidth, {}, std::vector<PackedPlace>(pictures.size())};
    std::vector<Skyline> skylines;
    for (std::size_t index : order) {
        int width = pictures[index].width + 2 * Gap, height = pictures[index].height + 2 * Gap;
        std::size_t page = 0;
        std::optional<glm::ivec2> place;
        while (!place) {
            if (page == skylines.size()) skylines.emplace_back(pageWidth), found.heights.push_back(0);
            place = skylines[page].Place(width, height);
            if (!place) ++page;
        }
        found.places[index] = {page, place->x + Gap, place->y + Gap};
        found.heights[page] = std::max(found.heights[page], place->y + height);
    }
    return found;
}

void PaintWithEdges(Picture& page, const Picture& picture, int left, int bottom) {
    for (int y = -Gap; y < picture.height + Gap; ++y)
        for (int x = -Gap; x < picture.width + Gap; ++x)
            page.At(left + x, bottom + y) =
                picture.At(std::clamp(x, 0, picture.width - 1), std::clamp(y, 0, picture.height - 1));
}

}

PackedPages PackPictures(const std::vector<Picture>& pictures) {
    std::vector<std::size_t> highestFirst(pictures.size());
    std::iota(highestFirst.begin(), highestFirst.end(), 0);
    std::stable_sort(highestFirst.begin(), highestFirst.end(),
                     [&](auto a, auto b) { return pictures[a].height > pictures[b].height; });

    int widest = 1;
    for (const Picture& picture : pictures) {
        widest = std::max(widest, picture.width + 2 * Gap);
        if (std::max(widest, picture.height + 2 * Gap) > LargestPage)
            throw engine::Error("A sprite is larger than " + std::to_string(LargestPage - 2 * Gap) + " pixels");
    }
    std::vector<Arrangement> tried;
    for (int width = LargestPage; width >= widest; width -= 64) tried.push_back(Arrange(pictures, highestFirst, width));
    Arrangement& best = *std::ranges::min_element(tried, {}, &Arrangement::Cost);

    PackedPages packed;
    packed.places = std::move(best.places);
    for (int height : best.heights) packed.pages.push_back(EmptyPicture(best.width, (height + 3) / 4 * 4));
    for (std::size_t i = 0; i < pictures.size(); ++i)
        PaintWithEdges(packed.pages[packed.places[i].page], pictures[i], packed.places[i].x, packed.places[i].y);
    return packed;
}

}
