#pragma once
#include "framework/ui/BaseItem.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {
struct GameProductConfig;
}

namespace Proj_vekt::UI::MainMenu {

// A bundle on its shelf, or the pack without adverts, which goes once adverts are removed.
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
