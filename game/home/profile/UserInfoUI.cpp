#include "game/home/profile/UserInfoUI.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/BigNumExtension.hpp"
#include "framework/ui/UIExtension.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/GlobalEventType.hpp"
#include "game/base/ranking/RankControl.hpp"
#include "game/base/save/UserInfoControl.hpp"
#include "game/base/tables/rows/CommanderRows.hpp"
#include "game/base/tools/Extension.hpp"
#include "game/battle/upgrades/UpgradeControl.hpp"
#include "game/home/TopInfoUI.hpp"
#include "game/home/account/LoadingUI.hpp"
#include "game/home/tasks/ActivityAchievementTaskControl.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include <algorithm>
#include <map>

namespace Proj_vekt::UI::MainMenu {
namespace {

constexpr float TroopsHeight = 194; // of their section on the sheet
constexpr int ShortestName = 1, LongestName = 12;
constexpr const char* LooksPopup = "goHeadportChoosePopup";
constexpr const char* NamePopup = "goNamePopup";

Ref<UserInfoManager> User() { return DataManagerPool::Instance().GetModel<UserInfoManager>(); }

void Toast(const char* key) { SDKToolManager::Instance()->ShowToast(GameModule::Lang().Get(key)); }

// A number out of range gets the nearest picture. Null if there are no pictures.
Ref<Sprite> PictureOf(const std::vector<Ref<Sprite>>& pictures, int number) {
    if (pictures.empty()) return nullptr;
    return pictures[static_cast<std::size_t>(std::clamp(number, 1, static_cast<int>(pictures.size())) - 1)];
}

// Phones have pictures for emoji instead of letters, so each would show as a box wherever the name appears. Rare
// letters stay, for devices that have them.
std::string WithoutEmoji(std::string name, Ref<Font> font) {
    TextLayout layout;
    layout.Set(name, {.font = font, .wrap = false, .richText = false}, {});
    std::map<std::size_t, bool, std::greater<>> isBox; // by the start of each character, the last one first
    for (const TextLayout::Glyph& glyph : layout.Glyphs()) isBox[glyph.source] |= glyph.id == 0;
    std::size_t end = name.size();
    for (const auto& [start, box] : isBox) {
        std::size_t at = start;
        const char32_t first = NextCharacter(name, at);
        const bool isSymbol = (first >= 0x2000 && first < 0x2C00) || (first >= 0x1F000 && first < 0x20000);
        if (box && isSymbol) name.erase(start, end - start);
        end = start;
    }
    return name;
}

void RedrawTopBar() {
    if (Ref<TopInfoUI> top = GameModule::UI().GetUI<TopInfoUI>()) top->RefreshUserInfo();
}

}

void UserInfoUI::InitializeComponent() {
    AddClick(Get<Button>("btnClose"), {this, [this] {
                                           Extension::PlayClick();
                                           CloseSelf();
                                       }});
    AddClick(Get("imgHeadport"), {this, [this] { StartRoutine(OpenLooks()); }});
    AddClick(Get("txtName"), this, &UserInfoUI::OpenRename);
    AddClick(Get<Button>("btnHeadClose"), this, &UserInfoUI::ShowPopup, LooksPopup, false);
    AddClick(Get<Button>("btnNameClose"), this, &UserInfoUI::ShowPopup, NamePopup, false);
    AddClick(Get<Button>("btnHeadUse"), this, &UserInfoUI::Wear);
    AddClick(Get<Button>("btnNameOk"), this, &UserInfoUI::CheckName);
    for (bool frames : {false, true})
        AddChange(Get<Toggle>(frames ? "tabBox" : "tabHeadport"), {this, [this, frames](bool on, Ref<Toggle>) {
                                                                       if (on) ListPictures(frames);
                                                                   }});
}

void UserInfoUI::InitializeLater() {
    const std::string level = GameModule::Lang().Get("upgrade/13");
    ShowProfile();
    ShowCommanders(level);
    ShowTroops(level);
    ShowAchievements();
    Get<Text>("txtSocre")->SetText(BigNumExtension::BigToString(RankControl::I().CurPlayerScore));
}

void UserInfoUI::ShowProfile() {
    Get<Text>("txtName")->SetText(User()->Name());
    SetSprite(Get<Image>("imgHeadport"), UserInfoControl::PictureName(User()->Icon(), "b"), "HeadportUI");
    SetSprite(Get<Image>("imghBox"), UserInfoControl::PictureName(User()->IconBox(), "ba"), "HeadportBoxUI");
}

void UserInfoUI::ShowCommanders(const std::string& level) {
    Ref<SceneObject> list = Get("trfHeroContent");
    std::size_t place = 0;
    for (const auto& [id, commander] : GameModule::LocalData()->dic_commanderData) {
        const CommanderConfig* row = GameModule::Config().dicCommander.Find(id);
        if (!row) continue;
        if (place == list->ChildCount()) Instantiate(list->Child(0), list);
        Ref<SceneObject> card = list->Child(place++);
        SetSprite(card->Child(0)->Get<Image>(), row->Headport, "UserInfoUI");
        card->Child(1)->Child(0)->Get<Text>()->SetText(GameModule::Lang().Get(row->name));
        card->Child(1)->Child(1)->Get<Text>()->SetText(level + std::to_string(commander->curLevel));
    }
}

void UserInfoUI::ShowTroops(const std::string& level) {
    const bool hasUpgrades = UpgradeControl::I().ActiveUpdate;
    sceneObject->Find("Mian/Content/TowerContent")->SetActive(hasUpgrades);
    if (!hasUpgrades) return;
    Ref<LocalDataManager> save = GameModule::LocalData();
    Get<Text>("txtTwL1")->SetText(level + std::to_string(save->level_normal()));
    Get<Text>("txtTwL2")->SetText(level + std::to_string(save->level_attack()));
    Get<Text>("txtTwL3")->SetText(level + std::to_string(save->level_defense()));
    RectTransform& sheet = sceneObject->Find("Mian")->transform.Rect();
    sheet.SetHeight(sheet.Size().y + TroopsHeight);
}

void UserInfoUI::ShowAchievements() {
    constexpr std::pair<int, const char*> Shown[] = {{8, "txtAchie1"}, {63, "txtAchie2"}, {18, "txtAchie3"}};
    const auto achievements = ActivityAchievementTaskControl::I().AchiAct();
    for (const auto& [id, text] : Shown)
        if (auto item = achievements ? achievements->GetAchievementItem(id) : std::nullopt)
            Get<Text>(text)->SetText(GameModule::Lang().GetFormat(
                item->Config()->des.key, Format("<color=#12D503>{0}</color>", item->progress)));
}

void UserInfoUI::ShowPopup(const char* popup, bool show) {
    Extension::PlayClick();
    Ref<SceneObject> window = Get(popup), dark = Get("trfMask");
    window->SetActive(show);
    dark->SetParent(show ? window->Parent() : sceneObject, KeepPose::World);
    dark->SetAsFirstSibling();
}

// A window on the sheet closes first, and discards its changes.
void UserInfoUI::OnSysBackkeyClick() {
    for (const char* popup : {LooksPopup, NamePopup})
        if (Get(popup)->ActiveSelf()) return ShowPopup(popup, false);
    CloseSelf();
}

// ---- Portrait and frame

Routine UserInfoUI::OpenLooks() {
    if (!UserInfoControl::I().InitOver()) {
        GameModule::UI().Show<LoadingUI>();
        co_await Until([] { return UserInfoControl::I().InitOver(); });
        LoadingUI::End();
    }
    chosen_ = {User()->Icon(), User()->IconBox()};
    ShowPreview();
    ShowPopup(LooksPopup, true); // tabs only show their state while they are visible
    Get<Toggle>("tabHeadport")->SetIsOn(true);
    ListPictures(false);
}

void UserInfoUI::ListPictures(bool frames) {
    const UserInfoControl& pictures = UserInfoControl::I();
    const std::vector<Ref<Sprite>>& sprites = frames ? pictures.hdBoxSprites : pictures.headportSprites;
    Ref<SceneObject> list = Get("trfHeadsContent");
    for (std::size_t i = 0; i < std::max(sprites.size(), list->ChildCount()); ++i) {
        if (i == list->ChildCount()) Instantiate(list->Child(0), list);
        Ref<SceneObject> cell = list->Child(i);
        Ref<Sprite> sprite = i < sprites.size() ? sprites[i] : nullptr;
        cell->SetActive(static_cast<bool>(sprite));
        if (!sprite) continue;

        const int number = static_cast<int>(i) + 1;
        const bool locked = sprite->Name().ends_with('c');
        cell->Get<Image>()->SetSprite(sprite);
        cell->Child(1)->SetActive(locked);
        Ref<Toggle> toggle = cell->Get<Toggle>();
        toggle->changed.Clear();
        toggle->SetInteractable(!locked);
        toggle->SetIsOn(number == (frames ? chosen_.frame : chosen_.portrait));
        toggle->changed.Add({this, [=, this](bool on) {
                                 if (on) OnPicture(frames, number);
                             }});
    }
    Get("btnHeadUse")->SetActive(false);
}

void UserInfoUI::OnPicture(bool frames, int number) {
    (frames ? chosen_.frame : chosen_.portrait) = number;
    ShowPreview();
    Get("btnHeadUse")->SetActive(true);
}

void UserInfoUI::ShowPreview() {
    Get<Image>("imgShowIcon")->SetSprite(PictureOf(UserInfoControl::I().headportSprites, chosen_.portrait));
    Get<Image>("imgshowHbox")->SetSprite(PictureOf(UserInfoControl::I().hdBoxSprites, chosen_.frame));
}

void UserInfoUI::Wear() {
    User()->SetIcon(chosen_.portrait);
    User()->SetIconBox(chosen_.frame);
    ShowProfile();
    RedrawTopBar();
    MsgDispatcher::SendMessage(GlobalEventType::NameChange);
    ShowPopup(LooksPopup, false);
}

// ---- The name

void UserInfoUI::OpenRename() {
    checksName_ = false; // the last check may never get an answer
    Get<Text>("txtNameLimt")->SetText(GameModule::Lang().GetFormat("User.LimitChar", ShortestName, LongestName));
    Get<InputField>("inputName")->SetText(User()->Name());
    ShowPopup(NamePopup, true);
}

void UserInfoUI::CheckName() {
    Extension::PlayClick();
    std::string name(Trim(WithoutEmoji(Get<InputField>("inputName")->GetText(), Get<Text>("txtName")->GetFont())));
    if (std::exchange(checksName_, true)) return;
    SDKToolManager::Instance()->CheckSensitiveWordByUrlStatic_M(
        name, {this, [this, name](const std::string& refusedWords) { OnNameChecked(name, refusedWords); }});
}

void UserInfoUI::OnNameChecked(std::string name, const std::string& refusedWords) {
    if (!sceneObject) return; // closing the screen cancels the change
    checksName_ = false;
    if (!refusedWords.empty()) {
        Toast("User.DisallowedChar");
        for (const std::string& word : Split(refusedWords, ","))
            if (!word.empty()) name = Replace(name, word, "");
        Get<InputField>("inputName")->SetText(name);
    } else if (name.empty()) {
        Toast("User.NameNonNull");
    } else {
        User()->SetName(name);
        Get<Text>("txtName")->SetText(name);
        RedrawTopBar();
        Toast("User.Changed");
        MsgDispatcher::SendMessage(GlobalEventType::NameChange);
        ShowPopup(NamePopup, false);
    }
}

}
