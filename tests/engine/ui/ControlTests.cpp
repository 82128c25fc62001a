#include "engine/time/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/CanvasContent.hpp"
#include "engine/ui/Dropdown.hpp"
#include "engine/ui/InputField.hpp"
#include "engine/ui/LineGroup.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Toggle.hpp"
#include "support/LogRecorder.hpp"
#include "support/UIScene.hpp"
#include <SDL.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::ElementsAre;

namespace {

class Shop : public Component {
public:
    std::vector<std::string> bought;
    void Buy(const std::string& what) { bought.push_back(what); }
    void Mark(Ref<Button> from) { bought.push_back(from ? from->Node().Name() : "nobody"); }

private:
    BOOST_DESCRIBE_CLASS(Shop, (Component), (Buy, Mark), (), ())
};

template<class T>
void SetField(Ref<T> component, std::string_view name, const auto& value) {
    const Field* field = ClassOf<T>().fields->Find(name);
    ASSERT_NE(field, nullptr) << name;
    *static_cast<std::remove_cvref_t<decltype(value)>*>(field->In(component.Get())) = value;
}

struct Controls : testing::Test, UIScene {
    // A view of 300 x 400, with content of 300 x 1000 attached to its top.
    Ref<ScrollView> Scroller() {
        Ref<SceneObject> view = Picture("view", root, {100, 100, 300, 400}),
                         content = Box("content", view, {0, 0, 300, 1000});
        content->transform.Rect().SetAnchors({0, 1}, {0, 1});
        content->transform.Rect().SetPivot({0, 1});
        content->transform.Rect().SetAnchoredPosition({0, 0});
        Ref<ScrollView> scroll = view->Add<ScrollView>();
        scroll->content = content;
        return scroll;
    }
    float Top(Ref<ScrollView> scroll) { return scroll->content->transform.Rect().AnchoredPosition().y; }
    void Pass(double seconds) {
        for (double t = 0; t < seconds; t += 0.02) RunFrame(0.02);
    }
};

}

TEST_F(Controls, AButtonTellsItsTemplateThenTheCode) {
    Ref<Shop> shop = NewObject("shop")->Add<Shop>();
    Ref<Button> button = Picture("buy", root, {0, 0, 100, 100})->Add<Button>();
    SetField(button, "onClick", std::vector<BoundCall>{{shop, "Buy", "gold"}, {shop, "Mark", ""}, {shop, "Sell", ""}});
    LogRecorder log;
    button->clicked.Add([&] { shop->Buy("from code"); });
    Tap({50, 50});
    EXPECT_THAT(shop->bought, ElementsAre("gold", "buy", "from code"));
    EXPECT_TRUE(log.Has("has no operation \"Sell\""));

    shop->bought.clear();
    button->clicked.Clear();
    button->Click();
    EXPECT_THAT(shop->bought, ElementsAre("gold", "buy")) << "what the template wired stays";
    button->SetInteractable(false);
    Tap({50, 50});
    button->Click();
    EXPECT_EQ(shop->bought.size(), 2u);
}

TEST_F(Controls, APressedButtonLooksPressed) {
    Ref<SceneObject> node = Picture("button", root, {0, 0, 100, 100}), label = Box("label", node, {0, 20, 100, 50});
    Ref<Texture> texture = new Texture("", 4, 4);
    Ref<Sprite> up = new Sprite("up", texture, {0, 0, 2, 2}), down = new Sprite("down", texture, {2, 2, 2, 2});
    Ref<Button> button = node->Add<Button>();
    node->Get<Image>()->SetSprite(up);
    SetField(button, "pressedSprite", down);
    SetField(button, "label", label);
    SetField(button, "sink", 8.0f);
    auto shown = [&] {
        RunFrame(0.02);
        return canvas->Content().Batches()[0].geometry->vertices[0].uv0.x == 0 ? "up" : "down";
    };
    auto height = [&] { return label->transform.Rect().AnchoredPosition().y; };
    EXPECT_STREQ(shown(), "up");
    Touch({50, 50});
    EXPECT_STREQ(shown(), "down");
    EXPECT_EQ(height(), 12);
    Touch({150, 50});
    EXPECT_STREQ(shown(), "up") << "the finger has left it";
    Touch({50, 50});
    EXPECT_EQ(height(), 12);
    node->SetActive(false);
    EXPECT_EQ(height(), 20);
}

