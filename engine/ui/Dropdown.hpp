#pragma once
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"

namespace engine {

// Shows one of several choices; a tap opens the list of all, a tap elsewhere closes it.
class Dropdown : public Selectable, public PointerClickHandler {
public:
    void SetOptions(std::vector<std::string> options);
    int Value() const { return value_; }
    // Clamped to the options.
    void SetValue(int index);
    Event<void(int)> changed;

    void Open();
    void Close();

    void OnCreated() override;
    void OnPointerClick(PointerEvent& event) override;
    void OnUpdate() override;
    void OnDisabled() override;

private:
    void Choose(int index);

    std::vector<std::string> options_;
    int value_ = 0;
    Ref<Text> caption_;
    // list_ is shown and hidden as a whole. row_ is the template for its rows: a button with a text. A layout group
    // places the rows.
    Ref<SceneObject> list_, row_;
    std::vector<Ref<SceneObject>> rows_;

    BOOST_DESCRIBE_CLASS(Dropdown, (Selectable), (), (), (options_, value_, caption_, list_, row_))
};

}
