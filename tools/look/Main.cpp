#include "common/Components.hpp"
#include "engine/app/Components.hpp"
#include "engine/app/Frame.hpp"
#include "engine/assets/Png.hpp"
#include "engine/data/Files.hpp"
#include "engine/render/Screen.hpp"
#include "framework/Components.hpp"
#include "sdk/Components.hpp"
#include "tools/look/TemplatePicture.hpp"
#include <filesystem>
#include <iostream>

int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    if (words.size() < 3) {
        std::cerr << "template-picture STREAMING-FOLDER TEMPLATE FILE.png [LANGUAGE [WIDTH HEIGHT]]\n";
        return 2;
    }
    const std::vector<std::string> usual{"", "", "", "en", "1080", "1920"};
    words.insert(words.end(), usual.begin() + static_cast<std::ptrdiff_t>(std::min(words.size(), usual.size())),
                 usual.end());
    engine::RegisterEngineClasses();
    GameFramework::RegisterFrameworkClasses();
    GameFramework::RegisterSdkClasses();
    GameFramework::RegisterCommonClasses();
    engine::Folders().persistent = "build/look"; // forgets the language of the last picture
    std::filesystem::remove("build/look/Preferences.json");
    try {
        int width = std::stoi(words[4]), height = std::stoi(words[5]);
        ShowTemplate(words[0], words[1], width, height, words[3]);
        engine::WriteFile(words[2], engine::EncodePng({width, height, engine::TheScreen().ReadPixels()}));
        engine::ResetEngine();
        engine::TheScreen().Close();
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
