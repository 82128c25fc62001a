#pragma once
#include "common/tasks/ChildTaskActivity.hpp"
#include "common/tasks/TaskMgr.hpp"

namespace CommonGameModule::Task {

// The parent of all lists of tasks. Each row of PubTaskActivityConfig is a list, with its own activity:
//
//     Ref<ChildTaskActivity> daily = ActivityControl::I().GetActivity<ChildTaskActivity>(130001);
class TaskActivity : public ActivityBase {
public:
    static constexpr ActivityControlRegister Mark{ActivityID::Task};

    // Call it when another save has been loaded.
    void TakeOverData();
    // The first present that the player can take in a running list.
    std::optional<LivenessItemData> CanGetAccRewardData(int listId) const;
    // The running lists on the tasks' screen, in the order in which they are shown.
    std::vector<Ref<ChildTaskActivity>> LaunchedTaskViewLists() const;
    // The tasks of one of these lists, valid until the list changes; null for any other list.
    const std::vector<TaskItemData>* GetTaskItemDatasByActivityID(int listId) const;
    // The lists that are shown elsewhere.
    OrderedMap<int, Ref<ChildTaskActivity>> otherViewActivities;

    // Prepares all lists for saving.
    void SaveData() const;

    std::unique_ptr<ItemModule::IFactory<ItemBase>> CreateFactory(int itemId) const override;
    void OnCreate() override;
    void Update() override {}
    void OnDispose() override;

private:
    void OnActivityLaunch(const Values& args);
};

}
