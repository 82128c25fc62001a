#pragma once
#include "framework/ui/fit/AutoFringe.hpp"

namespace GameFramework {

// Goes on a panel that has to reach into the notch, such as a background, inside one that stays clear of it.
class AutoIgnoreFringe : public UIComponent {
public:
    void OnStarted() override { AutoFringe::GiveWay(*this, -1); }

private:
    BOOST_DESCRIBE_CLASS(AutoIgnoreFringe, (UIComponent), (), (), ())
};

}
