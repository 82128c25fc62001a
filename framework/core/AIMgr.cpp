#include "framework/core/AIMgr.hpp"
#include "engine/base/Log.hpp"
#include "framework/core/KeptComponent.hpp"

namespace GameFramework {

Ref<AIMgr> AIMgr::Instance() {
    if (!instance_) KeptComponent<AIMgr>("AIMgr");
    return instance_;
}

void AIMgr::OnCreated() {
    if (instance_) {
        LogWarning("场景里面有多个AIMgr，删除后创建的一个");
        Destroy(&Node());
        return;
    }
    instance_ = this;
    TheWorld().Keep(&Node());
}

Own<AIChat> AIMgr::CreateAIChat() { return chats_.emplace_back(Make<AIChat>()); }

void AIMgr::CloseChat(const Own<AIChat>& chat) {
    chat->Dispose();
    std::erase(chats_, chat);
}

void AIMgr::OnUpdate() {
    // A copy, because the handlers may open and close chats.
    for (const Own<AIChat>& chat : std::vector(chats_)) chat->Check();
}

}
