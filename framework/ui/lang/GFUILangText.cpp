#include "framework/ui/lang/GFUILangText.hpp"
#include "framework/ui/GameFrameWorkLang.hpp"

namespace GameFramework {

void GFUILangText::SetKey(const std::string& key) {
    if (key == key_) return;
    key_ = key;
    Refresh();
}

void GFUILangText::SetValue(const std::string& value) {
    if (!text_) text_ = Get<Text>();
    if (text_) text_->SetText(value);
}

void GFUILangText::Refresh() { SetValue(GameFrameWorkLang::Get(key_)); }

}
