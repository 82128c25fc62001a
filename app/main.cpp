#include "engine/app/Application.hpp"

int main(int argc, char** argv) {
    return engine::TheApplication().Run(argc, argv, [] {});
}
