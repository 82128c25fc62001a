#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/base/OrderedMap.hpp"
#include "framework/ui/BaseUI.hpp"
#include "modes/skins/PageItem.hpp"
#include "modes/skins/SkinItem.hpp"

namespace Proj_morlu::UI::MainMenu {

// The collection. Shows one kind of skins at a time, to buy with the goods' gold and to wear. Videos earn gold.
class SkinUI : public BaseUI, public ISysBackKeyHandle {
public:
    SkinUI() : BaseUI(EUINode::UIAlert) {}

private:
    void InitializeComponent() override;
    void OnDispose() override;
    void OnVideo(bool watched);
    void BuildPages();
    void SelectPage(int kind);
    void FillSkinCells();
    void RefreshCoinText();
    void RefreshAll();

    OrderedMap<int, Own<PageItem>> pages_;
    std::vector<Own<SkinItem>> skins_;
    int kind_ = 0;
};

}
