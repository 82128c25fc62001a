#include "framework/core/RedDotModule.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/RedDotItemBase.hpp"
#include "framework/storage/AppSetting.hpp"
#include <algorithm>

namespace GameFramework {

void RedDotModule::Init() {
    engine::Log("初始化RedDotModule完成");
    FinishInit();
}

void RedDotModule::Start() {
    for (const auto& [name, mark, make] : GameClasses<RedDotTriggerBase, RedDotTrigger>::All()) {
        engine::Log(ShortName(name));
        if (mark.GameName != AppSetting::ReruRizaName()) continue;
        auto& trigger = triggers_[mark.RedDotType];
        if (trigger)
            CLog::Warning(
                Format("RedDotModule---注册红点触发器时，检测到有红点类型【{0}】有重复的触发器，程序将使用最新的触发器",
                       mark.RedDotType));
        trigger = make();
    }
}

bool RedDotModule::IsShown(const std::vector<int>& types, const RedDotArgsBase* args) const {
    return std::ranges::any_of(types, [&](int type) {
        auto trigger = triggers_.find(type);
        return trigger != triggers_.end() && trigger->second->ShowRedDot(args);
    });
}

void RedDotModule::NotifyAll(int redDotType, const RedDotArgsBase* args) {
    auto items = items_.find(redDotType);
    if (items == items_.end()) return;
    for (const auto& item : std::vector(items->second))
        if (item) item->SetRedDot(IsShown(item->redDotTypes, args));
}

void RedDotModule::Register(RedDotItemBase& item) {
    // Only games with red dots need this module, so the first dot starts it.
    if (!IsInit) {
        Init();
        Start();
    }
    for (int type : item.redDotTypes) items_[type].push_back(&item);
}

void RedDotModule::Unregister(RedDotItemBase& item) {
    for (auto& [type, items] : items_) std::erase(items, Ref(&item));
}

}
