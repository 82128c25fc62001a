#include "game/home/tasks/TaskItemItem.hpp"
#include "engine/animation/Tween.hpp"
#include "engine/ui/Slider.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/goods/EffectControl.hpp"
#include "game/base/goods/GoodsType.hpp"
#include "game/base/goods/ToolControl.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/rewards/TaskAwardGetUI.hpp"

namespace Proj_vekt::Activity {
namespace {

// Counters whose texts name a commander or a skill.
constexpr int CommanderLevels = 110003, SkillUses = 110004;
constexpr int OtherReward = 4504;

std::string Name(const char* kind, int number) { return GameModule::Lang().Get(kind + std::to_string(number)); }

}

void ShowTaskReward(int goodsId, int count, Vec3 from) {
    const GoodsType type = ToolExtension::GetGoodsType(goodsId);
    if (type == GoodsType::Gold || type == GoodsType::Diamond) {
        EffectControl::I().FlyGoods(goodsId, count, nullptr, from);
    } else {
        Extension::PlayerVoice(OtherReward);
        GameModule::UI().Show<UI::MainMenu::TaskAwardGetUI>()->SetData(goodsId, count, {},
                                                                       type == GoodsType::SoldierSkin ? 1300.f : 1.f);
    }
}

void TaskItemItem::InitializeComponent() { AddClick(Get<Button>("GotoBtn"), this, &TaskItemItem::OnGotoClick); }

void TaskItemItem::SetData(TaskType type, Claim claim) {
    type_ = type;
    claim_ = std::move(claim);
    if (type != TaskType::Achievement) return;
    Get("LivenessCount")->Parent()->SetActive(false);
    Get("TargetSlider")->transform.Rect().SetSize({600, 26});
    Get("Title")->transform.Rect().SetSize({618, 57});
}

void TaskItemItem::Show(const TaskItemItemData& data) {
    data_ = data;
    Get<Text>("LivenessCount")->SetText(std::to_string(data.liveness));
    Get<Text>("Title")->SetText(Title());
    ShowIcon();
    const std::int64_t shown = std::min(data.prog, data.number);
    Get<Text>("Traget")->SetText(Format("{0}/{1}", shown, data.number));
    Get<Slider>("TargetSlider")
        ->SetValue(data.number > 0 ? static_cast<float>(static_cast<double>(shown) / static_cast<double>(data.number))
                                   : 1);
    Get("GotoBtn")->SetActive(data.canComplete);
    Get("WaitBtn")->SetActive(!data.canComplete);
}

std::string TaskItemItem::Title() const {
    const std::string text = data_.dis.Value();
    if (data_.contentType == SkillUses)
        return Format(text, Name("Commander.SkillName.", data_.content % 1000), data_.number);
    if (data_.contentType == CommanderLevels) return Format(text, Name("CommanderName.", data_.content), data_.number);
    return Format(text, data_.number);
}

void TaskItemItem::ShowIcon() {
    Ref<Image> icon = Get<Image>("ItemIcon");
    switch (ToolExtension::GetGoodsType(data_.rewardId)) {
    case GoodsType::Gold:
    case GoodsType::Diamond: ToolControl::I().SetToolImage(icon, data_.rewardId, 2); break;
    case GoodsType::SkillTool: ToolControl::I().SetToolImage(icon, data_.rewardId, 1); break;
    case GoodsType::SoldierSkin: SetSprite(icon, "Task_icon_long", "TaskUI", true); break;
    default: break;
    }
    icon->Node().Child(0)->Get<Text>()->SetText(data_.rewardCount == 1 ? "" : std::to_string(data_.rewardCount));
}

void TaskItemItem::PlayClaim(Action done) {
    Get<Button>("GotoBtn")->SetInteractable(false);
    ShowTaskReward(data_.rewardId, data_.rewardCount, Get("ItemIcon")->transform.Position());
    GameModule::ADHelper().Report_activity_reward(Value(type_).ToText(), std::to_string(data_.id),
                                                  std::to_string(data_.rewardId), std::to_string(data_.rewardCount));
    MoveLocalTo(sceneObject, Coordinate::X, 1600, 0.7).SetEase(Ease::OutSine).OnEnded(std::move(done));
}

}
