#pragma once
#include "engine/input/Input.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/text/Font.hpp"

namespace engine {

class GuiPainter;

// What parts of the GUI look like. To change one, copy it from the skin.
struct GuiStyle {
    float fontSize = 24;
    Color text{1, 1, 1, 1}, background{0, 0, 0, 0}, pressed{0, 0, 0, 0};
    // Between the edge and the text.
    float padding = 6;
    // From the left on, cut at the right edge.
    bool oneLine = false;
};
struct GuiSkin {
    Ref<Font> font;
    GuiStyle label;
    GuiStyle button{.background = {0.2f, 0.3f, 0.45f, 0.95f}, .pressed = {0.35f, 0.5f, 0.7f, 0.95f}};
    GuiStyle window{.background = {0.08f, 0.09f, 0.12f, 0.94f}, .pressed = {}, .padding = 4};
    GuiStyle textField{.background = {0.05f, 0.05f, 0.08f, 0.95f}, .pressed = {0.1f, 0.1f, 0.2f, 0.95f}};
    GuiStyle box{.background = {0.14f, 0.16f, 0.21f, 0.95f}, .pressed = {}, .padding = 8};
};

// A plain user interface for tests and tools, written down again each time it is asked for:
//
//     class Panel : public GuiComponent {
//         void OnGui() override {
//             Gui& gui = TheGui();
//             name_ = gui.TextField(name_);
//             if (gui.Button("Load")) Load(name_);
//         }
//     };
//
// The hook runs several times a frame: to measure, for each thing that the player does, and to draw. A control answers in
// the pass in which it is used. Parts stand below each other from the upper left corner of the screen or window on.
//
// Lengths count in pixels of a small screen, times the component's scale. On a larger one a unit is larger, so that
// fingers find the same buttons.
class Gui {
public:
    enum class Pass { Measure, PointerDown, PointerMove, PointerUp, Wheel, KeyDown, KeyUp, Text, Draw };
    struct Event {
        Pass pass = Pass::Draw;
        Vec2 pointer; // from the upper left corner
        Vec2 wheel;
        KeyEvent key;
        std::string text;
    };
    const Event& Current() const { return event_; }
    Gui();
    ~Gui();

    GuiSkin skin;
    // In units without the components' scales: at least 540 x 960, unless the screen is smaller.
    static Vec2 ScreenSize();

    // A height of 0 follows from the text.
    void Label(const std::string& text, float height = 0) { Label(text, skin.label, height); }
    void Label(const std::string& text, const GuiStyle& style, float height = 0);
    // True in the pass in which it was pressed.
    bool Button(const std::string& text, float height = 0) { return Button(text, skin.button, height); }
    bool Button(const std::string& text, const GuiStyle& style, float height = 0);
    // The text with what was typed.
    std::string TextField(std::string text, float height = 0) {
        return TextField(std::move(text), skin.textField, height);
    }
    std::string TextField(std::string text, const GuiStyle& style, float height = 0);

    // A button that stays down while the value is on. Answers the new value.
    bool Toggle(bool on, const std::string& text, float height = 0);
    // True once a frame while it is held.
    bool RepeatButton(const std::string& text, float height = 0);
    // Buttons of which one is marked, in as many lines as they need. Answers the marked one.
    int Toolbar(int selected, const std::vector<std::string>& captions, float height);
    float Slider(float value, float least, float most, float height);
    // A place for drawings of one's own, painted with Fill. Held: a finger has gone down there and is still down.
    struct Area {
        Rect place; // empty while measuring
        bool held = false;
        Vec2 pointer, movement; // from the upper left corner of the place; since the last pass
    };
    Area FreeArea(float height);
    void Fill(const Rect& place, const Color& color);

    void Space(float height);
    // Takes a share of the room that is left.
    void FlexibleSpace();
    // What follows, up to the end, moves under a window on it. Answers the new position.
    Vec2 BeginScrollView(Vec2 position, float height = 0);
    void EndScrollView();
    // What follows, up to the end, stands side by side. Each part has its width; those with 0 share what is left.
    void BeginRow(std::vector<float> widths);
    void EndRow();
    // What follows, up to the end, stands in a frame of the style skin.box.
    void BeginBox();
    void EndBox();
    // What follows, up to the end, stands in a window that catches touches and is moved by its title. Answers its new place.
    Rect BeginWindow(Rect place, const std::string& title, const GuiStyle& titleStyle, float titleHeight);
    void EndWindow();

    // The frame's steps: what the player does on the GUI is taken away before others hear of it, and answered when their
    // updates are done.
    void TakeInput();
    void Update();

private:
    friend class GuiComponent;
    struct Layout;

    void Run(class GuiComponent& component);
    Rect Next(float height, float share = 0);
    bool PointerOn(const Rect& place) const;
    void Paint(const Rect& place, const std::string& text, const GuiStyle& style, bool pressed);
    float HeightOf(const std::string& text, const GuiStyle& style, float height);

    std::vector<Ref<class GuiComponent>> components_;
    std::vector<Event> events_;
    Event event_;
    std::unique_ptr<Layout> layout_;
    std::unique_ptr<GuiPainter> painter_;

    // Controls are known by their component and their place in it.
    struct Id {
        std::uint32_t component = 0;
        std::size_t part = SIZE_MAX;
        friend bool operator==(const Id&, const Id&) = default;
    };
    Id Last() const;
    void StopTyping();
    Id pressed_, typing_, dragged_;
    bool fieldSeen_ = false; // the one that is typed into
    std::uint32_t component_ = 0;
    Vec2 pressedAt_, lastPointer_, movement_;
    float scale_ = 1; // pixels of a unit
    bool scrolling_ = false;
};

Gui& TheGui();

// Has a part in the plain user interface while it is active.
class GuiComponent : public Component {
public:
    virtual void OnGui() = 0;
    virtual float GuiScale() const { return 1; }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_CLASS(GuiComponent, (Component), (), (), ())
};

}
