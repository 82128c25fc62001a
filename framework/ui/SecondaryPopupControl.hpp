#pragma once
#include "framework/ui/BaseUI.hpp"
#include <deque>

namespace GameFramework {

// Marks pop-ups that wait for each other.
//
//     class RaceActivityUI : public BaseUI, public SecondryPopupAttribute { ... };
struct SecondryPopupAttribute {
    virtual ~SecondryPopupAttribute() = default;
};

// Makes sure that the oldest marked pop-up is visible, and the next one once it closes. A game that wants this creates
// one and calls Init.
class SecondaryPopupControl : public Object {
public:
    void Init();

private:
    void OnPopupOpened(const Values& args);
    void OnPopupClosed(const Values& args);
    void ShowFirst();

    std::deque<Ref<BaseUI>> popupQueue_;
};

}
