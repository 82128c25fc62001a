#pragma once
#include "framework/ui/BaseItem.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {
struct GameProductConfig;
}

namespace Proj_vekt::UI::MainMenu {

// A shelf item with a bundle, or the product that removes adverts, which disappears once they are removed.
class SalesPackItem : public BaseItem {
public:
    void SetData(const GameProductConfig& product);

private:
    void OnDispose() override;
    void ShowNoAds(const GameProductConfig& product);
    void ShowBundle(const GameProductConfig& product);

    int iconEffectId = -1;
};

}
