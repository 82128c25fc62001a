#include "framework/ui/lang/UILangText.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/LangModule.hpp"

namespace GameFramework {

void UILangText::OnCreated() {
    text_ = Get<Text>();
    if (!text_ || !text_->WasSet()) Refresh();
}

void UILangText::SetKey(const std::string& key) {
    if (key == key_) return;
    key_ = key;
    Refresh();
}

void UILangText::SetValue(const std::string& value) {
    if (!text_) text_ = Get<Text>();
    if (text_) text_->SetText(value);
}

void UILangText::Refresh() { SetValue(GameFrameEntry::GetModule<LangModule>().Get(key_)); }

}
