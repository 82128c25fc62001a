#pragma once

namespace GameFramework {

// Assets for the cells of rank lists.
struct ABPath {
    static constexpr const char* RankItem = "ui/mainmenu/items/rankItem";
    static constexpr const char* RankBg = "list_blue";
};

}
