#pragma once
#include "engine/app/Components.hpp"
#include "engine/base/Text.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "engine/ui/Raycaster.hpp"
#include "framework/Components.hpp"
#include "framework/ui/UIModule.hpp"
#include "support/TestContent.hpp"

// A game with a canvas for screens, whose templates the test writes:
//
//     AddScreen("MainMenu/HelloUI", {"btnClose:Button", "txtName:Text"});
//     OpenUI();
//     ui().Show<HelloUI>();
struct ScreenTest : ContentTest {
    engine::Ref<engine::SceneObject> canvas;

    ScreenTest() {
        GameFramework::RegisterFrameworkClasses();
        engine::TheScreen().Open(engine::Surface::None, 1080, 1920);
        canvas = engine::NewObject("Canvas");
        canvas->SetTag("GFUICanvas");
        canvas->Add<engine::Canvas>();
        canvas->Add<engine::Raycaster>();
        engine::NewObject("UICamera", canvas)->Add<engine::Camera>();
    }

    // A template with these children. "btnClose:Button:Text" has a Button, and a child with a Text. All of them are
    // outlets.
    static engine::TemplateNode Tree(const std::string& name, const Names& outlets) {
        using engine::TemplateValue;
        engine::TemplateNode root{.name = name, .rect = engine::RectTransform::Shape()};
        TemplateValue::List list;
        std::uint32_t number = 0;
        for (const std::string& outlet : outlets) {
            std::vector<std::string> words = engine::Split(outlet, ":");
            engine::TemplateNode& child = root.children.emplace_back();
            child.name = words[0];
            child.rect.emplace();
            if (words.size() > 1) child.components.push_back({.name = words[1]});
            TemplateValue::Node node{++number, 0};
            list.push_back({TemplateValue::Record{{"Name", {words[0]}}, {"Object", {node}}}});
            if (words.size() < 3) continue;
            child.children.push_back({.name = words[2], .rect = child.rect, .components = {{.name = words[2]}}});
            ++number;
        }
        root.components.push_back({.name = "UIOutlet", .fields = {{"OutletInfos", {list}}}});
        return root;
    }
    // "MainMenu/ArenaUI"
    void AddScreen(const std::string& path, const Names& outlets) {
        std::string name = path.substr(path.rfind('/') + 1);
        AddBundle("ui/" + engine::ToLower(path) + ".prefab", {{"template", name, WriteTemplate(Tree(name, outlets))}});
    }

    void OpenUI() {
        AddScreen("UIRoot",
                  {"UIMain", "UIWindow", "UIPopup", "UITip", "UIAlert", "UIStory", "UIMessage", "Loading:Image"});
        OpenContent();
        bool ready = false;
        GameFramework::GameFrameEntry::Initialize(ui(), [&] { ready = true; });
        RunUntil([&] { return ready; });
        ui().Loading()->transform.SetLocalScale({});
    }
    static GameFramework::UIModule& ui() { return GameFramework::GameFrameEntry::GetModule<GameFramework::UIModule>(); }
};
