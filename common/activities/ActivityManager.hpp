#pragma once
#include "common/activities/ActivityItemData.hpp"
#include "common/activities/CommonModuleManagerBase.hpp"

namespace CommonGameModule::Activity {

class ActivityManager;

// Where the records of the activities come from.
class ActivityNetStrategyBase : public Object {
public:
    using Loaded = Callback<void(const ActivityData&)>;

    Ref<ActivityManager> owner;
    virtual void InitData(Loaded loaded) { loaded_ = std::move(loaded); }
    virtual void OnSave(ActivityData& data) {}
    virtual void ReadData(const std::string& json) {}

protected:
    Loaded loaded_;
};

// From the player's files. If the tables no longer allow a record's state, the record starts over.
class ActivityOffNetStrategy : public ActivityNetStrategyBase {
public:
    void InitData(Loaded loaded) override;
    void OnSave(ActivityData& data) override;
    void ReadData(const std::string& json) override;

private:
    std::string saved_;
};

// Keeps the activities' records. Once they are loaded, it starts the modules that belong to activities.
class ActivityManager : public CommonModuleManagerBase {
public:
    bool canRegister() const override { return true; }
    int activityID() const override { return 0; }
    void OnInit() override {}
    void OnSave() override;
    void OnRelease() override { hasModules_ = false; }
    void UpdateDataCallBack(const std::string& json) override;

    // The online version sets its own before StartStrategy, for example while its loader loads the tables.
    std::unique_ptr<ActivityNetStrategyBase> strategy;
    void StartStrategy();
    // Null before the first load.
    std::shared_ptr<ActivityData> data;

private:
    void OnData(const ActivityData& data);
    void RegisterModules();

    bool hasModules_ = false;
};

}
