#pragma once
#include "engine/render/Camera.hpp"
#include "engine/render/SpriteRenderer.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Dropdown.hpp"
#include "engine/ui/InputField.hpp"
#include "engine/ui/RawImage.hpp"
#include "engine/ui/ScrollView.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"
#include "framework/ui/ExtensionMethods.hpp"
#include "framework/ui/touch/DragEventListener.hpp"
#include <array>

// What screens and list cells do with their nodes: handle touches, show pictures, change looks.
//
//     AddClick(Get<Button>("btnBuy"), this, &ShopUI::OnBuy);
//     AddClick(Get("tab2"), this, &ShopUI::OnTab, 2);
//     SetSprite(Get<Image>("imgIcon"), "icon_gold", "ItemIcon");
//     SetGray(Get("rowLocked"));
namespace GameFramework {

// A node, given directly or by one of its components.
struct AnyNode : Ref<SceneObject> {
    AnyNode(Ref<SceneObject> node) : Ref(node) {}
    template<std::derived_from<Component> T>
    AnyNode(Ref<T> component) : Ref(&component->Node()) {}
};
// An operation bound to its arguments.
template<class T, class Base, class... A>
Action Bind(T* target, void (Base::*operation)(A...), std::type_identity_t<A>... values) {
    return [call = Callback<void(A...)>(target, operation), ... kept = std::decay_t<A>(values)] { call(kept...); };
}

// Touches on any node. Each node has one handler of each kind; a new handler replaces it.
using PointerDataArgDelegate = Callback<void(Value arg, PointerEvent&)>;
void AddClick(AnyNode node, Action callback);
void AddClick(AnyNode node, PointerDataArgDelegate callback, Value arg = {});
void AddEnter(AnyNode node, Action callback);
void AddExit(AnyNode node, Action callback);
void AddDown(AnyNode node, Action callback);
void AddUp(AnyNode node, Action callback);
void AddDragEnd(AnyNode node, Action callback);
template<class T, class Base, class... A>
void AddClick(AnyNode node, T* target, void (Base::*operation)(A...), std::type_identity_t<A>... values) {
    AddClick(node, Bind(target, operation, values...));
}

// Controls. These add a handler to the existing ones. After a click, the message "GF_UIButtonClick" is sent with the
// button.
void AddClick(Ref<Button> button, Action callback);
template<class T, class Base, class... A>
void AddClick(Ref<Button> button, T* target, void (Base::*operation)(A...), std::type_identity_t<A>... values) {
    AddClick(button, Bind(target, operation, values...));
}
void AddChange(Ref<Dropdown> dropdown, Callback<void(int)> callback);
void AddChange(Ref<Toggle> toggle, Callback<void(bool, Ref<Toggle>)> callback);
void AddChange(Ref<ScrollView> scrollView, Callback<void(Vec2)> callback);
void AddChange(Ref<Slider> slider, Callback<void(float)> callback);
void AddChange(Ref<InputField> inputField, Callback<void(const std::string&)> callback);

// Pictures that are loaded first, from the atlas "UIAtlas/..." or the texture "Textures/...". If an image has several
// requests, the last one wins. With autoSize, the image takes the picture's size.
void SetSprite(Ref<Image> image, const std::string& sprite, const std::string& atlas = "PublickIcon",
               bool autoSize = false);
void SetSpriteNow(Ref<Image> image, const std::string& sprite, const std::string& atlas = "PublickIcon",
                  bool autoSize = false);
void SetSpriteImage(Ref<SpriteRenderer> renderer, const std::string& sprite, const std::string& atlas = "PublickBK");
void SetTexturesSprite(Ref<Image> image, const std::string& path, bool autoSize = false);
// Takes the texture's whole path with extension.
void SetTexturesSpriteForAll(Ref<Image> image, const std::string& path, bool autoSize = false);
void SetTextures(Ref<RawImage> image, const std::string& path);
// Finishes once the texture is shown: co_await SetTexturesAwait(...).
Routine SetTexturesAwait(Ref<RawImage> image, std::string path);

// Looks: grey, brighter (SetLight) or flashing. On a scene object or button, these change all active graphics in the
// tree; on an object, SetGray also turns off outlines and shadows. All lit images share the brightness that was set
// last.
void SetGray(Ref<Image> image, bool gray = true);
void SetGray(Ref<SceneObject> object, bool gray = true);
void SetGray(Ref<Button> button, bool gray = true);
void SetGrayByUIMark(Ref<Image> image, bool gray = true);
void SetGrayByUIMark(Ref<SceneObject> object, bool gray = true);
inline constexpr float LitBrightness = 1.5f;
void SetLight(Ref<Image> image, bool lit = true, float brightness = LitBrightness);
void SetLight(Ref<Button> button, bool lit = true);
void Setflash(Ref<Image> image, bool on = true);
void Setflash(Ref<Button> button, bool on = true);
void CloseAllLight(Ref<Image> image);
inline void SetAlpha(Ref<Graphic> graphic, float alpha) { graphic->SetAlpha(alpha); }
// Touches only count where the button's picture is visible.
void AlphaUnClick(Ref<Button> button);
// For texts without a font.
void SetDefultFont(Ref<Text> text);

std::vector<Ref<SceneObject>> GetChildrenTransform(Ref<SceneObject> object);
// The corners of a node's rectangle on the screen: top left, bottom left, top right, bottom right. Correct only
// if the pivot is in the middle.
std::array<Vec2, 4> GetRect4ScreenPointPoint(Ref<SceneObject> node, Ref<Camera> camera);

}
