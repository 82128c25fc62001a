#pragma once
#include "game/base/GameModule.hpp"

namespace Proj_vekt {

struct GameDefine {
    // Shows or hides a screen. A screen that isn't open yet is opened in both cases, because hidden screens exist too.
    template<class T>
    static void ShowUI(bool show, Values args = {}) {
        Ref<T> screen = GameModule::UI().GetUI<T>();
        bool isNew = !screen;
        if (isNew) screen = GameModule::UI().Show<T>(std::move(args));
        if (!isNew || !show) screen->SetVisible(show);
    }
};

}
