#include "engine/app/Application.hpp"
#include "framework/Components.hpp"

int main(int argc, char** argv) {
    return engine::TheApplication().Run(argc, argv, GameFramework::RegisterFrameworkClasses);
}
