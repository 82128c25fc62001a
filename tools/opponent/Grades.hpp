#pragma once
#include "game/battle/duel/ActionNetwork.hpp"

// On maps that the network was not trained on: how many battles each grade of the arena's opponent wins against people, the
// strongest rule-based camp and the grade below. Half of the people use skills, which makes their next opponent slower.
void PrintGrades(const Proj_vekt::ActionNetwork& network);

// A few battles, for a test: in percent, those that the top grade wins against the strongest rule-based camp.
int TryOpponent(const Proj_vekt::ActionNetwork& network);
