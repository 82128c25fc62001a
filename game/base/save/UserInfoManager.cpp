#include "game/base/save/UserInfoManager.hpp"
#include "engine/data/Json.hpp"
#include "game/base/GameModule.hpp"

namespace Proj_vekt {
namespace {

std::vector<int> SetBits(int mask) {
    std::vector<int> numbers;
    for (int bit = 0; bit < 32; ++bit)
        if (static_cast<unsigned>(mask) >> bit & 1) numbers.push_back(bit + 1);
    return numbers;
}

}

std::vector<int> UserInfoManager::HeadprotUnlock() const { return SetBits(record_.hasHeadport); }
std::vector<int> UserInfoManager::FrameUnlock() const { return SetBits(record_.hasHdBox); }

void UserInfoManager::OnSave() { SaveLocalData(ToJson(record_)); }

void UserInfoManager::UpdateDataCallBack(const std::string& json) {
    record_ = ReadRecord<UserInfoRecord>(json);
    if (record_.uname.empty()) record_.uname = GameModule::Lang().Get("User.Play");
}

}
