#pragma once
#include "engine/ui/Text.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Goes on a text without spaces, such as a Chinese sentence. Inserts a space wherever a line is full, so that the text
// breaks there. Numbers stay together; punctuation and percent signs stay with what is before them.
class TextSpaceSetting : public Component {
public:
    void OnCreated() override;
    void OnStarted() override { Space(); }
    void OnEnabled() override;
    // Restores the text as its owner has set it.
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
