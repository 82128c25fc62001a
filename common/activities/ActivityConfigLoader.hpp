#pragma once
#include "common/activities/ActivityID.hpp"

namespace CommonGameModule::Activity {

// Loads the rows and settings of the activities into ActivityConfigMgr.
class ConfigLoaderBase : public Object {
public:
    // The callback is called once everything is loaded.
    virtual void Load(Action callback) = 0;
    // The game is ending: the callback must not be called after this.
    virtual void Release() {}
};

// Reads them from the game's tables. An online setting can replace the activities' rows.
class ActivityConfigLoader : public ConfigLoaderBase {
public:
    void Load(Action callback) override;
};

}
