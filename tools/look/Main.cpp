#include "engine/app/Components.hpp"
#include "engine/data/Files.hpp"
#include "framework/Components.hpp"
#include "tools/look/TemplatePicture.hpp"
#include <iostream>

// template-picture STREAMING-FOLDER TEMPLATE FILE.png [WIDTH HEIGHT]
int main(int count, char** arguments) {
    if (count != 4 && count != 6) {
        std::cerr << "template-picture STREAMING-FOLDER TEMPLATE FILE.png [WIDTH HEIGHT]\n";
        return 2;
    }
    engine::RegisterEngineClasses();
    GameFramework::RegisterFrameworkClasses();
    try {
        int width = count == 6 ? std::stoi(arguments[4]) : 1080, height = count == 6 ? std::stoi(arguments[5]) : 1920;
        engine::WriteFile(arguments[3], EncodePng(DrawTemplate(arguments[1], arguments[2], width, height)));
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
