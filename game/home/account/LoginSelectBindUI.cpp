#include "game/home/account/LoginSelectBindUI.hpp"
#include "framework/core/TimeHelper.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/ServerTimeModule.hpp"
#include "game/base/dialogs/TipUI.hpp"

namespace Proj_vekt::UI::MainMenu {

void LoginSelectBindUI::SetData(const std::string& cloudSummary, Action touristAction, Action cloudAction,
                                Action closedAction) {
    cloudSummary_ = cloudSummary;
    touristAction_ = std::move(touristAction);
    cloudAction_ = std::move(cloudAction);
    closedAction_ = std::move(closedAction);
}

void LoginSelectBindUI::InitializeComponent() {
    AddClick(Get<Button>("btnClose"), this, &LoginSelectBindUI::CloseSelf);
    AddClick(Get<Button>("btn_tourist"), this, &LoginSelectBindUI::Choose, false);
    AddClick(Get<Button>("btn_cloud"), this, &LoginSelectBindUI::Choose, true);

    Ref<LocalDataManager> save = GameModule::LocalData();
    ShowSave("1",
             {std::to_string(save->LevelID()), std::to_string(save->diamondsNum()), std::to_string(save->goldNum())},
             ServerTimeModule::I().GetNowDateTime());

    std::vector<std::string> cloud = Split(cloudSummary_, ";");
    cloud.resize(4); // what is missing stays empty
    std::optional<std::int64_t> seconds = ParseInt64(cloud[3]);
    ShowSave("2", cloud, seconds ? std::optional(TimeHelper::ToDateTime(*seconds * 1000)) : std::nullopt);
}

void LoginSelectBindUI::ShowSave(const std::string& side, const std::vector<std::string>& facts,
                                 std::optional<Date> time) {
    LangModule& lang = GameModule::Lang();
    Get<Text>("txt_level" + side)->SetText(lang.Get("Arena.23") + facts[0]);
    Get<Text>("txt_diamond" + side)->SetText(lang.Get("Arena.24") + facts[1]);
    Get<Text>("txt_gold" + side)->SetText(lang.Get("Arena.25") + facts[2]);
    Get<Text>("txt_dataTime" + side)->SetText(time ? time->Format("MM/dd/yyyy") : "");
    Get<Text>("txt_secondTime" + side)->SetText(time ? time->Format("HH:mm:ss") : "");
}

// Asks for confirmation, because the other game will be lost.
void LoginSelectBindUI::Choose(bool cloud) {
    LangModule& lang = GameModule::Lang();
    const std::string side = lang.Get(cloud ? "Saves.Cloud" : "Saves.Device");
    const std::string level = Get<Text>(cloud ? "txt_level2" : "txt_level1")->GetText();
    GameModule::UI()
        .Show<TipUI>()
        ->SetText(lang.Get("Logout.Sure"), side + "\n" + level)
        .SetButton([] {},
                   [self = Ref(this), cloud] {
                       if (self) self->OnChosen(cloud);
                   },
                   lang.Get("Login.Sure"), lang.Get("Login.Cancel"));
}

void LoginSelectBindUI::OnChosen(bool cloud) {
    (cloud ? cloudAction_ : touristAction_)();
    CloseSelf();
}

}