TEST_F(Controls, OfAGroupOneToggleIsOn) {
    Ref<ToggleGroup> group = root->Add<ToggleGroup>();
    std::vector<Ref<Toggle>> toggles;
    std::vector<std::string> reports;
    for (float x : {0.0f, 200.0f}) {
        Ref<SceneObject> node = Picture("toggle", root, {x, 0, 100, 100}), check = Box("check", node, {0, 0, 10, 10});
        Ref<Toggle> toggle = node->Add<Toggle>();
        SetField(toggle, "shownWhenOn", check);
        std::string name = std::to_string(toggles.size());
        toggle->changed.Add([&reports, name](bool on) { reports.push_back(name + (on ? " on" : " off")); });
        toggle->SetGroup(group);
        toggles.push_back(toggle);
    }
    Tap({50, 50});
    Tap({50, 50});
    Tap({250, 50});
    toggles[0]->SetIsOn(true);
    EXPECT_THAT(reports, ElementsAre("0 on", "0 off", "1 on", "1 off", "0 on"));
    EXPECT_EQ(group->On(), toggles[0]);
    EXPECT_TRUE(toggles[0]->Node().Child(0)->ActiveSelf());
    EXPECT_FALSE(toggles[1]->Node().Child(0)->ActiveSelf());
}

TEST_F(Controls, ASliderKeepsItsLimits) {
    Ref<SceneObject> node = Picture("slider", root, {100, 0, 400, 40}), fill = Box("fill", node, {}),
                     knob = Box("knob", node, {0, 0, 50, 50});
    knob->transform.Rect().SetPivot(Vec2(0.5f));
    Ref<Slider> slider = node->Add<Slider>();
    SetField(slider, "fill", fill);
    SetField(slider, "knob", knob);
    int changes = 0;
    slider->changed.Add([&](float) { ++changes; });
    slider->SetLimits(0, 10);
    struct Case {
        float set, value, filled;
    };
    for (Case each : {Case{5, 5, 200}, {12, 10, 400}, {-3, 0, 40}, {0.5f, 0.5f, 40}, {NAN, 0, 40}}) {
        slider->SetValue(each.set);
        EXPECT_EQ(slider->Value(), each.value);
        EXPECT_EQ(fill->transform.Rect().Size(), Vec2(each.filled, 40)) << "never narrower than it is high";
        EXPECT_EQ(fill->ActiveSelf(), each.value > 0);
    }
    EXPECT_EQ(changes, 5);
    Touch({200, 20});
    EXPECT_EQ(slider->Value(), 2.5f);
    Touch({400, 300});
    EXPECT_EQ(slider->Value(), 7.5f);
    EXPECT_EQ(knob->transform.Position().x, 400);
    slider->SetLimits(0, 0);
    slider->SetValue(0.0f / slider->Max());
    EXPECT_EQ(slider->Share(), 0);
}

TEST_F(Controls, AFingerThatStopsAListPressesNothing) {
    Ref<ScrollView> scroll = Scroller();
    Ref<Button> buy = Picture("buy", scroll->content, {0, 0, 300, 1000})->Add<Button>();
    int bought = 0;
    buy->clicked.Add([&] { ++bought; });
    for (float y : {200.0f, 260.0f, 320.0f}) Touch({200, y});
    Touch({200, 320}, false);
    Pass(0.1);
    Tap({200, 200});
    EXPECT_EQ(scroll->Velocity(), Vec2());
    EXPECT_EQ(bought, 0);
    Tap({200, 200});
    EXPECT_EQ(bought, 1);
    scroll->SetVelocity({0, 150});
    Tap({200, 200});
    EXPECT_EQ(bought, 2) << "it has almost stopped by itself";
}

