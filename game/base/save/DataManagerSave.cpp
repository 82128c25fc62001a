#include "game/base/save/DataManagerSave.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/MD5Utils.hpp"

namespace Proj_vekt {
namespace {

void LogAbout(const DataManagerBase& manager, const char* text) {
    CLog::LogByColor(Color(1, 0.92f, 0.016f), Format(text, ShortName(TypeName(typeid(manager)))));
}

}

DataManagerSave& DataManagerSave::Instance() {
    static DataManagerSave instance;
    return instance;
}

void DataManagerSave::RegisterSaveData(const DataManagerBase& manager, const std::string& json) {
    Instance().digests_[manager.DataKey()] = MD5Utils::MD5(json);
}

bool DataManagerSave::CheckSaveable(const DataManagerBase& manager, const std::string& json, bool update) {
    if (!GameStartEntry::EnterGame) return true;
    const auto& digests = Instance().digests_;
    auto known = digests.find(manager.DataKey());
    if (known == digests.end())
        LogAbout(manager, "{0}没有注册");
    else if (known->second == MD5Utils::MD5(json))
        return false;
    if (update) RegisterSaveData(manager, json);
    LogAbout(manager, "{0}的值被改变");
    return true;
}

}
