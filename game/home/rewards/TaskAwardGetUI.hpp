#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "engine/animation/Tween.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/goods/GoodsType.hpp"
#include <deque>
#include <optional>

namespace Proj_vekt::UI::MainMenu {

// Shows rewards one after another. The caller must have given them already.
//
//     GameModule::UI().Show<TaskAwardGetUI>()->SetData(1002, 300).SetData(115, 1, title, 1300);
class TaskAwardGetUI : public BaseUI, public ISysBackKeyHandle {
public:
    TaskAwardGetUI() : BaseUI(EUINode::UIStory, EUIAnim::FadeIn, EUIAnim::FadeOut) {}

    // Adds a reward. Without a text, its name and count are shown; an empty text shows nothing. The scale applies to
    // the picture and its text; the model of a soldier skin needs 1300.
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
    Tween fading; // the picture's, while its goods fly
};

}
