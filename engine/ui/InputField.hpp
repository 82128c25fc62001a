#pragma once
#include "engine/ui/Selectable.hpp"
#include "engine/ui/Text.hpp"

namespace engine {

// A line of text that the player can edit. A tap starts typing, Return or a tap elsewhere ends it.
class InputField : public Selectable, public PointerClickHandler, public UpdateSelectedHandler, public DeselectHandler {
public:
    const std::string& GetText() const { return value_; }
    // Cuts off what exceeds the limit.
    void SetText(std::string text);
    Event<void(const std::string&)> changed;
    // Raised when the player is done typing; the text stays.
    Event<void(const std::string&)> ended;

    // In characters; 0 is no limit.
    void SetCharacterLimit(int limit);
    bool Editing() const { return editing_; }

    void OnPointerClick(PointerEvent& event) override;
    void OnUpdateSelected(UIEvent& event) override;
    void OnDeselect(UIEvent& event) override { End(); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Begin();
    void End();
    void Show();
    void PlaceCursor();

    Ref<Text> text_;
    // Visible while the field is empty.
    Ref<SceneObject> hint_;
    // A thin picture that moves to where the next letter goes.
    Ref<SceneObject> cursor_;
    int characterLimit_ = 0;
    std::string value_;

    bool editing_ = false;
    std::size_t at_ = 0;     // the cursor's position in the text
    std::string unfinished_; // what the input method is still composing there: in Korean always the last syllable
    double cursorSince_ = 0;

    BOOST_DESCRIBE_CLASS(InputField, (Selectable), (), (), (text_, hint_, cursor_, characterLimit_, value_))
};

}
