#pragma once
#include "framework/core/GameClasses.hpp"
#include "framework/core/GameFrameModule.hpp"
#include <unordered_map>

namespace GameFramework {

class RedDotItemBase;

// What a caller can pass to a trigger.
struct RedDotArgsBase {
    virtual ~RedDotArgsBase() = default;
};

// Identifies the trigger for one type of red dot in one game.
struct RedDotTrigger {
    std::string_view GameName;
    int RedDotType = 0;
};

// Decides whether the dots of its type show.
//
//     struct MailTrigger : RedDotTriggerBase {
//         static constexpr RedDotTrigger Mark{"Proj_vekt", 3};
//         bool ShowRedDot(const RedDotArgsBase* args) override { return Mails::HasUnread(); }
//     };
//     GameClasses<RedDotTriggerBase, RedDotTrigger>::Add<MailTrigger>();
class RedDotTriggerBase {
public:
    virtual ~RedDotTriggerBase() = default;
    virtual bool ShowRedDot(const RedDotArgsBase* args) { return false; }
};

// Knows which red dots show: the small badges on buttons and tabs that call for the player's attention. Each item
// watches one or more types and shows if any of their triggers says so.
class RedDotModule : public GameFrameModule {
public:
    // The data behind this type has changed: checks all its items again.
    void NotifyAll(int redDotType, const RedDotArgsBase* args = nullptr);
    bool IsShown(const std::vector<int>& types, const RedDotArgsBase* args = nullptr) const;

    // Items call these themselves.
    void Register(RedDotItemBase& item);
    void Unregister(RedDotItemBase& item);

    int Priority() const override { return ModulePriority::RedDotModule; }
    void Init() override;
    void Start() override;
    void Update(float elapseSeconds, float realElapseSeconds) override {}
    void Shutdown() override { IsInit = false; }

private:
    std::unordered_map<int, std::unique_ptr<RedDotTriggerBase>> triggers_;
    std::unordered_map<int, std::vector<Ref<RedDotItemBase>>> items_;
};

}
