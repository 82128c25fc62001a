#include "framework/storage/AppSetting.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"

namespace GameFramework {
namespace {

std::string reruRizaName;

}

const std::string& AppSetting::ReruRizaName() {
    if (reruRizaName.empty()) {
        std::vector<std::string> path = engine::Split(engine::Folders().data, "/");
        if (path.size() >= 2) reruRizaName = path[path.size() - 2];
    }
    return reruRizaName;
}

void AppSetting::SetReruRizaName(std::string name) { reruRizaName = std::move(name); }

}
