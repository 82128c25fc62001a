#pragma once
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// If several permissions are due, the game asks for the one with the highest priority.
struct PermissionPriority {
    static constexpr int PushPriority = 10, IDFAPriority = 20;
};

// One permission that the game asks the player for: whether to ask at all, and when. An online value like "3_120" says
// when: from the third opening of the home screen on, after 120 seconds of play.
class PermissionFlow {
public:
    virtual ~PermissionFlow() = default;
    virtual int Priority() const { return 0; }
    virtual bool IsTriggered(int openUICount, float gameTimes) = 0;
    virtual void Request() = 0;
    // The player asks for it in the settings.
    virtual void ActivelyRequestPermission() {}

    // False if the text has another form.
    bool ParsingParams(const std::string& text);

protected:
    // In the form that ParsingParams reads.
    std::string Params() const;

    int needOpenUICount = 2;
    float needGameTimes = 60;
    bool isNeedRequestPermission = false;
};

// Permission to show notifications. The game asks only once.
class PushPermissionFlow : public PermissionFlow {
public:
    PushPermissionFlow();
    int Priority() const override { return PermissionPriority::PushPriority; }
    bool IsTriggered(int openUICount, float gameTimes) override;
    void Request() override;
    void ActivelyRequestPermission() override;
};

// Permission for adverts to track the player.
class IDFAPermissionFlow : public PermissionFlow {
public:
    IDFAPermissionFlow();
    int Priority() const override { return PermissionPriority::IDFAPriority; }
    bool IsTriggered(int openUICount, float gameTimes) override;
    void Request() override;
};

}
