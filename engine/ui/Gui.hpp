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
    // Starts at the left; what doesn't fit is cut off.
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

// A plain immediate-mode user interface for tests and tools:
//
//     class Panel : public GuiComponent {
//         void OnGui() override {
//             Gui& gui = TheGui();
//             name_ = gui.TextField(name_);
//             if (gui.Button("Load")) Load(name_);
//         }
//     };
//
// The hook runs several times a frame: to measure, once for each input event, and to draw. A control returns its result
// in the pass in which it is used. Parts are stacked from the upper left corner of the screen or window.
//
// Lengths are in pixels of a small screen, times the component's scale. On a larger screen a unit is larger, so that
// buttons stay as easy to hit.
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

    // A height of 0 means as high as the text needs.
    void Label(const std::string& text, float height = 0) { Label(text, skin.label, height); }
    void Label(const std::string& text, const GuiStyle& style, float height = 0);
    // True in the pass in which it was clicked.
    bool Button(const std::string& text, float height = 0) { return Button(text, skin.button, height); }
    bool Button(const std::string& text, const GuiStyle& style, float height = 0);
    // Returns the text with what the player has typed.
    std::string TextField(std::string text, float height = 0) {
        return TextField(std::move(text), skin.textField, height);
    }
    std::string TextField(std::string text, const GuiStyle& style, float height = 0);

    // A button that stays down while the value is on. Returns the new value.
    bool Toggle(bool on, const std::string& text, float height = 0);
    // True once a frame while it is held.
    bool RepeatButton(const std::string& text, float height = 0);
    // Buttons, one of them selected, in as many lines as they need. Returns the selected one.
    int Toolbar(int selected, const std::vector<std::string>& captions, float height);
    float Slider(float value, float least, float most, float height);
    // A place for custom drawing with Fill. `held`: a finger went down there and is still down.
    struct Area {
        Rect place; // empty while measuring
        bool held = false;
        Vec2 pointer, movement; // from the upper left corner of the place; since the last pass
    };
    Area FreeArea(float height);
    void Fill(const Rect& place, const Color& color);

    void Space(float height);
    // Takes a share of the remaining room.
    void FlexibleSpace();
    // Everything up to EndScrollView scrolls. Returns the new position.
    Vec2 BeginScrollView(Vec2 position, float height = 0);
    void EndScrollView();
    // Everything up to EndRow is placed side by side. Each part has its width; those with 0 share the rest.
    void BeginRow(std::vector<float> widths);
    void EndRow();
    // Everything up to EndBox is framed in the style skin.box.
    void BeginBox();
    void EndBox();
    // Everything up to EndWindow is in a window that catches touches and is moved by its title. Returns its new place.
    Rect BeginWindow(Rect place, const std::string& title, const GuiStyle& titleStyle, float titleHeight);
    void EndWindow();

    // Called each frame: TakeInput takes the player's input to the GUI before anyone else sees it, and Update handles
    // it once all other updates are done.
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

    // Controls are identified by their component and their position in it.
    struct Id {
        std::uint32_t component = 0;
        std::size_t part = SIZE_MAX;
        friend bool operator==(const Id&, const Id&) = default;
    };
    Id Last() const;
    void StopTyping();
    Id pressed_, typing_, dragged_;
    bool fieldSeen_ = false; // whether the field being typed into still exists
    std::uint32_t component_ = 0;
    Vec2 pressedAt_, lastPointer_, movement_;
    float scale_ = 1; // pixels per unit
    bool scrolling_ = false;
};

Gui& TheGui();

// Adds its part to the GUI while it is active.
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
