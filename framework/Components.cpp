#include "framework/Components.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/ReleaseVerSwitch.hpp"
#include "framework/resources/AtlasLoader.hpp"
#include "framework/resources/ResourceCollection.hpp"
#include "framework/ui/ModelOutlet.hpp"
#include "framework/ui/UIOutlet.hpp"
#include "framework/ui/effects/MyOutline.hpp"
#include "framework/ui/effects/OutlineScript.hpp"
#include "framework/ui/effects/TextVerticalGradientThreeColor.hpp"
#include "framework/ui/effects/TextVerticalGradientTwoColor.hpp"
#include "framework/ui/fit/AdaptiveBangs.hpp"
#include "framework/ui/fit/AutoCanvasLayer.hpp"
#include "framework/ui/fit/AutoCanvasScale.hpp"
#include "framework/ui/fit/AutoIgnoreFringe.hpp"
#include "framework/ui/fit/CameraAdjust.hpp"
#include "framework/ui/fit/CanvasAdaptive.hpp"
#include "framework/ui/fit/ScreenFitCamera.hpp"
#include "framework/ui/fit/SortingLayerConfigure.hpp"
#include "framework/ui/lang/GFUILangText.hpp"
#include "framework/ui/lang/LocalLangLibrary.hpp"
#include "framework/ui/lang/MLangImage.hpp"
#include "framework/ui/lang/NonBreakSpaceText.hpp"
#include "framework/ui/lang/TextSpaceSetting.hpp"
#include "framework/ui/lang/UILangText.hpp"
#include "framework/ui/list/DynamicList.hpp"
#include "framework/ui/parts/GuideMask.hpp"
#include "framework/ui/parts/HideToggle.hpp"
#include "framework/ui/parts/ReverseMark.hpp"
#include "framework/ui/parts/SpriteAtlasList.hpp"
#include "framework/ui/parts/StateItemInfoEvent.hpp"
#include "framework/ui/parts/UIPolygonImage.hpp"
#include "framework/ui/touch/ButtonScale.hpp"
#include "framework/ui/touch/LongPressOrClickEventTrigger.hpp"
#include "framework/ui/touch/ModelClick.hpp"

namespace GameFramework {

void RegisterFrameworkClasses() {
    RegisterComponents<GameStartEntry, ReleaseVerSwitch, AtlasLoader, ResourceCollection, UIOutlet, ModelOutlet>();
    RegisterComponents<UILangText, RichLangText, MLangImage, NonBreakSpaceText, GFUILangText, TextSpaceSetting,
                       LocalLangLibrary>();
    RegisterComponents<CanvasAdaptive, AdaptiveBangs, AutoCanvasScale, AutoFringe, AutoIgnoreFringe, AutoCanvasLayer,
                       SortingLayerConfigure, ScreenFitCamera, CameraAdjust>();
    RegisterComponents<LongPressEventTrigger, LongPressOrClickEventTrigger, ButtonScale, ModelClick>();
    RegisterComponents<DynamicList, HideToggle, GuideMask, ReverseMark, UIPolygonImage, SpriteAtlasList,
                       StateItemInfoEvent>();
    RegisterComponents<TextVerticalGradientThreeColor, TextVerticalGradientTwoColor, MyOutline, OutlineScript>();
}

}
