#pragma once
#include "game/battle/duel/ActionNetwork.hpp"

// Prints how many battles each grade of the arena's opponent wins against the scripted players, the strongest
// rule-based camp and the grade below, on maps that the network was not trained on. In half of the battles the players
// use skills, which makes their next opponent slower.
void PrintGrades(const Proj_vekt::ActionNetwork& network);

// For a test: plays a few battles and returns the percentage that the top grade wins against the strongest rule-based
// camp.
int TryOpponent(const Proj_vekt::ActionNetwork& network);
