#include "engine/ui/GuiPainter.hpp"
#include "engine/scene/World.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Raycaster.hpp"
#include "engine/ui/RectMask.hpp"

namespace engine {
namespace {

void Place(SceneObject& node, const Rect& place) {
    RectTransform& rect = node.transform.MakeRect();
    rect.PinToEdge(Edge::Left, place.x, place.width);
    rect.PinToEdge(Edge::Top, place.y, place.height);
}

}

GuiPainter::Part& GuiPainter::Next() {
    if (!root_) {
        root_ = NewObject("Gui");
        TheWorld().Keep(root_);
        Ref<Canvas> canvas = root_->Add<Canvas>();
        canvas->sortingLayer = SortingLayer::Top;
        canvas->sortingOrder = 32767;
        root_->Add<Raycaster>(); // what lies below hears no touch
        parts_.clear();
    }
    if (used_ == parts_.size()) {
        Ref<SceneObject> window = NewObject("Window", root_), box = NewObject("Box", window),
                         text = NewObject("Text", box);
        window->Add<RectMask>();
        parts_.push_back({window, box->Add<Image>(), text->Add<Text>()});
    }
    return parts_[used_++];
}

void GuiPainter::Draw(const Rect& window, const Rect& place, const std::string& text, const GuiStyle& style,
                      bool pressed) {
    Part& part = Next();
    part.window->SetActive(true);
    Place(*part.window, window);
    Place(part.box->Node(), {place.x - window.x, place.y - window.y, place.width, place.height});
    part.box->SetColor(pressed ? style.pressed : style.background);
    part.text->Area().Stretch(Vec2(style.padding), Vec2(style.padding));
    part.text->SetFont(TheGui().skin.font);
    part.text->SetSize(style.fontSize);
    part.text->SetColor(style.text);
    part.text->SetWrap(!style.oneLine);
    part.text->SetAlign(style.background.a > 0 && !style.oneLine ? TextAlign::Center : TextAlign::Start);
    part.text->SetText(text);
}

void GuiPainter::Finish() {
    for (std::size_t i = used_; i < parts_.size(); ++i)
        if (parts_[i].window) parts_[i].window->SetActive(false);
    used_ = 0;
}

}
