#include "engine/app/Components.hpp"
#include "engine/app/Frame.hpp"
#include "engine/assets/Png.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/Screen.hpp"
#include "framework/Components.hpp"
#include "sdk/Components.hpp"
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
    GameFramework::RegisterSdkClasses();
    try {
        int width = count == 6 ? std::stoi(arguments[4]) : 1080, height = count == 6 ? std::stoi(arguments[5]) : 1920;
        ShowTemplate(arguments[1], arguments[2], width, height);
        engine::WriteFile(arguments[3], engine::EncodePng({width, height, engine::TheScreen().ReadPixels()}));
        engine::ResetEngine();
        engine::TheScreen().Close();
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
