#include "game/home/arena/ArenaRankItem.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/save/UserInfoControl.hpp"

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr const char* Atlas = "ArenaUI";
constexpr Color Medals[] = {
    {1, 230 / 255.f, 80 / 255.f}, {220 / 255.f, 235 / 255.f, 235 / 255.f}, {245 / 255.f, 185 / 255.f, 100 / 255.f}};

}

void ArenaRankItem::SetData(ArenaRow row) {
    data_ = std::move(row);
    Refresh();
}

void ArenaRankItem::Refresh() {
    if (!data_) return;
    const std::string frame = data_->IsPlayer() ? "yellow" : "blue";
    SetSprite(sceneObject->Get<Image>(), "Jjc _z_frame_" + frame, Atlas);
    SetSprite(Get("txtCup")->Parent()->Get<Image>(), "Jjc _z_frame_jf_" + frame, Atlas);

    const int rank = data_->rank;
    const bool hasMedal = rank >= 1 && rank <= std::ssize(Medals);
    Ref<Image> flag = Get<Image>("imgFlag");
    flag->SetEnabled(hasMedal);
    if (hasMedal) SetSprite(flag, "Jjc _z_huiz_0" + std::to_string(rank), Atlas);
    Get<Text>("txtRank")->SetColor(hasMedal ? Medals[rank - 1] : Color{1, 1, 1});
    Get<Text>("txtRank")->SetText(std::to_string(rank));
    Get<Text>("txtName")->SetText(data_->nm);
    Get<Text>("txtCup")->SetText(std::to_string(data_->cn));
    UserInfoControl::I().ShowPortrait(Get<Image>("imgIcon"), data_->p);
}

}
