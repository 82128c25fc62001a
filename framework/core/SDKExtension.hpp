#pragma once
#include "framework/core/HostServices.hpp"

namespace GameFramework {

// The features that the host application switches on and off.
struct SDKExtension {
    // The answer is cached until somebody asks with refresh.
    static bool IsOpen(SDKOpenFunction function, bool refresh = false) {
        return Host().GetSDKOpenFunctionState(function, refresh);
    }
    // Whether a store is reviewing the application.
    static bool IsInReview() { return !IsOpen(SDKOpenFunction::DesignMode); }
    // Shows the buttons only while the feature is on, and makes them trigger it.
    static void BindFunctionBtn(SDKOpenFunction function, const std::vector<Ref<Button>>& buttons) {
        Host().BindFunctionBtn(function, buttons, {});
    }
    static void BindFunctionBtn(SDKOpenFunction function, Ref<Button> button, const Values& args) {
        Host().BindFunctionBtn(function, {button}, args);
    }
};

}
