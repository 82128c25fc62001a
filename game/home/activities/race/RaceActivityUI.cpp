#include "game/home/activities/race/RaceActivityUI.hpp"
#include "engine/base/Text.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/home/activities/race/RaceActivityControl.hpp"
#include "game/home/activities/race/RaceActivityWaitUI.hpp"

namespace Proj_vekt::UI::ActivityMenu {

void RaceActivityUI::InitializeComponent() {
    const RaceActivityControl& race = RaceActivityControl::I();
    for (std::size_t i = 0; i < race.playerInfo.size(); ++i) {
        Ref<SceneObject> racer = Get("PlayerIcons")->Find(std::to_string(i));
        std::vector<std::string> info = Split(race.playerInfo[i], ";");
        SetSprite(racer->Find("mask/0")->Get<Image>(), info.front(), "CountryFlag");
        racer->Child(2)->Get<Text>()->SetText(info.back());
    }
    Get<Text>("TargetLevel")->SetText(std::to_string(race.realTargetLevel()));
    Extension::LangSetValue(GameModule::Lang(), Get("TipText"), race.realTargetLevel());
    for (const char* button : {"CloseBtn", "ActivityStart"})
        AddClick(Get<Button>(button), this, &RaceActivityUI::OnStartClick);
}

void RaceActivityUI::OnStartClick() {
    Extension::PlayClick();
    GetArg<Action>()();
    CloseSelf();
    GameModule::UI().Show<RaceActivityWaitUI>()->OpenProgress();
}

}
