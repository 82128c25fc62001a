#pragma once
#include "framework/ui/BaseItem.hpp"
#include "modes/Proj_morlu.hpp"

namespace Proj_morlu::UI::MainMenu {

// The tab of a kind of skins, with the picture of the first one.
class PageItem : public BaseItem {
public:
    int type = 0, chooseType = 0; // its kind and the one that is shown
    Callback<void(int type)> onClick;

    void SetData(int kind, int shownKind) {
        type = kind;
        chooseType = shownKind;
        Refresh();
    }
    void Refresh() override;

private:
    void InitializeComponent() override;
};

}
