#pragma once
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"
#include "game/base/save/UserInfoRecord.hpp"

namespace Proj_vekt {

// The player's profile: a name, a portrait and its frame. Both are numbered from 1.
class UserInfoManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt", true};

    const std::string& Name() const { return record_.uname; }
    void SetName(std::string name) { record_.uname = std::move(name); }
    int Icon() const { return record_.headportId; }
    void SetIcon(int icon) { record_.headportId = icon; }
    int IconBox() const { return record_.hdboxId; }
    void SetIconBox(int iconBox) { record_.hdboxId = iconBox; }
    // The numbers that are unlocked, in ascending order. For portraits this has no effect: players can choose any.
    std::vector<int> HeadprotUnlock() const;
    std::vector<int> FrameUnlock() const;

    void OnInit() override { UpdataData(true); }
    void OnSave() override;
    bool FollowsGoods() const override { return false; }
    void OnRelease() override { record_ = {}; }
    void UpdateDataCallBack(const std::string& json) override;

private:
    UserInfoRecord record_;
};

}
