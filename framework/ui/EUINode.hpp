#pragma once
#include <boost/describe/enum.hpp>

namespace GameFramework {

// The layers of the screens, from back to front. Each is a node of this name under the root of all screens.
enum class EUINode { UIMain, UIWindow, UIPopup, UITip, UIAlert, UIStory, UIMessage };
BOOST_DESCRIBE_ENUM(EUINode, UIMain, UIWindow, UIPopup, UITip, UIAlert, UIStory, UIMessage)

}
