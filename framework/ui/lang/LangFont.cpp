#include "framework/ui/lang/LangFont.hpp"
#include "engine/text/Font.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/ui/LangModule.hpp"

namespace GameFramework {
namespace {

// The games ship none of these, and a missing font changes nothing.
const char* FontName(ELangType language) {
    switch (language) {
    case ELangType::EN:
    case ELangType::ZH_CN:
    case ELangType::ZH_TW:
    case ELangType::Po: return "HYYaKuHeiW";
    case ELangType::JA:
    case ELangType::KO:
    case ELangType::Ma: return "font_original";
    case ELangType::Vi: return "Montserrat";
    default: return "Arial";
    }
}

}

void LangFont::SetLangFont() {
    const char* name = FontName(GameFrameEntry::GetModule<LangModule>().LangType());
    ResLoadHelper::LoadAsset("font/defaultNullFont.otf", [name](Own<ResourcesInfo> info) {
        if (Ref<Font> font = info->mainObject().As<Font>()) font->SetFallbackNames({name});
    });
}

}
