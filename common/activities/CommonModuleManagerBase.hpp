#pragma once
#include "common/activities/ActivityConfigMgr.hpp"
#include "framework/storage/DataManagerPool.hpp"

namespace CommonGameModule::Activity {

// The data manager of a module that belongs to an activity, such as the tasks. It joins the pool once the activities
// are loaded, if its activity is in the tables:
//
//     CommonModules::Add<TaskMgr>();
class CommonModuleManagerBase : public DataManagerBase {
public:
    std::string DataKey() const override { return "CommonGameModule" + DataManagerBase::DataKey(); }
    virtual bool canRegister() const { return ActivityConfigMgr::I().activityDic.Has(activityID()); }
    virtual int activityID() const = 0;
    // Called after OnInit, when the manager is in the pool.
    virtual void InitStrategy() {}
    void SaveData(const std::string& json) { SaveLocalData(json); }
};
using CommonModules = GameClasses<CommonModuleManagerBase, ModelRegister>;

}
