#include "engine/app/Components.hpp"
#include "engine/animation/AnimationPlayer.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/assets/BundleManifest.hpp"
#include "engine/assets/Mesh.hpp"
#include "engine/assets/Scenes.hpp"
#include "engine/assets/Sprite.hpp"
#include "engine/assets/Template.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/physics/PhysicsBody.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/GroundShadow.hpp"
#include "engine/render/LineRenderer.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/ParticleSystem.hpp"
#include "engine/render/SpriteRenderer.hpp"
#include "engine/ui/AspectFitter.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/CanvasGroup.hpp"
#include "engine/ui/CanvasScaler.hpp"
#include "engine/ui/ContentFitter.hpp"
#include "engine/ui/Dropdown.hpp"
#include "engine/ui/EventSystem.hpp"
#include "engine/ui/GridGroup.hpp"
#include "engine/ui/InputField.hpp"
#include "engine/ui/LayoutElement.hpp"
#include "engine/ui/LineGroup.hpp"
#include "engine/ui/Outline.hpp"
#include "engine/ui/RawImage.hpp"
#include "engine/ui/Raycaster.hpp"
#include "engine/ui/RectMask.hpp"
#include "engine/ui/RecyclingList.hpp"
#include "engine/ui/Shadow.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Text.hpp"
#include "engine/ui/Toggle.hpp"

namespace engine {

void RegisterEngineClasses() {
    RegisterComponents<Camera, GroundShadow, LineRenderer, ModelRenderer, ParticleSystem, SpriteRenderer>();
    RegisterComponents<SphereCollider, BoxCollider, MeshCollider, PolygonCollider, PhysicsBody>();
    RegisterComponents<AnimationPlayer, Animator>();
    RegisterComponents<AudioSource, AudioListener>();
    RegisterComponents<Canvas, CanvasScaler, CanvasGroup, Raycaster, EventSystem>();
    RegisterComponents<Image, RawImage, Text, Outline, Shadow, Mask, RectMask>();
    RegisterComponents<HorizontalGroup, VerticalGroup, GridGroup, LayoutElement, ContentFitter, AspectFitter>();
    RegisterComponents<Button, Toggle, ToggleGroup, Slider, Dropdown, InputField, ScrollView, RecyclingList>();

    RegisterAssetKind({"animator", ReadAnimator});
    RegisterAssetKind({"atlas", ReadAtlas});
    RegisterAssetKind({"font", ReadFont});
    RegisterAssetKind({"clip", ReadClip});
    RegisterAssetKind({"manifest", ReadManifest});
    RegisterAssetKind({"material", ReadMaterial});
    RegisterAssetKind({"mesh", ReadMesh});
    RegisterAssetKind({"scene", ReadScene});
    RegisterAssetKind({"sound", ReadAudioClip});
    RegisterAssetKind({"template", ReadTemplate});
    RegisterAssetKind({"text", ReadText});
    RegisterAssetKind({"texture", ReadTexture});
}

}
