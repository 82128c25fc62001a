#pragma once
#include "engine/ui/Text.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/ui/IUILang.hpp"

namespace GameFramework {

// Goes on a text and shows a key from the language table, in the game's language. If code has set the text before this
// component is created, as in a tab that is still inactive, that text stays.
class UILangText : public Component, public IUILang {
public:
    std::string Key() const override { return key_; }
    // Setting the same key again leaves the text as it is.
    void SetKey(const std::string& key) override;
    std::string Value() const override { return text_ ? text_->GetText() : ""; }
    // Lasts until the key or the language changes.
    void SetValue(const std::string& value) override;
    void Refresh() override;

    void OnCreated() override;

private:
    std::string key_;
    Ref<Text> text_;
    BOOST_DESCRIBE_CLASS(UILangText, (Component), (), (), (key_))
};

// The name that templates use on texts with tags for colours and sizes.
class RichLangText : public UILangText {
    BOOST_DESCRIBE_CLASS(RichLangText, (UILangText), (), (), ())
};

}
