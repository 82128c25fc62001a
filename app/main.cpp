#include "app/program/Program.hpp"

int main(int argc, char** argv) { return RunGames(argc, argv); }
