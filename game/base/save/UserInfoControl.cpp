#include "game/base/save/UserInfoControl.hpp"
#include "framework/resources/AssetbundleModule.hpp"
#include "framework/ui/UpdateManager.hpp"
#include "game/base/GameModule.hpp"
#include <algorithm>

namespace Proj_vekt {
namespace {

int SpriteCount(Ref<Atlas> atlas) { return atlas ? static_cast<int>(atlas->Sprites().size()) : 0; }

}

void UserInfoControl::OnInit() {
    manager_ = DataManagerPool::Instance().GetModel<UserInfoManager>();
    UpdateManager::Instance()->StartRoutine(LoadProfileSprites());
}

std::string UserInfoControl::PictureName(int number, std::string_view look) {
    return Format(Constant::Global::HeadportNameTemp, Format("{0:D2}", number), look);
}

void UserInfoControl::ShowPortrait(Ref<Image> image, int portrait) const {
    if (portrait >= 0 && portrait < headportSpriteCount()) image->SetSprite(headportSprites[portrait]);
}

Routine UserInfoControl::LoadProfileSprites() {
    auto& bundles = GameFrameEntry::GetModule<AssetbundleModule>();
    Ref<Atlas> heads = co_await bundles.LoadSpriteAtlas("HeadportUI");
    for (int number = 1; number <= SpriteCount(heads) / 2; ++number)
        headportSprites.push_back(heads->Find(PictureName(number, "b")));

    Ref<Atlas> frames = co_await bundles.LoadSpriteAtlas("HeadportBoxUI");
    std::vector<int> unlocked = manager_ ? manager_->FrameUnlock() : std::vector<int>();
    for (int number = 1; number <= (SpriteCount(frames) + 1) / 3; ++number) {
        bool isUnlocked = std::ranges::count(unlocked, number) > 0;
        hdBoxSprites.push_back(frames->Find(PictureName(number, isUnlocked ? "bb" : "bc")));
    }
    initOver_ = true;
}

}
