#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Of the permissions that are due, the game asks for the one with the highest.
struct PermissionPriority {
    static constexpr int PushPriority = 10, IDFAPriority = 20;
};

// One permission that the game wants of the player: whether it is wanted at all, and when to ask. The online service
// decides both with a text like "3_120": at the third opening of the home screen, after 120 seconds of play.
class PermissionFlow {
public:
    virtual ~PermissionFlow() = default;
    virtual int Priority() const { return 0; }
    virtual bool IsTriggered(int openUICount, float gameTimes) = 0;
    virtual void Request() = 0;
    // The player asks for it himself, from the settings.
    virtual void ActivelyRequestPermission() {}

    // False for a text of another form.
    bool ParsingParams(const std::string& text);

protected:
    // As ParsingParams reads it.
    std::string Params() const;

    int needOpenUICount = 2;
    float needGameTimes = 60;
    bool isNeedRequestPermission = false;
};

// To show notifications. Asked once only.
class PushPermissionFlow : public PermissionFlow {
public:
    PushPermissionFlow();
    int Priority() const override { return PermissionPriority::PushPriority; }
    bool IsTriggered(int openUICount, float gameTimes) override;
    void Request() override;
    void ActivelyRequestPermission() override;
};

// To let adverts track the player.
class IDFAPermissionFlow : public PermissionFlow {
public:
    IDFAPermissionFlow();
    int Priority() const override { return PermissionPriority::IDFAPriority; }
    bool IsTriggered(int openUICount, float gameTimes) override;
    void Request() override;
};

}
