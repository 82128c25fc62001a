#include "game/home/commanders/SkillDetail.hpp"
#include "engine/ui/Text.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tables/Constant.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/battle/commanders/SkillType.hpp"
#include <cmath>

namespace Proj_vekt::UI::MainMenu {
namespace {

std::string TextOf(std::string_view key, int id) { return GameModule::Lang().Get(Format(key, id)); }

// Rounds to two decimals, halves to even.
double Round(double value) { return std::nearbyint(value * 100) / 100; }
double Percent(double factor) { return Round(std::abs(factor - 1) * 100); }

const SkillConfig* RowOf(const CommanderSkillData& skill, int level) {
    return GameModule::Config().dicSkill.Find(skill.skillId * 100 + level);
}

// The sentence that describes a skill, with its numbers.
std::string Describe(const CommanderSkillData& skill, const SkillConfig& row) {
    const std::string text = TextOf(Constant::CommonLangkey::CommanderSkillDetailKey, skill.skillId);
    switch (static_cast<SkillType>(skill.skillId)) {
    case SkillType::Fire: return Format(text, row.data1, row.data2);
    case SkillType::Light:
    case SkillType::Revert:
    case SkillType::BloodThirst:
    case SkillType::AddSoldier: return Format(text, row.data1);
    case SkillType::SpeedUp:
    case SkillType::SpeedDown: return Format(text, row.duration, Percent(row.data1));
    case SkillType::ArrowRain: return Format(text, row.data2, row.duration);
    case SkillType::Rush:
    case SkillType::Inspire: return Format(text, Percent(row.data1), row.duration);
    case SkillType::Aim:
    case SkillType::AllRevert:
    case SkillType::Drug: return Format(text, row.data1, row.duration);
    case SkillType::ComeDown: return Format(text, row.data1, row.data1);
    default: return Format(text, row.duration);
    }
}

}

void SkillDetail::SetText(const std::string& node, const std::string& text) {
    if (Ref<engine::Text> shown = screen_.Get<engine::Text>(node)) shown->SetText(text);
}

void SkillDetail::PointAt(int index) {
    constexpr int Heights[] = {48, 252, 456};
    const int above = Heights[std::clamp(index, 0, 2)], below = Heights[2 - std::clamp(index, 0, 2)];
    for (const auto& [node, height] : {std::pair("imgDetailBg1", above), std::pair("imgDetailBg3", below)})
        if (Ref<SceneObject> room = screen_.Get(node)) {
            RectTransform& rect = room->transform.Rect();
            rect.SetSizeDelta({rect.SizeDelta().x, static_cast<float>(height)});
        }
}

void SkillDetail::Show(const CommanderSkillData& skill, int index) {
    PointAt(index);
    SetText("textSkillName", TextOf(Constant::CommonLangkey::CommanderSkillNameKey, skill.skillId));
    if (const AllSkillConfig* kind = GameModule::Config().dicAllSkill.Find(skill.skillId)) {
        SetText("textTarget", TextOf("Commander.Target.{0}", kind->targetType));
        SetText("textTouchType", TextOf("Commander.Operating.{0}", kind->useType));
    }
    ShowValues(skill);

    const bool locked = !skill.Unlock();
    screen_.Get("textSkillTips")->SetActive(locked);
    if (locked) SetText("textSkillTips", GameModule::Lang().GetFormat("CommanderUI.UnlockLevel", skill.UnlockLevel()));
}

void SkillDetail::ShowValues(const CommanderSkillData& skill) {
    for (const char* row : {"ImgData3", "ImgData4", "ImgData5", "ImgData6"}) screen_.Get(row)->SetActive(false);
    const AllSkillConfig* kind = GameModule::Config().dicAllSkill.Find(skill.skillId);
    const SkillConfig* row = RowOf(skill, skill.skillLevel);
    const SkillConfig* next = skill.Max() ? nullptr : RowOf(skill, skill.skillLevel + 1);
    if (!kind || !row) return;
    SetText("textSkillDetail", Describe(skill, *row));
    const auto type = static_cast<SkillType>(skill.skillId);
    const bool quick = type == SkillType::SpeedUp || type == SkillType::Rush, slow = type == SkillType::SpeedDown;
    SetText("textEffectName", GameModule::Lang().Get(quick  ? "CommanderUI.QuickEffect"
                                                     : slow ? "CommanderUI.SlowEffect"
                                                            : "CommanderUI.Amount"));

    // What each value of the row means: seconds, number, troops, a factor above 1, one below.
    constexpr const char* Nodes[] = {
        "", "textDuration", "textSkillNum", "textFireNum", "textEffectPercent", "textEffectPercent"};
    constexpr double SkillConfig::*Values[] = {&SkillConfig::duration, &SkillConfig::data1, &SkillConfig::data2,
                                               &SkillConfig::data3};
    for (std::size_t i = 0; i < std::min(kind->dataType.size(), std::size(Values)); ++i) {
        const int meaning = kind->dataType[i];
        if (meaning < 1 || meaning >= static_cast<int>(std::size(Nodes))) continue;
        const bool percent = meaning >= 4;
        const double value = row->*Values[i], more = next ? std::abs(next->*Values[i] - value) : 0;
        std::string text = percent ? Format("{0}%", Percent(value)) : Format("{0}", value);
        if (more != 0)
            text += percent ? Format(" <color=green>+{0}%</color>", Round(more * 100))
                            : Format(" <color=green>+{0}</color>", Round(more));
        SetText(Nodes[meaning], text);
        screen_.Get(Nodes[meaning])->Parent()->SetActive(true);
    }
}

}
