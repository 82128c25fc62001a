#pragma once
#include <boost/describe/enum.hpp>

namespace GameFramework {

// How a screen appears and disappears; UIModule::UIAnim sets how long that takes. Customize: with a routine of its own.
enum class EUIAnim { None, FadeIn, FadeOut, ScaleIn, ScaleOut, Customize };
BOOST_DESCRIBE_ENUM(EUIAnim, None, FadeIn, FadeOut, ScaleIn, ScaleOut, Customize)

}
