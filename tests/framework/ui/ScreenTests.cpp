#include "engine/scene/World.hpp"
#include "engine/time/Clock.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Text.hpp"
#include "framework/resources/AssetBundleManager.hpp"
#include "framework/ui/BaseItem.hpp"
#include "framework/ui/ExtensionMethods.hpp"
#include "framework/ui/IUILang.hpp"
#include "framework/ui/SecondaryPopupControl.hpp"
#include "framework/ui/SubuiControl.hpp"
#include "framework/ui/UIUtils.hpp"
#include "support/LogRecorder.hpp"
#include "support/ScreenTest.hpp"
#include <gmock/gmock.h>

using namespace GameFramework;
using testing::ElementsAre;

namespace {
std::vector<std::string> hooks;
// What a screen does when one of its hooks is called.
std::map<std::string, Action> surprises;

void Step(const std::string& hook) {
    hooks.push_back(hook);
    if (auto surprise = surprises.find(hook); surprise != surprises.end()) Action(surprise->second)();
}
}

namespace TestGame::UI::MainMenu {

struct HelloUI : BaseUI {
    HelloUI() : BaseUI(EUINode::UIPopup, EUIAnim::ScaleIn, EUIAnim::FadeOut) {
        EnableLoading = true;
        OwnAtlas = "Hello";
    }
    void InitializeComponent() override {
        Get<Button>("btnClose")->clicked.Add(this, &HelloUI::CloseSelf);
        Listen("Hello", {this, &HelloUI::OnHello});
        EachFrame({this, &HelloUI::OnFrame});
        Step("InitializeComponent");
    }
    void Initialize() override { Step("Initialize"); }
    void VisibleBefore(bool visible) override { Step(visible ? "Visible" : "Hidden"); }
    void InitializeSkin() override { Step("InitializeSkin"); }
    void InitializeLater() override { Step("InitializeLater"); }
    void Refresh() override { Step("Refresh"); }
    void OpenLater() override { Step("OpenLater"); }
    void CloseBefore() override { Step("CloseBefore"); }
    void OnDispose() override { Step("Dispose"); }
    void OnHello(const Values&) { ++hellos; }
    void OnFrame() { ++frames; }
    int hellos = 0, frames = 0;
};
struct FirstUI : BaseUI, SecondryPopupAttribute {};
struct SecondUI : BaseUI, SecondryPopupAttribute, SubuiAttribute<FirstUI> {};
// Its template can be read but not copied.
struct UnlikelyPart : Component {
    static inline int made = 0;
    UnlikelyPart() {
        if (made++ > 0) throw Error("a second one");
    }
    BOOST_DESCRIBE_CLASS(UnlikelyPart, (Component), (), (), ())
};
struct UnlikelyUI : BaseUI {
    UnlikelyUI() { EnableLoading = true; }
};
struct RankItem : BaseItem {
    void InitializeComponent() override { name = Get<Text>("txtName"); }
    void Begin() { StartRoutine(Count()); }
    Routine Count() {
        ++begun;
        co_return;
    }
    Ref<Text> name;
    int begun = 0;
};

}