TEST_F(Controls, AScrollViewFollowsGlidesAndSpringsBack) {
    Ref<ScrollView> scroll = Scroller();
    std::vector<Vec2> positions;
    scroll->changed.Add([&](Vec2 position) { positions.push_back(position); });
    Time().SetScale(0);
    RunFrame(0.02);
    EXPECT_EQ(scroll->Position(), Vec2(0, 1));
    Touch({200, 200});
    for (float y : {220.0f, 260.0f, 300.0f, 340.0f}) {
        Touch({200, y});
        RunFrame(0.02);
    }
    EXPECT_EQ(Top(scroll), 140) << "it stays below the finger";
    Touch({200, 340}, false);
    Pass(0.1);
    EXPECT_GT(Top(scroll), 150) << "it glides on";
    Touch({200, 200});
    EXPECT_EQ(scroll->Velocity(), Vec2()) << "and a finger holds it";
    Touch({200, 200}, false);
    scroll->SetPosition({0, 1});
    Touch({200, 200});
    Touch({200, 340}, false);
    EXPECT_GT(Top(scroll), 150) << "so it does when a slow phone sees a quick swipe in two frames";
    scroll->SetPosition({0, 1});
    for (float y : {200.0f, 208.0f, 216.0f, 224.0f}) Touch({200, y});
    EXPECT_NEAR(Top(scroll), 8, 0.01f) << "a slow finger takes hold without a jump";
    Touch({200, 224}, false);

    scroll->SetPosition({0, 0});
    EXPECT_FLOAT_EQ(Top(scroll), 600);
    Touch({200, 200});
    Touch({200, 210});
    Touch({200, 410});
    EXPECT_GT(Top(scroll), 620);
    EXPECT_LT(Top(scroll), 780) << "harder beyond the end";
    Touch({200, 410}, false);
    Pass(1);
    EXPECT_NEAR(Top(scroll), 600, 0.001f);
    EXPECT_EQ(positions.back(), Vec2(0, 0));

    // A hidden screen is scaled to 0.
    const Vec3 scale = root->transform.LocalScale();
    root->transform.SetLocalScale({});
    scroll->SetPosition({0, 1});
    root->transform.SetLocalScale(scale);
    EXPECT_FLOAT_EQ(Top(scroll), 0);

    // Content that fits rests at its pivot.
    scroll->content->transform.Rect().SetHeight(100);
    Pass(1);
    EXPECT_NEAR(Top(scroll), 0, 0.001f);
}

TEST_F(Controls, ARecyclingListShowsThousandsWithAHandfulOfCells) {
    Ref<ScrollView> scroll = Scroller();
    Ref<SceneObject> model = Picture("cell", scroll->content, {0, 0, 140, 90});
    Ref<RecyclingList> list = scroll->Node().Add<RecyclingList>();
    list->cell = model;
    list->columns = 2;
    list->spacing = {20, 10};
    int fills = 0;
    struct ByNumber {
        bool operator()(const Ref<SceneObject>& a, const Ref<SceneObject>& b) const {
            return a.Identity() < b.Identity();
        }
    };
    std::map<Ref<SceneObject>, int, ByNumber> cells;
    list->Init([&](Ref<SceneObject> cell, int position) {
        cells[cell] = position;
        ++fills;
    });
    list->ShowList(1000);
    EXPECT_EQ(scroll->content->transform.Rect().Size().y, 500 * 100 - 10);
    EXPECT_EQ(fills, 8);
    EXPECT_EQ(list->FirstVisible(), 1);
    EXPECT_EQ(list->LastVisible(), 8);

    // One row further, only the two cells of that row are filled.
    scroll->content->transform.Rect().SetAnchoredPosition({0, 100});
    RunFrame(0.02);
    EXPECT_EQ(fills, 10);
    list->MoveTo(500);
    EXPECT_EQ(list->FirstVisible(), 501);
    list->MoveTo(999);
    EXPECT_EQ(list->LastVisible(), 1000);
    EXPECT_EQ(cells.size(), 10u);
    for (auto& [cell, position] : cells) {
        if (!cell->ActiveSelf()) continue;
        EXPECT_EQ(cell->transform.Rect().OffsetMin().x, position % 2 == 1 ? 0 : 160);
        EXPECT_EQ(cell->transform.Rect().OffsetMax().y, float(-100 * ((position - 1) / 2)));
    }
    scroll->content->Parent()->transform.Rect().SetHeight(-300);
    EXPECT_NO_THROW(list->ShowList(1000)) << "in a window without room for it";
    list->ShowList(0);
    EXPECT_EQ(list->LastVisible(), 0);
    for (auto& [cell, position] : cells) EXPECT_FALSE(cell->ActiveSelf());
}

