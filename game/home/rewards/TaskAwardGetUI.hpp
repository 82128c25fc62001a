#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/animation/Tween.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/goods/GoodsType.hpp"
#include <deque>
#include <optional>

namespace Proj_vekt::UI::MainMenu {

// Shows what the player has got, one after the other. It gives nothing: the caller has done that.
//
//     GameModule::UI().Show<TaskAwardGetUI>()->SetData(1002, 300).SetData(115, 1, title, 1300);
class TaskAwardGetUI : public BaseUI, public ISysBackKeyHandle {
public:
    TaskAwardGetUI() : BaseUI(EUINode::UIStory, EUIAnim::FadeIn, EUIAnim::FadeOut) {}

    // One more. Without a text it says what it is and how many; an empty one says nothing. The scale is that of the picture
    // and its text, and 1300 for the model of a soldier skin.
    TaskAwardGetUI& SetData(int goodsId, int count, std::optional<std::string> text = {}, float scale = 1);

    void Refresh() override;
    void OnSysBackkeyClick() override;

private:
    struct AwardData {
        int id = 0, goldNum = 0;
        std::string atlasName, spriteName;
        int modelId = 0;
        float scale = 1;
        std::optional<std::string> discribe;
        GoodsType rewardType = GoodsType::Gold;
    };
    static void Describe(AwardData& award);

    void InitializeComponent() override;
    void OnDispose() override;
    void ShowPicture(const std::string& image);
    void ShowModel();
    void ShowText();

    void Confirm();
    void Fly();
    Routine StartToolAnimation();
    void ShowNextOrClose();

    std::deque<AwardData> awardQueue;
    AwardData curAward;
    bool isConfirmed = false;
    float textSize = 0;
    Tween fading; // of the picture, while its goods fly
};

}
