#pragma once
#include "engine/ui/Text.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/ui/IUILang.hpp"

namespace GameFramework {

// Goes on a text and shows one of the texts that are built into the program (GameFrameWorkLang).
class GFUILangText : public Component, public IUILang {
public:
    std::string Key() const override { return key_; }
    // Setting the same key again leaves the text as it is.
    void SetKey(const std::string& key) override;
    std::string Value() const override { return text_ ? text_->GetText() : ""; }
    void SetValue(const std::string& value) override;
    void Refresh() override;

    void OnStarted() override { Refresh(); }

private:
    std::string key_;
    Ref<Text> text_;
    BOOST_DESCRIBE_CLASS(GFUILangText, (Component), (), (), (key_))
};

}
