#pragma once
#include "framework/ui/fit/AutoFringe.hpp"

namespace GameFramework {

// On a panel that must reach into the notch, such as a background, below one that stays clear of it.
class AutoIgnoreFringe : public UIComponent {
public:
    void OnStarted() override { AutoFringe::GiveWay(*this, -1); }

private:
    BOOST_DESCRIBE_CLASS(AutoIgnoreFringe, (UIComponent), (), (), ())
};

}
