#pragma once
#include "tools/content/templates/TemplateTree.hpp"
#include <span>

namespace content {

// Reads what a line says about the rectangle of its node, starting with the first of `words`:
//
//     300x80  *x80  *-60x80      a size; * is that of the parent
//     top  bottom left           a side or corner; the middle where none is named
//     0,20                       distances: from the sides inwards, from the middle to the right and down
//     fill  fill 20  fill 20,10  over the whole parent, but for insets: all, sides and ends, or left, top, right, bottom
//
// Returns how many words it has read: 0 if the first says nothing about the rectangle.
std::size_t ReadLayoutWords(TreeNode& node, std::span<const Word> words);

}
