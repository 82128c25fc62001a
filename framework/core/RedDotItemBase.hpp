#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// A red dot on a screen. Subclasses name the types it watches, and show or hide the badge.
class RedDotItemBase : public Component {
public:
    std::vector<int> redDotTypes;

    void OnCreated() override;
    void OnStarted() override { CheckRedDot(); }
    void OnDestroyed() override;

    // Fills redDotTypes. Called before anything else.
    virtual void SaveRedDotTyoes() = 0;
    virtual void RefreshRedDot(bool show) = 0;

    void CheckRedDot();
    // Refreshes only if the state changes, unless forced.
    void SetRedDot(bool show, bool force = false);

private:
    bool shown_ = false;

    BOOST_DESCRIBE_CLASS(RedDotItemBase, (Component), (), (), ())
};

}
