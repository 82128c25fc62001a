#pragma once
#include <string>

// Trains the network of the arena's opponent further, or a new one when there is no text, and answers it as text. It plays
// against people, rule-based camps, itself and its earlier selves, on the arena's training maps and on others.
std::string TrainOpponent(const std::string& network, int battles);
