#pragma once
#include <functional>
#include <vector>

using Numbers = std::vector<float>;

// Does `count` pieces of work in forks of this process, one for each core, and returns their results in order. So each
// has the whole running game to itself. Threads are not copied, so the work must not wait for any.
std::vector<Numbers> DoInCopies(int count, const std::function<Numbers(int piece)>& work);
