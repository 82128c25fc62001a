#pragma once
#include "engine/scene/BoundCall.hpp"
#include "engine/ui/Selectable.hpp"

namespace engine {

//     button->clicked.Add(this, &Shop::OnBuy);
class Button : public Selectable, public PointerClickHandler, public SubmitHandler {
public:
    // Clearing this keeps the calls that the template has set up.
    Event<void()> clicked;
    // Acts like a tap; does nothing while the button can't be pressed.
    void Click();

    void OnPointerClick(PointerEvent& event) override { Click(); }
    void OnSubmit(UIEvent& event) override { Click(); }

private:
    std::vector<BoundCall> onClick_;
    BOOST_DESCRIBE_CLASS(Button, (Selectable), (), (), (onClick_))
};

}
