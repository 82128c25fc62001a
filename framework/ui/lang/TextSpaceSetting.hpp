#pragma once
#include "engine/ui/Text.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Beside a text without blanks, such as a Chinese sentence: puts a blank wherever a line is full, so that the text breaks
// there. Numbers, and what belongs to the letter before it, stay together.
class TextSpaceSetting : public Component {
public:
    void OnCreated() override;
    void OnStarted() override { Space(); }
    void OnEnabled() override;
    // The text stands again as its owner has set it.
    void OnDisabled() override;

private:
    void Space();
    std::string Spaced(const std::string& source) const;

    Ref<Text> text_;
    float width_ = 0;
    std::optional<std::string> source_; // as the owner has set it
    bool isWriting_ = false;

    BOOST_DESCRIBE_CLASS(TextSpaceSetting, (Component), (), (), ())
};

}
