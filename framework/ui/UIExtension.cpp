#include "framework/ui/UIExtension.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/ui/Outline.hpp"
#include "engine/ui/Shadow.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/resources/LoadHelper.hpp"
#include "framework/resources/ResLoadHelper.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/ui/UIAtlas.hpp"
#include "framework/ui/UpdateManager.hpp"

namespace GameFramework {
namespace {

EventListener::PointerDataDelegate WithoutData(Action callback) {
    return [callback](PointerEvent&) { callback(); };
}

// A request for a picture. Pictures may arrive in a different order than they were requested.
class PictureRequest {
public:
    explicit PictureRequest(Ref<Object> target) : target_(target), number_(++last_) { waiting_[target] = number_; }

    // Called when the picture has arrived. Returns whether it is still wanted.
    bool Finish() {
        auto latest = waiting_.find(target_);
        if (latest == waiting_.end() || latest->second != number_) return false;
        waiting_.erase(latest);
        return target_.Exists();
    }

private:
    static inline std::unordered_map<Ref<Object>, std::uint64_t> waiting_; // the last request of each target
    static inline std::uint64_t last_ = 0;
    Ref<Object> target_;
    std::uint64_t number_;
};

using LoadAtlas = void (*)(const std::string& path, LoadAssetCompleteHandler handler, Values args);

template<class Show>
void ShowSprite(LoadAtlas load, Ref<Object> target, const std::string& sprite, const std::string& atlas, Show show) {
    if (!target) return;
    auto answer = [=, request = PictureRequest(target)](Own<ResourcesInfo> info) mutable {
        const bool wanted = request.Finish();
        if (!info->isReady()) return CLog::Warning("图集[" + atlas + "]加载失败");
        Ref<Atlas> sprites = info->mainObject().As<Atlas>();
        if (sprites && wanted) show(sprites->Find(sprite));
    };
    // The old name of that atlas is still in use.
    const std::string file = atlas == UIAtlas::PublickIcon ? "PublicIcon" : atlas;
    load(AppSetting::UIAtlasDir + file + ".spriteatlas", answer, {});
}

void Show(Ref<Image> image, Ref<Sprite> sprite, bool autoSize) {
    image->SetSprite(sprite);
    if (autoSize) image->SetNativeSize();
}

void ShowSprite(LoadAtlas load, Ref<Image> image, const std::string& sprite, const std::string& atlas, bool autoSize) {
    ShowSprite(load, image, sprite, atlas, [=](Ref<Sprite> found) { Show(image, found, autoSize); });
}

Routine ShowTexture(Ref<Image> image, Result<Ref<Sprite>> loading, std::string path, bool autoSize) {
    PictureRequest request(image);
    Ref<Sprite> sprite = co_await loading;
    const bool wanted = request.Finish();
    if (!sprite)
        CLog::Error("图片加载失败[" + path + "]");
    else if (wanted)
        Show(image, sprite, autoSize);
}

Ref<Material> Look(bool on, const char* path) { return on ? LoadResource<Material>(path) : nullptr; }

void SetMaterial(Ref<Button> button, Ref<Material> material) {
    if (Ref<Image> own = button->Get<Image>()) own->SetMaterial(material);
    for (const Ref<Image>& image : button->Node().GetAllInTree<Image>()) image->SetMaterial(material);
}

void SetMaterial(Ref<SceneObject> object, Ref<Material> material) {
    for (const Ref<Graphic>& graphic : object->GetAllInTree<Graphic>()) graphic->SetMaterial(material);
}

constexpr const char *Gray = "Materials/UIGray", *MarkGray = "Materials/UIMarkGray", *Light = "Materials/UILight",
                     *Flash = "Materials/UIFlash";

Ref<Material> Lit(bool lit, float brightness) {
    Ref<Material> material = Look(lit, Light);
    if (material) material->SetFloat("_Bright", brightness);
    return material;
}

}

void AddClick(AnyNode node, Action callback) { EventListener::Get(node)->onClick = WithoutData(callback); }
void AddClick(AnyNode node, PointerDataArgDelegate callback, Value arg) {
    EventListener::Get(node)->onClick = [callback, arg](PointerEvent& event) { callback(arg, event); };
}
void AddEnter(AnyNode node, Action callback) { EventListener::Get(node)->onEnter = WithoutData(callback); }
void AddExit(AnyNode node, Action callback) { EventListener::Get(node)->onExit = WithoutData(callback); }
void AddDown(AnyNode node, Action callback) { EventListener::Get(node)->onDown = WithoutData(callback); }
void AddUp(AnyNode node, Action callback) { EventListener::Get(node)->onUp = WithoutData(callback); }
void AddDragEnd(AnyNode node, Action callback) { DragEventListener::Get(node)->onEndDrag = WithoutData(callback); }

void AddClick(Ref<Button> button, Action callback) {
    CatchTaps(button->Node());
    button->clicked.Add([button, callback] {
        callback();
        MsgDispatcher::SendMessage("GF_UIButtonClick", {button});
    });
}
void AddChange(Ref<Dropdown> dropdown, Callback<void(int)> callback) { dropdown->changed.Add(callback); }
void AddChange(Ref<Toggle> toggle, Callback<void(bool, Ref<Toggle>)> callback) {
    toggle->changed.Add([toggle, callback](bool on) { callback(on, toggle); });
}
void AddChange(Ref<ScrollView> scrollView, Callback<void(Vec2)> callback) { scrollView->changed.Add(callback); }
void AddChange(Ref<Slider> slider, Callback<void(float)> callback) { slider->changed.Add(callback); }
void AddChange(Ref<InputField> inputField, Callback<void(const std::string&)> callback) {
    inputField->changed.Add(callback);
}

void SetSprite(Ref<Image> image, const std::string& sprite, const std::string& atlas, bool autoSize) {
    ShowSprite(ResLoadHelper::LoadAsset, image, sprite, atlas, autoSize);
}
void SetSpriteNow(Ref<Image> image, const std::string& sprite, const std::string& atlas, bool autoSize) {
    ShowSprite(ResLoadHelper::LoadAssetNow, image, sprite, atlas, autoSize);
}
void SetSpriteImage(Ref<SpriteRenderer> renderer, const std::string& sprite, const std::string& atlas) {
    ShowSprite(ResLoadHelper::LoadAsset, renderer, sprite, atlas,
               [renderer](Ref<Sprite> found) { renderer->sprite = found; });
}
void SetTexturesSprite(Ref<Image> image, const std::string& path, bool autoSize) {
    if (image)
        UpdateManager::Instance()->StartRoutine(ShowTexture(image, LoadHelper::LoadSprite(path), path, autoSize));
}
void SetTexturesSpriteForAll(Ref<Image> image, const std::string& path, bool autoSize) {
    if (image)
        UpdateManager::Instance()->StartRoutine(ShowTexture(image, LoadHelper::LoadSpriteForAll(path), path, autoSize));
}
void SetTextures(Ref<RawImage> image, const std::string& path) {
    UpdateManager::Instance()->StartRoutine(SetTexturesAwait(image, path));
}
Routine SetTexturesAwait(Ref<RawImage> image, std::string path) {
    if (!image) co_return;
    PictureRequest request(image);
    Ref<Texture> texture = co_await LoadHelper::LoadTexture(path);
    if (request.Finish()) image->SetTexture(texture);
}

void SetGray(Ref<Image> image, bool gray) { image->SetMaterial(Look(gray, Gray)); }
void SetGray(Ref<SceneObject> object, bool gray) {
    SetMaterial(object, Look(gray, Gray));
    for (const Ref<Graphic>& graphic : object->GetAllInTree<Graphic>()) {
        if (Ref<Outline> outline = graphic->Get<Outline>()) outline->SetEnabled(!gray);
        if (Ref<Shadow> shadow = graphic->Get<Shadow>()) shadow->SetEnabled(!gray);
    }
}
void SetGray(Ref<Button> button, bool gray) { SetMaterial(button, Look(gray, Gray)); }
void SetGrayByUIMark(Ref<Image> image, bool gray) { image->SetMaterial(Look(gray, MarkGray)); }
void SetGrayByUIMark(Ref<SceneObject> object, bool gray) { SetMaterial(object, Look(gray, MarkGray)); }
void SetLight(Ref<Image> image, bool lit, float brightness) { image->SetMaterial(Lit(lit, brightness)); }
void SetLight(Ref<Button> button, bool lit) { SetMaterial(button, Lit(lit, LitBrightness)); }
void Setflash(Ref<Image> image, bool on) { image->SetMaterial(Look(on, Flash)); }
void Setflash(Ref<Button> button, bool on) { SetMaterial(button, Look(on, Flash)); }
void CloseAllLight(Ref<Image> image) { image->SetMaterial(nullptr); }
void AlphaUnClick(Ref<Button> button) { button->Get<Image>()->SetTapAlpha(0.3f); }
void SetDefultFont(Ref<Text> text) {
    if (!text->GetFont()) text->SetFont(LoadResource<Font>("Font/SIMHEI"));
}

std::vector<Ref<SceneObject>> GetChildrenTransform(Ref<SceneObject> object) {
    return {object->Children().begin(), object->Children().end()};
}

std::array<Vec2, 4> GetRect4ScreenPointPoint(Ref<SceneObject> node, Ref<Camera> camera) {
    const Vec2 half = node->transform.Rect().Size() / 2;
    auto onScreen = [&](float x, float y) { return camera->WorldToScreen(node->transform.ToWorld({x, y}).XY()).XY(); };
    return {onScreen(-half.x, half.y), onScreen(-half.x, -half.y), onScreen(half.x, half.y), onScreen(half.x, -half.y)};
}

}
