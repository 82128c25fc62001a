#pragma once
#include "engine/ui/Image.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/ui/IUILang.hpp"

namespace GameFramework {

// Goes on an image and shows the sprite that the table of localised pictures has for a key, in the game's language.
class MLangImage : public Component, public IUILang {
public:
    bool autoSetSize = true; // the image takes the sprite's size

    Ref<Image> Target();

    std::string Key() const override { return key_; }
    void SetKey(const std::string& key) override;
    // Stored, but not shown.
    std::string Value() const override { return value_; }
    void SetValue(const std::string& value) override { value_ = value; }
    void Refresh() override;

    void OnCreated() override;

private:
    void Show(const std::vector<std::string>& entry);

    std::string key_, value_;
    Ref<Image> image_;
    BOOST_DESCRIBE_CLASS(MLangImage, (Component), (autoSetSize), (), (key_))
};

}
