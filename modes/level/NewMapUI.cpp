#include "modes/level/NewMapUI.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "modes/shared/EffectDefine.hpp"
#include "modes/shared/UIAtlas.hpp"

namespace Proj_morlu::UI::MainMenu {

void NewMapUI::InitializeComponent() {
    Fight::FightControl::I().CharacterControlByUI<NewMapUI>(true);
    if (const MapConfig* map = ConfigMgr::Instance().dicMap.Find(GetArg<int>()))
        SetSprite(Get<Image>("imgUnlockIcon"), map->img, UIAtlas::ItemIcon);
}

void NewMapUI::OpenLater() {
    lightId_ = EffectDefine::PlayEffect(EffectDefine::UI_NewCharacter_Light, {}, Get("objCenter"));
    AddClick(Get<Button>("btnClose"), this, &NewMapUI::OnClickClose);
    AddClick(Get("btnGet"), this, &NewMapUI::OnClickClose);
}

void NewMapUI::OnClickClose() {
    AudioDefine::PlayAudio(AudioDefine::ui_openClose);
    CloseSelf();
}

void NewMapUI::CloseBefore() {
    GameFrameEntry::GetModule<EffectModule>().Close(lightId_);
    Fight::FightControl::I().CharacterControlByUI<NewMapUI>(false);
}

}
