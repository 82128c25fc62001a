#pragma once
#include "framework/ui/BaseItem.hpp"
#include "game/base/tables/rows/GoodsRows.hpp"

namespace Proj_vekt::UI::MainMenu {

// Whether the player uses a skin, or how to get it.
enum class SkinItemState { Normal, IsUsed, AdsForUse, BuyForUse, Activity, SpceilChannel };

// A soldier skin in the shop. Tapping it puts it on; a locked one says how to get it.
class SkinItem : public BaseItem {
public:
    void InitData(int type, const SkinConfig& config);
    void Refresh() override;
    void SetSelectedStatus(bool on) { Get("img_using")->SetActive(on); }
    int Id() const { return skinConfig.id; }
    // Called when the player puts on a skin they own.
    Callback<void(SkinItem&)> onClick;

protected:
    virtual void OnChoose();
    virtual void OnBuy();
    void ShowState(bool isUnlocked, bool isNew, int usedNo);
    // Takes the price and gives the skin. Returns false if the player can't afford it.
    bool Buy(int statisticsEvent);

    int skinType = 1;
    SkinConfig skinConfig;

private:
    void InitializeComponent() override;
    SkinItemState StateOfLocked();
    void OnAdUnlock(bool watched);
    void OnActivityLimit();
    void Choose();

    SkinItemState curItemState = SkinItemState::Normal;
};

// The skin of a battleground.
class SceneSkinItem : public SkinItem {
public:
    void Refresh() override;

private:
    void OnChoose() override;
    void OnBuy() override;
    void Use();
};

}
