#pragma once
#include "engine/base/Fields.hpp"

namespace engine {

// What is on a later layer is drawn over what is on an earlier one, UI and 3D alike. Within a layer the order decides.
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

// An unknown name gives Default, a number without layer an empty name.
SortingLayer SortingLayerNamed(std::string_view name);
std::string_view NameOf(SortingLayer layer);

}
