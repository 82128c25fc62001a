#pragma once
#include "engine/app/Frame.hpp"
#include "engine/input/Input.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/Image.hpp"
#include "engine/ui/Raycaster.hpp"

// A screen of 1080 x 1920 pixels with an overlay canvas of the same size, and a finger to touch it with.
struct UIScene {
    engine::Ref<engine::SceneObject> root = engine::NewObject("Canvas");
    engine::Ref<engine::Canvas> canvas;
    engine::Ref<engine::EventSystem> events = engine::NewObject("Events")->Add<engine::EventSystem>();

    UIScene() {
        engine::TheScreen().Open(engine::Surface::None, 1080, 1920);
        canvas = root->Add<engine::Canvas>();
        root->Add<engine::Raycaster>();
    }

    // `place` is measured from the parent's lower left corner.
    static engine::Ref<engine::SceneObject> Box(std::string name, engine::Ref<engine::SceneObject> parent,
                                                engine::Rect place) {
        auto node = engine::NewObject(std::move(name), parent);
        engine::RectTransform& rect = node->transform.MakeRect();
        rect.SetAnchors({0, 0}, {0, 0});
        rect.SetPivot({0, 0});
        rect.SetAnchoredPosition(place.Min());
        rect.SetSizeDelta(place.Size());
        return node;
    }
    engine::Ref<engine::SceneObject> Picture(std::string name, engine::Ref<engine::SceneObject> parent,
                                             engine::Rect place) {
        auto node = Box(std::move(name), parent, place);
        node->Add<engine::Image>();
        return node;
    }

    // Runs one frame with the finger at this point.
    void Touch(engine::Vec2 at, bool down = true, bool cancelled = false) {
        auto phase = !down   ? cancelled ? engine::TouchPhase::Cancelled : engine::TouchPhase::Ended
                     : down_ ? engine::TouchPhase::Moved
                             : engine::TouchPhase::Began;
        down_ = down;
        engine::TheInput().SendTouch(1, phase, at);
        engine::RunFrame(0.02);
    }
    void Tap(engine::Vec2 at) {
        Touch(at);
        Touch(at, false);
    }

private:
    bool down_ = false;
};
