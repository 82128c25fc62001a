#include "engine/app/Application.hpp"
#include "engine/assets/Scenes.hpp"
#include "framework/Components.hpp"
#include "game/Components.hpp"
#include "game/shell/launcher/APPInfo.hpp"

int main(int argc, char** argv) {
    return engine::TheApplication().Run(argc, argv, [] {
        GameFramework::RegisterFrameworkClasses();
        Proj_vekt::RegisterGameClasses();
        GameCollection::APPInfo::InitializeApp();
        engine::LoadScene("Launcher");
    });
}
