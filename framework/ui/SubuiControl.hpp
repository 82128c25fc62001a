#pragma once
#include "framework/core/IControl.hpp"

namespace GameFramework {

// Marks a screen that lives inside another one.
//
//     class SeasonUI : public BaseUI, public SubuiAttribute<ArenaUI> { ... };
struct Subui {
    virtual ~Subui() = default;
    virtual std::string_view ParentUI() const = 0;
};
template<class Parent>
struct SubuiAttribute : Subui {
    std::string_view ParentUI() const override { return ShortTypeName<Parent>(); }
};

// Moves marked screens under their parents when they open. Only for games that register it.
class SubuiControl : public ControlBase<SubuiControl> {
public:
    void OnInit() override;
    // Forgets the parents, so that new ones are opened next time.
    void OnDispose() override;

private:
    void OnSubuiOpened(const Values& args);
    std::vector<std::string> parentNames_;
};

}