namespace {
using namespace TestGame::UI::MainMenu;

struct ScreensTest : ScreenTest {
    ScreensTest() {
        hooks.clear(); // left from the end of the last test
        for (const char* message : {"OpenUI", "CloseUI"})
            MsgDispatcher::AddEventListener(message, [message](const Values& args) {
                Step(message + std::string(args[0].AsObject<BaseUI>() ? "" : " of nobody"));
            });
        AddScreen("MainMenu/HelloUI", {"btnClose:Button", "txtName:Text"});
        AddScreen("MainMenu/FirstUI", {});
        AddScreen("MainMenu/SecondUI", {});
    }
    ~ScreensTest() override { surprises.clear(); }
    std::vector<std::string> Since() { return std::exchange(hooks, {}); }
    static void Frames(int count) {
        for (int i = 0; i < count; ++i) Frame();
    }
    void RunUntilStep(const std::string& step) {
        RunUntil([&] { return std::ranges::count(hooks, step) > 0; });
    }
    static int References(const std::string& screen) {
        for (const DebugProviderInfo& each : AssetBundleManager::GetDebugReport().ProviderInfos)
            if (each.BundleName == "ui/mainmenu/" + screen + ".prefab.vessa3d") return each.RefCount;
        return 0;
    }
};

TEST_F(ScreensTest, AScreenOpensAndClosesStepByStep) {
    OpenUI();
    Ref<HelloUI> screen = ui().Show<HelloUI>({"a", 5, 7, canvas});
    EXPECT_EQ(ui().Show<HelloUI>({"b"}), screen);
    EXPECT_TRUE(IsVisible(ui().Loading()));
    EXPECT_FALSE(screen->Await().condition());
    ui().Refresh<HelloUI>();
    ui().SetActive<HelloUI>(true);
    EXPECT_THAT(Since(), ElementsAre());
    RunUntilStep("Refresh");
    EXPECT_THAT(Since(), ElementsAre("InitializeComponent", "Initialize", "Visible", "InitializeSkin",
                                     "InitializeLater", "Refresh"));
    EXPECT_TRUE(screen->Await().condition());
    EXPECT_FALSE(IsVisible(ui().Loading()));
    EXPECT_EQ(screen->sceneObject->Path(), "Canvas/UIRoot/UIPopup/HelloUI");
    EXPECT_EQ(screen->GetArg<std::string>(), "a");
    EXPECT_EQ(screen->GetArg<int>(), 5);
    EXPECT_EQ(screen->GetArg<int>(2), 7);
    EXPECT_EQ(screen->GetArg<Ref<SceneObject>>(3), canvas);
    EXPECT_EQ(screen->GetArg<int>(9), 0);
    EXPECT_THROW(screen->GetArg<int>(0), Error);

    engine::Time().SetScale(0); // an advert covers the game
    Frames(50);
    engine::Time().SetScale(1);
    Frames(24);
    EXPECT_THAT(Since(), ElementsAre());
    Frames(2);
    EXPECT_THAT(Since(), ElementsAre("OpenLater", "OpenUI"));

    screen->Get<Button>("btnClose")->Click();
    EXPECT_FALSE(ui().GetUI<HelloUI>());
    EXPECT_THAT(Since(), ElementsAre("CloseBefore"));
    screen->CloseSelf();
    Frames(16);
    EXPECT_THAT(Since(), ElementsAre());
    Frames(3);
    EXPECT_THAT(Since(), ElementsAre("Hidden", "Dispose", "CloseUI"));
    EXPECT_FALSE(screen);
}

// Whatever the moment, nothing is left behind, and the next screen opens.
TEST_F(ScreensTest, AScreenCanBeClosedAtAnyMoment) {
    OpenUI();
    Ref<SceneObject> layer = ui()._GetUINode("UIPopup");
    auto close = [] { ui().Close<HelloUI>(); };
    auto closeNow = [] { ui().CloseAllNow(); };
    auto run = [&](const std::string& moment, const Action& action) {
        SCOPED_TRACE(moment);
        Ref<HelloUI> screen = ui().Show<HelloUI>();
        if (moment.starts_with("frame "))
            Frames(std::stoi(moment.substr(6)));
        else
            surprises[moment] = action;
        if (moment.starts_with("frame ")) action();
        RunUntil([&] { return !screen; });
        surprises.clear();
        Frame();
        EXPECT_EQ(layer->ChildCount(), 0u);
        EXPECT_FALSE(IsVisible(ui().Loading()));
        EXPECT_EQ(std::ranges::count(hooks, "Dispose"), 1);
        EXPECT_TRUE(ui().UIList().Empty());
        EXPECT_FALSE(MsgDispatcher::HasEventListener("Hello"));
        return Since();
    };
    for (const char* moment : {"frame 0", "frame 1", "frame 2", "frame 3", "frame 4", "frame 5", "frame 15", "frame 60",
                               "InitializeComponent", "InitializeLater", "Refresh", "OpenLater", "OpenUI"}) {
        std::vector<std::string> seen = run(moment, close);
        EXPECT_EQ(seen.back(), "CloseUI") << moment;
        EXPECT_EQ(References("helloui"), 0) << moment;
    }
    for (const char* moment : {"frame 1", "frame 3", "frame 15", "InitializeComponent", "Refresh", "OpenLater"})
        EXPECT_THAT(run(moment, closeNow), testing::Not(testing::Contains("CloseUI"))) << moment;
}

TEST_F(ScreensTest, HiddenWhileItOpensItStaysHidden) {
    OpenUI();
    Ref<HelloUI> screen = ui().Show<HelloUI>();
    RunUntilStep("Refresh");
    Frames(5);
    ui().SetActive<HelloUI>(false);
    RunUntilStep("OpenUI");
    EXPECT_FALSE(IsVisible(screen->sceneObject));
    screen->SetVisible(true);
    EXPECT_EQ(screen->transform().LocalScale(), Vec3(1));
}

TEST_F(ScreensTest, AnErrorEndsOnlyItsHook) {
    OpenUI();
    LogRecorder log;
    for (const char* hook : {"InitializeComponent", "Refresh", "OpenLater", "CloseBefore", "Dispose"})
        surprises[hook] = [] { throw Error("a fault"); };
    Ref<HelloUI> screen = ui().Show<HelloUI>();
    RunUntilStep("OpenUI");
    ui().Close<HelloUI>();
    RunUntilStep("CloseUI");
    Frame();
    EXPECT_FALSE(screen);
    EXPECT_TRUE(log.Has("TestGame::UI::MainMenu::HelloUI.Refresh"));
}

TEST_F(ScreensTest, AClosingScreenLeavesTemplateAndPicturesToTheNextOne) {
    AddBundle("uiatlas/hello.spriteatlas", {{"atlas", "Hello", WriteAtlas({})}});
    OpenUI();
    auto loadPictures = [this] {
        Result<Ref<Atlas>> loading = GameFrameEntry::GetModule<AssetbundleModule>().LoadSpriteAtlas("Hello");
        RunUntil([&] { return loading.Done(); });
        return loading.Get();
    };
    Ref<Atlas> pictures = loadPictures();
    Ref<HelloUI> first = ui().Show<HelloUI>();
    RunUntilStep("OpenUI");
    ui().Close<HelloUI>();
    Ref<HelloUI> second = ui().Show<HelloUI>();
    EXPECT_NE(second, first);
    first->CloseSelf();
    EXPECT_EQ(ui().GetUI<HelloUI>(), second);
    RunUntilStep("CloseUI");
    EXPECT_EQ(References("helloui"), 1);
    EXPECT_TRUE(pictures);
    ui().Close<HelloUI>();
    Since();
    RunUntilStep("CloseUI");
    EXPECT_EQ(References("helloui"), 0);
    EXPECT_FALSE(pictures);
    EXPECT_TRUE(loadPictures());
}

TEST_F(ScreensTest, AMissingTemplateBlocksNothing) {
    struct LostUI : BaseUI {
        LostUI() { EnableLoading = true; }
    };
    RegisterComponents<UnlikelyPart>();
    AddScreen("MainMenu/UnlikelyUI", {"part:UnlikelyPart"});
    OpenUI();
    Ref<LostUI> lost = ui().Show<LostUI>();
    RunUntil([&] { return !IsVisible(ui().Loading()); });
    EXPECT_EQ(ui().GetUI<LostUI>(), lost);
    EXPECT_FALSE(lost->IsInstance());
    ui().Close<LostUI>();
    Frames(3);
    EXPECT_FALSE(lost);

    LogRecorder log;
    ui().Show<UnlikelyUI>();
    EXPECT_TRUE(IsVisible(ui().Loading()));
    RunUntil([&] { return !IsVisible(ui().Loading()); });
    EXPECT_TRUE(log.Has("a second one"));
}

TEST_F(ScreensTest, WindowsLieAboveEachOther) {
    OpenUI();
    auto open = [&](auto screen) {
        RunUntil([&] { return screen->IsInstance(); });
        return screen->sceneObject->template Get<Canvas>();
    };
    Ref<Canvas> first = open(ui().Show<FirstUI>()), second = open(ui().Show<SecondUI>());
    EXPECT_EQ(first->sortingOrder, 10);
    EXPECT_EQ(second->sortingOrder, 13);
    EXPECT_EQ(second->sortingLayer, SortingLayer::UIWindow);
    EXPECT_EQ(ui().GetWindowNum(), 2);
    EXPECT_TRUE(second->Get<Raycaster>());
    ui().CloseAllExclude<FirstUI>();
    ui().UIWindowCanvasSortingOrderBy300 = true;
    EXPECT_EQ(open(ui().Show<SecondUI>())->sortingOrder, 300);
    EXPECT_FALSE(open(ui().Show<HelloUI>()));
    ui().CloseAll();
    EXPECT_TRUE(ui().UIList().Empty());
}

TEST_F(ScreensTest, ScreensOpenByName) {
    UIModule::AddClasses<FirstUI, SecondUI>();
    OpenUI();
    Ref<BaseUI> screen = ui().Open("TestGame.UI.MainMenu", "SecondUI");
    EXPECT_TRUE(screen.As<SecondUI>());
    EXPECT_EQ(ui().GetUI("SecondUI"), screen);
    EXPECT_FALSE(ui().Open("TestGame.UI", "SecondUI"));
    EXPECT_FALSE(ui().Open("TestGame.UI.MainMenu", "HelloUI"));
}

TEST_F(ScreensTest, MarkedPopupsWaitForEachOtherAndGuestsLiveInTheirHosts) {
    OpenUI();
    SecondaryPopupControl popups;
    popups.Init();
    SubuiControl::I().OnInit();
    Ref<FirstUI> first = ui().Show<FirstUI>();
    RunUntil([&] { return first->IsInstance(); });
    Ref<SecondUI> second = ui().Show<SecondUI>();
    RunUntil([&] { return second->sceneObject && second->sceneObject->Parent() == first->sceneObject; });
    second->SetVisible(false);
    first->SetVisible(false);
    MsgDispatcher::SendMessage("OpenUI", {second});
    EXPECT_TRUE(first->IsVisible() && !second->IsVisible());
    MsgDispatcher::SendMessage("CloseUI", {first});
    EXPECT_TRUE(second->IsVisible());
    SubuiControl::I().OnDispose();
    SubuiControl::I().Drop();
    EXPECT_FALSE(ui().GetUI<FirstUI>());
}

TEST_F(ScreensTest, CellsShowAList) {
    OpenUI();
    Ref<SceneObject> source = NewObject("cell"), rows = NewObject("rows");
    Ref<SceneObject> name = NewObject("name", source);
    name->Add<engine::Text>();
    source->Add<UIOutlet>()->OutletInfos = {{"txtName", "", name}, {"none", "", nullptr}};
    std::vector<Own<RankItem>> cells;
    auto show = [&](std::vector<std::string> names) {
        UIUtils::RefreshList(
            cells, names, [](RankItem& cell, const std::string& text) { cell.name->SetText(text); },
            [&](const std::string& text) {
                cells.push_back(Make<RankItem>());
                cells.back()->Instantiate(source, rows);
                cells.back()->name->SetText(text);
            });
        std::string shown;
        for (SceneObject* row : rows->Children())
            if (row->ActiveSelf()) shown += row->GetInTree<engine::Text>()->GetText();
        return shown;
    };
    EXPECT_EQ(show({"a", "b", "c"}), "abc");
    EXPECT_EQ(show({"d"}), "d");
    EXPECT_EQ(show({"e", "f", "g", "h"}), "efgh");

    RankItem& cell = *cells[0];
    EXPECT_EQ(cell.UIPath(), "MainMenu/RankItem");
    LogRecorder log;
    EXPECT_FALSE(cell.Get("none"));
    EXPECT_FALSE(cell.Get<Button>("txtName"));
    EXPECT_TRUE(log.lines.empty());
    EXPECT_FALSE(cell.Get("lost"));
    EXPECT_TRUE(log.Has("未找到SceneObject对象,请在UIOutlet中设置:lost"));
    EXPECT_TRUE(cell.GetComponen<engine::Text>("name"));
    EXPECT_FALSE(cell.GetComponen<engine::Text>("a/b", rows));
    EXPECT_TRUE(log.Has("父对象[rows],子路径[a/b]下未找到[Text]类型的对象"));

    cell.SetVisible(false);
    EXPECT_TRUE(cell.sceneObject->ActiveSelf());
    EXPECT_FALSE(IsVisible(cell.sceneObject));
    cell.Begin();
    cell.Dispose();
    cell.Dispose();
    cell.Begin();
    Frame();
    EXPECT_EQ(cell.begun, 1);
    EXPECT_EQ(rows->ChildCount(), 3u);

    // A cell that nobody holds lives as long as its node.
    Ref<RankItem> dropped = cells[1];
    cells.clear();
    EXPECT_TRUE(dropped);
    DestroyNow(rows);
    EXPECT_TRUE(!dropped || dropped->IsDispose());
}

TEST_F(ScreenTest, TheCanvasOfAGameThatIsLeftWhileItStartsGoesWithItsScene) {
    DestroyNow(canvas);
    const int launcher = engine::TheWorld().AddScene("Launcher");
    engine::TheWorld().SetActiveScene(launcher);
    canvas = engine::NewObject("Canvas");
    canvas->SetTag("GFUICanvas");
    AddScreen("UIRoot", {});
    OpenContent();
    GameFrameEntry::Initialize(ui(), [] {});
    GameFrameEntry::Shutdown();
    engine::TheWorld().UnloadScene(launcher);
    EXPECT_FALSE(canvas);
}

}
