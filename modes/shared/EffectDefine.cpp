#include "modes/shared/EffectDefine.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "modes/rounds/GameUI.hpp"
#include "modes/shared/Screens.hpp"

namespace Proj_morlu {

int EffectDefine::PlayEffect(int effectId, Vec3 position, Ref<SceneObject> parent, int sortingLayer, int sortingOrder) {
    return GameFrameEntry::GetModule<EffectModule>().Show(effectId, position, parent, sortingLayer, sortingOrder);
}

void EffectDefine::ShowGoldEffect() {
    if (Ref<UI::MainMenu::GameUI> screen = Screens().GetUI<UI::MainMenu::GameUI>()) screen->ShowGoldEffect();
}

void EffectDefine::PreLoadEffect(int effectId) {
    auto& effects = GameFrameEntry::GetModule<EffectModule>();
    effects.ReadEffectData();
    const EffectData* row = effects.GetEffectDataById(effectId);
    if (!row) return;
    auto type = static_cast<EffectType>(row->type);
    if (type != EffectType::Normal && type != EffectType::Scene) return;
    std::string folder = type == EffectType::Normal ? "Effect/UI/" : "Effect/Scene/";
    GameFrameEntry::GetModule<ResourcesModule>().LoadPrefab(folder + row->res, [](Own<ResourcesInfo>) {});
}

}
