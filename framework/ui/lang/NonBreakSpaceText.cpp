#include "framework/ui/lang/NonBreakSpaceText.hpp"
#include "engine/base/Text.hpp"

namespace GameFramework {

void NonBreakSpaceText::OnCreated() {
    text_ = Get<Text>();
    text_->verticesMarked.Add(this, &NonBreakSpaceText::OnVerticesMarked);
}

// SetText triggers this again, but by then there are no spaces left.
void NonBreakSpaceText::OnVerticesMarked() {
    if (text_->GetText().find(' ') != std::string::npos) text_->SetText(Replace(text_->GetText(), " ", "\u00A0"));
}

}
