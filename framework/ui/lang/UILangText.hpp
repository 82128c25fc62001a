#pragma once
#include "engine/ui/Text.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/ui/IUILang.hpp"

namespace GameFramework {

// Beside a text: shows a key of the language table, in the language of the game. A text that code has set before the
// component is created, as in a tab that is still off, stays.
class UILangText : public Component, public IUILang {
public:
    std::string Key() const override { return key_; }
    // The key that it has already leaves the text as it is.
    void SetKey(const std::string& key) override;
    std::string Value() const override { return text_ ? text_->GetText() : ""; }
    // Until the next change of the key or language.
    void SetValue(const std::string& value) override;
    void Refresh() override;

    void OnCreated() override;

private:
    std::string key_;
    Ref<Text> text_;
    BOOST_DESCRIBE_CLASS(UILangText, (Component), (), (), (key_))
};

// The name that templates use beside texts with marks for colours and sizes.
class RichLangText : public UILangText {
    BOOST_DESCRIBE_CLASS(RichLangText, (UILangText), (), (), ())
};

}
