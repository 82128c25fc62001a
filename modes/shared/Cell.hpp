#pragma once
#include "modes/Proj_morlu.hpp"
#include <boost/describe/class.hpp>

namespace Proj_morlu {

// A place in a camp's area: x counts along the depth of the field, y across it. Saved games store it as {"x":1,"y":2}.
struct Cell {
    int x = -1, y = -1; // the default is no cell
    friend bool operator==(const Cell&, const Cell&) = default;
};
BOOST_DESCRIBE_STRUCT(Cell, (), (x, y))

}
