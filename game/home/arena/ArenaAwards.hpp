#pragma once
#include "engine/ui/Image.hpp"
#include "game/base/Proj_vekt.hpp"
#include <vector>

namespace Proj_vekt {

// How the arena's screens show rewards: a row of nodes, each with a picture and, after it, a text with the count.
struct ArenaAwards {
    static void SetSpriteAwardIcon(Ref<Image> image, int goodsId);
    // The first node is the model of the others; what is too many is hidden. The format is that of a count: "x{0}".
    static void Show(Ref<SceneObject> row, const std::vector<int>& goods, const std::vector<int>& counts,
                     std::string_view format = "{0}");
    // Those of a row of the tables; without one all are hidden.
    template<class Row>
    static void Show(Ref<SceneObject> row, const Row* reward, std::string_view format = "{0}") {
        reward ? Show(row, reward->itemId, reward->itemCount, format) : Show(row, {}, {}, format);
    }
    // What was granted flies off from the row.
    static void Fly(Ref<SceneObject> row, const std::vector<int>& goods, const std::vector<int>& counts,
                    Action completed = {});
};

}
