#pragma once
#include "common/shell/SysBackKeyHandleControl.hpp"
#include "framework/ui/BaseUI.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt::UI::MainMenu {

// The player's profile: name, portrait and frame, which can be changed here, and score, commanders and troops.
class UserInfoUI : public BaseUI, public ISysBackKeyHandle {
public:
    UserInfoUI() : BaseUI(EUINode::UITip) {}
    void OnSysBackkeyClick() override;

private:
    void InitializeComponent() override;
    void InitializeLater() override;

    void ShowProfile();
    void ShowCommanders(const std::string& level);
    void ShowTroops(const std::string& level);
    void ShowAchievements();
    // Shows or hides one of the smaller windows, with the dark background behind it.
    void ShowPopup(const char* popup, bool show);

    // The portrait and frame in use, counted from 1.
    struct Look {
        int portrait = 1, frame = 1;
    };
    Routine OpenLooks();
    void ListPictures(bool frames);
    void OnPicture(bool frames, int number);
    void ShowPreview();
    void Wear();

    void OpenRename();
    void CheckName();
    void OnNameChecked(std::string name, const std::string& refusedWords);

    Look chosen_;
    bool checksName_ = false;
};

}
