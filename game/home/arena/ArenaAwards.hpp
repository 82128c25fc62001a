#pragma once
#include "engine/ui/Image.hpp"
#include "game/base/Proj_vekt.hpp"
#include <vector>

namespace Proj_vekt {

// Shows rewards on the arena's screens: a row of nodes, each a picture followed by a text with the count.
struct ArenaAwards {
    static void SetSpriteAwardIcon(Ref<Image> image, int goodsId);
    // The first node is the template for the others; surplus nodes are hidden. `format` is for the count, such as
    // "x{0}".
    static void Show(Ref<SceneObject> row, const std::vector<int>& goods, const std::vector<int>& counts,
                     std::string_view format = "{0}");
    // Shows the rewards of a table row; without a row, all nodes are hidden.
    template<class Row>
    static void Show(Ref<SceneObject> row, const Row* reward, std::string_view format = "{0}") {
        reward ? Show(row, reward->itemId, reward->itemCount, format) : Show(row, {}, {}, format);
    }
    // Makes the rewards fly off from the row.
    static void Fly(Ref<SceneObject> row, const std::vector<int>& goods, const std::vector<int>& counts,
                    Action completed = {});
};

}