TEST_F(Controls, AnInputFieldTakesWhatIsTyped) {
    Ref<SceneObject> node = Picture("field", root, {0, 0, 400, 80}), hint = Box("hint", node, {});
    Ref<Text> text = Box("text", node, {0, 0, 400, 80})->Add<Text>();
    Ref<InputField> field = node->Add<InputField>();
    SetField(field, "text", text);
    SetField(field, "hint", hint);
    std::vector<std::string> ended;
    field->ended.Add([&](const std::string& name) { ended.push_back(name); });
    auto press = [](Key key) { TheInput().SendKey({.key = key, .down = true}); };

    TheInput().SendText("nobody listens");
    RunFrame(0.02);
    field->SetCharacterLimit(4);
    Tap({100, 40});
    TheInput().SendText("Zo\u00eb <b>");
    RunFrame(0.02);
    EXPECT_EQ(field->GetText(), "Zo\u00eb ");
    press(Key::Left);
    press(Key::Backspace);
    RunFrame(0.02);
    TheInput().SendText("e");
    RunFrame(0.02);
    EXPECT_EQ(text->GetText(), "Zoe ");
    EXPECT_FALSE(hint->ActiveSelf());
    // A phone's keyboard corrects a word by deleting letters and typing them again, all at once.
    for (int i = 0; i < 2; ++i) press(Key::Backspace);
    TheInput().SendText("o\u00eb");
    RunFrame(0.02);
    EXPECT_EQ(text->GetText(), "Zo\u00eb ");
    SDL_StopTextInput(); // the player closes the phone's keyboard
    Tap({100, 40});
    EXPECT_TRUE(SDL_IsTextInputActive());
    press(Key::Return);
    RunFrame(0.02);
    EXPECT_FALSE(field->Editing());
    Tap({100, 40});
    Tap({900, 900});
    EXPECT_THAT(ended, ElementsAre("Zo\u00eb ", "Zo\u00eb "));
    field->SetText("");
    EXPECT_TRUE(hint->ActiveSelf());
    // An input method composes each Korean syllable, and still holds the last one when the player moves on.
    Tap({100, 40});
    TheInput().SendText("\ud55c");
    TheInput().composition = "\uae00";
    RunFrame(0.02);
    EXPECT_EQ(text->GetText(), "\ud55c\uae00");
    Tap({900, 900});
    EXPECT_EQ(field->GetText(), "\ud55c\uae00");
}

TEST_F(Controls, ADropdownOffersItsOptions) {
    Ref<SceneObject> node = Picture("dropdown", root, {0, 1000, 200, 50}),
                     list = Box("list", node, {0, -300, 200, 300}), row = Picture("row", list, {0, 0, 200, 50});
    list->Add<VerticalGroup>();
    row->Add<Button>();
    Box("label", row, {})->Add<Text>();
    Ref<Text> caption = Box("caption", node, {})->Add<Text>();
    node->SetActive(false);
    Ref<Dropdown> dropdown = node->Add<Dropdown>();
    SetField(dropdown, "caption", caption);
    SetField(dropdown, "list", list);
    SetField(dropdown, "row", row);
    SetField(dropdown, "options", std::vector<std::string>{"low", "middle", "high"});
    node->SetActive(true);
    int value = -1;
    dropdown->changed.Add([&](int index) { value = index; });
    EXPECT_EQ(caption->GetText(), "low");
    Tap({100, 1025});
    RunFrame(0.02);
    Tap({100, 875});
    EXPECT_EQ(value, 2);
    EXPECT_EQ(caption->GetText(), "high");
    EXPECT_FALSE(list->ActiveSelf());
    Tap({100, 1025});
    EXPECT_TRUE(list->ActiveSelf());
    Tap({900, 100});
    EXPECT_FALSE(list->ActiveSelf());
    dropdown->SetValue(7);
    EXPECT_EQ(dropdown->Value(), 2);
}
