#pragma once
#include "engine/base/Fields.hpp"

namespace engine {

// Later layers are drawn over earlier ones, UI and 3D alike. Within a layer, the sorting order decides.
enum class SortingLayer {
    Default,
    UIDefault,
    UIMain,
    UIWindow,
    UIPopup,
    UITip,
    UIAlert,
    UIStory,
    Loading,
    UIMessage,
    LongScreenMask,
    Top,
};
BOOST_DESCRIBE_ENUM(SortingLayer, Default, UIDefault, UIMain, UIWindow, UIPopup, UITip, UIAlert, UIStory, Loading,
                    UIMessage, LongScreenMask, Top)

// An unknown name gives Default.
SortingLayer SortingLayerNamed(std::string_view name);

}
