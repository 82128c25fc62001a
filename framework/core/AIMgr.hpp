#pragma once
#include "engine/scene/Component.hpp"
#include "framework/core/AIChat.hpp"

namespace GameFramework {

// Keeps the conversations with the chat service running.
class AIMgr : public Component {
public:
    static Ref<AIMgr> Instance();

    Own<AIChat> CreateAIChat();
    void CloseChat(const Own<AIChat>& chat);

    void OnCreated() override;
    void OnUpdate() override;

private:
    std::vector<Own<AIChat>> chats_;
    static inline Ref<AIMgr> instance_;

    BOOST_DESCRIBE_CLASS(AIMgr, (Component), (), (), ())
};

}
