#pragma once
#include "framework/ui/BaseItem.hpp"
#include "modes/config/Rows.hpp"

namespace Proj_morlu::UI::MainMenu {

// A skin in the collection: it can be bought or chosen, or is being worn.
class SkinItem : public BaseItem {
public:
    void SetData(const SkinConfig& row) {
        row_ = &row;
        Refresh();
    }
    void Refresh() override;

private:
    void InitializeComponent() override;
    void RefreshPrice();
    void BuyWithGold();
    void WearSkin();

    const SkinConfig* row_ = nullptr;
};

}
