#include "framework/ui/lang/NonBreakSpaceText.hpp"
#include "engine/base/Text.hpp"

namespace GameFramework {

void NonBreakSpaceText::OnCreated() {
    text_ = Get<Text>();
    text_->verticesMarked.Add(this, &NonBreakSpaceText::OnVerticesMarked);
}

// The change marks the text again; then it has no space left.
void NonBreakSpaceText::OnVerticesMarked() {
    if (text_->GetText().find(' ') != std::string::npos) text_->SetText(Replace(text_->GetText(), " ", "\u00A0"));
}

}
