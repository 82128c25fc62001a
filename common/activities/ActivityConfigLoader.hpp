#pragma once
#include "common/activities/ActivityID.hpp"

namespace CommonGameModule::Activity {

// Brings the rows of the activities and their settings into ActivityConfigMgr.
class ConfigLoaderBase : public Object {
public:
    // The callback comes once everything is there.
    virtual void Load(Action callback) = 0;
    // The game ends: no callback may come after this.
    virtual void Release() {}
};

// Reads them from the game's tables. An online setting may take the place of the activities' rows.
class ActivityConfigLoader : public ConfigLoaderBase {
public:
    void Load(Action callback) override;
};

}
