#pragma once
#include "common/activities/ActivityControl.hpp"
#include "common/activities/CommonModuleManagerBase.hpp"

namespace CommonGameModule::Activity {

// Where the data of a module comes from: the player's files, or a server in an online version.
template<class TData, class TActivity, class TModel>
class NetStratrgyBase : public Object {
public:
    virtual void ReadData(const std::string& json) {}
    virtual void BeginLoad() = 0;
    virtual void Release() = 0;
    virtual void SaveModuleData() = 0;

    // Loads the data, if the activity is in the tables, and passes it to the callback.
    void InitData(Callback<void(const TData&)> callback, int activityId) {
        updateData = std::move(callback);
        activityID = activityId;
        mgr = DataManagerPool::Instance().GetModel<TModel>();
        if (ActivityConfigMgr::I().activityDic.Has(activityId)) BeginLoad();
    }
    Ref<TActivity> Activity() {
        if (!activity_) activity_ = ActivityControl::I().GetActivity<TActivity>(activityID);
        return activity_;
    }
    void UpdateData(bool fromServer) { mgr->UpdataData(fromServer); }

    Ref<TModel> mgr;
    TData moduleData;
    int activityID = 0;

protected:
    Callback<void(const TData&)> updateData;

private:
    Ref<TActivity> activity_;
};

}
