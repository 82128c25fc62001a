#include "framework/core/GameFrameEntry.hpp"
#include "engine/base/Guarded.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/InputManager.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "framework/storage/ConfigRead.hpp"
#include <algorithm>
#include <ranges>

namespace GameFramework {

GameFrameModule* GameFrameEntry::Find(const ModuleType& type) {
    if (!type.name.starts_with("GameFramework::"))
        throw Error("You must get a Game Framework module, but '" + DottedName(type.name) + "' is not.");
    for (const Entry& entry : modules_)
        if (typeid(*entry.module) == type.type) return entry.module;
    return nullptr;
}

GameFrameModule& GameFrameEntry::Get(const ModuleType& type) {
    if (GameFrameModule* module = Find(type)) return *module;
    GameFrameModule* module = type.make();
    CLog::Log(LogTAG::GFDefault, "创建模块===" + std::string(ShortName(type.name)));
    auto behind = std::ranges::find_if(
        modules_, [&](const Entry& entry) { return entry.module->Priority() < module->Priority(); });
    modules_.insert(behind, {module, type.name});
    return *module;
}

void GameFrameEntry::Remove(const ModuleType& type) {
    GameFrameModule* module = Find(type);
    auto found = std::ranges::find(modules_, module, &Entry::module);
    if (found == modules_.end()) return;
    Entry entry = *found;
    modules_.erase(found);
    End(entry);
    Bury(*module);
}

void GameFrameEntry::End(const Entry& entry) {
    if (!entry.module->IsInit)
        return LogWarning(std::string(ShortName(entry.name)) + "模块没有初始化，不进行Shutdown操作");
    Guarded("Shutdown of " + std::string(ShortName(entry.name)), [&] { entry.module->Shutdown(); });
}

std::vector<Ref<GameFrameModule>> GameFrameEntry::GetAllModule() {
    std::vector<Ref<GameFrameModule>> modules;
    modules.reserve(modules_.size());
    for (const Entry& entry : modules_) modules.emplace_back(entry.module);
    return modules;
}

void GameFrameEntry::Initialize(GameFrameModule& module, Action onDone) {
    module.InitCallback = std::move(onDone);
    module.Init();
}

void GameFrameEntry::Start() {
    for (const auto& module : GetAllModule()) module->Start();
    started_ = true;
}

// A module that throws, perhaps in every frame, doesn't hold up the ones behind it.
template<class Call>
void GameFrameEntry::UpdateAll(const Call& call) {
    if (!started_) return;
    for (const auto& each : GetAllModule())
        if (GameFrameModule* module = each.Get())
            Guarded([=] { return "Update of " + TypeName(typeid(*module)); }, [&] { call(*module); });
}

void GameFrameEntry::Update(float elapseSeconds, float realElapseSeconds) {
    UpdateAll([=](GameFrameModule& module) { module.Update(elapseSeconds, realElapseSeconds); });
}

void GameFrameEntry::LateUpdate() {
    UpdateAll([](GameFrameModule& module) { module.LateUpdate(); });
}

void GameFrameEntry::ResourcesModuleUpdate(float elapseSeconds, float realElapseSeconds) {
    if (started_) GetModule<ResourcesModule>().Update(elapseSeconds, realElapseSeconds);
}

void GameFrameEntry::Shutdown() {
    for (const auto& module : GetAllModule() | std::views::reverse)
        if (module) End(*std::ranges::find(modules_, module.Get(), &Entry::module));
    for (const Entry& entry : std::exchange(modules_, {})) Bury(*entry.module);
    InputManager::Instance()->Shutdown();
    Host().ResetPermissions();
    ConfigRead::configRes = nullptr;
    Guarded("disposableActions", [] { disposableActions(); });
}

}
