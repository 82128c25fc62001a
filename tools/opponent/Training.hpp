#pragma once
#include <string>

// Trains the network of the arena's opponent further, or a new one if the text is empty, and returns it as text. It
// plays against scripted players, rule-based camps, itself and earlier versions of itself, on the arena's training maps
// and on random ones.
std::string TrainOpponent(const std::string& network, int battles);
