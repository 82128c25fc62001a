#include "framework/ui/UpdateManager.hpp"
#include "engine/base/Guarded.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/KeptComponent.hpp"

namespace GameFramework {
namespace {

template<class T>
void AddOnce(std::vector<T>& list, const T& item) {
    if (std::find(list.begin(), list.end(), item) == list.end()) list.push_back(item);
}

}

Ref<UpdateManager> UpdateManager::Instance() { return KeptComponent<UpdateManager>("UpdateManager"); }

int UpdateManager::Add(Pass pass, Action handle) {
    List(pass).push_back({++lastId_, std::move(handle)});
    return lastId_;
}

void UpdateManager::RemoveHandle(const Action& handle) { AddOnce(Instance()->removedHandles_, handle); }

void UpdateManager::RemoveHandleById(int id) { AddOnce(Instance()->removedIds_, id); }

void UpdateManager::AddUpdateData(int id, const std::string& actionName, const std::string& handle) {
    if (!Instance()->data_.emplace(id, UpdateData{actionName, handle}).second) CLog::Error("重复添加：", id);
}

void UpdateManager::OnUpdate() {
    if (isPause) return;
    Remove();
    Call(Pass::Force);
    Call(Pass::Update);
}

void UpdateManager::OnFixedUpdate() {
    if (!isPause) Call(Pass::Fixed);
}

void UpdateManager::Remove() {
    for (int id : std::exchange(removedIds_, {})) {
        for (std::vector<Handle>& list : handles_)
            std::erase_if(list, [&](const Handle& each) { return each.id == id; });
        data_.erase(id);
    }
    for (const Action& handle : std::exchange(removedHandles_, {})) {
        if (!RemoveFirst(Pass::Update, handle)) RemoveFirst(Pass::Force, handle);
        RemoveFirst(Pass::Fixed, handle);
    }
}

bool UpdateManager::RemoveFirst(Pass pass, const Action& handle) {
    std::vector<Handle>& list = List(pass);
    auto found = std::find_if(list.begin(), list.end(), [&](const Handle& each) { return each.call == handle; });
    if (found == list.end()) return false;
    data_.erase(found->id);
    list.erase(found);
    return true;
}

// Handles are only added during the loop. The copy keeps the called one alive if the list moves. An exception ends only
// that handle's call.
void UpdateManager::Call(Pass pass) {
    for (std::size_t i = 0, count = List(pass).size(); i < count; ++i) {
        Handle handle = List(pass)[i];
        auto place = [&] {
            auto data = data_.find(handle.id);
            return "A handle of the UpdateManager" + (data == data_.end() ? "" : ": " + data->second.actionName);
        };
        Guarded(place, handle.call);
    }
}

}
