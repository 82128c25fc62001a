#include "modes/skins/SkinUI.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "common/items/RewardData.hpp"
#include "common/statistics/GameStatisticsExpansion.hpp"
#include "framework/ui/UIExtension.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightControl.hpp"
#include "modes/items/ItemControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/shared/AudioDefine.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/shared/StatisticsEvent.hpp"
#include "modes/shared/UIAtlas.hpp"
#include "modes/skins/SkinControl.hpp"
#include <algorithm>

namespace Proj_morlu::UI::MainMenu {

using Skin::SkinControl;

void PageItem::InitializeComponent() {
    AddClick(sceneObject, {this, [this] { onClick(type); }});
}

void PageItem::Refresh() {
    Get("imgChosen")->SetActive(type == chooseType);
    const SkinConfig& first = *SkinControl::I().type_id_configMapping().Find(type)->At(0).second;
    SetSpriteNow(Get<Image>("pageIcon"), first.icon, UIAtlas::SkinUI);
}

void SkinUI::InitializeComponent() {
    Fight::FightControl::I().CharacterControlByUI<SkinUI>(true);
    AddClick(Get<Button>("btnBack"), this, &SkinUI::CloseSelf);
    Get<UIVideoBtn>("btnWatchAD")->AddVideoPlayCallBack({this, &SkinUI::OnVideo});
    Listen(GameStatisticsExpansion::MessageKey(StatisticsEvent::GoldNumber),
           {this, [this](const Values&) { RefreshCoinText(); }});
    Listen(GlobalEventType::Skin_SkinItemRefresh, {this, [this](const Values&) { RefreshAll(); }});
    BuildPages();
    Get<Text>("txtADReward")->SetText(std::to_string(SkinControl::I().skinADReward()));
    RefreshCoinText();
}

void SkinUI::OnDispose() {
    AudioDefine::PlayAudio(AudioDefine::ui_openClose);
    Fight::FightControl::I().CharacterControlByUI<SkinUI>(false);
}

void SkinUI::OnVideo(bool watched) {
    if (!watched) return;
    ItemControl::I().AddItem(ItemModule::ItemConst::ItemId_Gold, SkinControl::I().skinADReward());
    LevelManager::Instance()->SaveAll();
    RefreshAll();
}

void SkinUI::BuildPages() {
    for (const auto& [kind, skins] : SkinControl::I().type_id_configMapping()) {
        Own<PageItem>& page = pages_[kind] = Make<PageItem>();
        page->Instantiate(Get("PageItem"), Get("pageLayout"));
        page->sceneObject->SetActive(true);
        page->SetData(kind, kind_);
        page->onClick = {this, &SkinUI::SelectPage};
    }
    if (!pages_.Empty()) SelectPage(pages_.At(0).first);
}

void SkinUI::SelectPage(int kind) {
    if (kind == kind_) return;
    kind_ = kind;
    for (const auto& [type, page] : pages_) page->SetData(type, kind);
    FillSkinCells();
}

void SkinUI::FillSkinCells() {
    const OrderedMap<int, const SkinConfig*>* rows = SkinControl::I().type_id_configMapping().Find(kind_);
    const std::size_t count = rows ? rows->Count() : 0;
    for (; skins_.size() > count; skins_.pop_back()) skins_.back()->Dispose();
    while (skins_.size() < count) {
        Own<SkinItem> skin = skins_.emplace_back(Make<SkinItem>());
        skin->Instantiate(Get("SkinItem"), Get("skinContent"));
        skin->sceneObject->SetActive(true);
    }
    for (std::size_t i = 0; i < count; ++i) skins_[i]->SetData(*rows->At(i).second);
    // A player who has them all needs no more gold.
    if (std::ranges::all_of(ConfigMgr::Instance().dicSkin.Keys(),
                            [](int id) { return SkinControl::I().GetAreUnlocked(id); }))
        Get("btnWatchAD")->SetActive(false);
}

void SkinUI::RefreshCoinText() {
    Get<Text>("texCoinNum")->SetText(std::to_string(GameStatisticsExpansion::GameValue(StatisticsEvent::GoldNumber)));
}

void SkinUI::RefreshAll() {
    RefreshCoinText();
    FillSkinCells();
}

}
