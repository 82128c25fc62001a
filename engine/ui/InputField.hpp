#pragma once
#include "engine/ui/Selectable.hpp"
#include "engine/ui/Text.hpp"

namespace engine {

// A line that the player types. A tap begins it, Return or a tap elsewhere ends it.
class InputField : public Selectable, public PointerClickHandler, public UpdateSelectedHandler, public DeselectHandler {
public:
    const std::string& GetText() const { return value_; }
    // What is beyond the limit is cut off.
    void SetText(std::string text);
    Event<void(const std::string&)> changed;
    // The player is done; the text stays.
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
    // Seen while nothing is typed.
    Ref<SceneObject> hint_;
    // A thin picture below the text.
    Ref<SceneObject> cursor_;
    int characterLimit_ = 0;
    std::string value_;

    bool editing_ = false;
    std::size_t at_ = 0;     // where the cursor stands in the text
    std::string unfinished_; // the input method's, seen there: in Korean always the last syllable
    double cursorSince_ = 0;

    BOOST_DESCRIBE_CLASS(InputField, (Selectable), (), (), (text_, hint_, cursor_, characterLimit_, value_))
};

}
