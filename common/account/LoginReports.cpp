#include "common/account/LoginReports.hpp"
#include "common/account/HttpManager.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace CommonGameModule::Login {
namespace {

// Sends an event with the properties that `fill` sets.
template<class Event, class Fill>
void Send(const std::string& uid, const Fill& fill) {
    Ref<ReportManager> reports = ReportManager::Instance();
    Event& event = reports->GetNewReportJsonData<Event>();
    event.login_uid = uid;
    fill(event);
    reports->OnNewEvent(event);
}
template<class Event>
void Send(const std::string& uid) {
    Send<Event>(uid, [](Event&) {});
}

template<class Event>
void SendKeys(const std::string& uid, const AccountServices::Keys& keys) {
    Send<Event>(uid, [&](Event& event) {
        for (const std::string& key : keys) event.login_keys += key + "*";
    });
}

}

void Report::ReportLoginRequest(SdkLoginType loginType) {
    Send<login_request>("", [&](login_request& event) { event.login_type = static_cast<int>(loginType); });
}
void Report::ReportLoginEnterFsm(const std::string& stateName) {
    Send<login_enterfsm>("", [&](login_enterfsm& event) { event.login_fsmname = stateName; });
}
void Report::ReportLoginLeaveFsm(const std::string& stateName) {
    Send<login_leavefsm>("", [&](login_leavefsm& event) { event.login_fsmname = stateName; });
}
void Report::ReportLoginSdk(int result, const std::string& message) {
    Send<login_sdk>("", [&](login_sdk& event) {
        event.login_result = result;
        event.login_errormsg = message;
    });
}
void Report::ReportLoginStartServer(const std::string& userId) {
    Send<login_startserver>("", [&](login_startserver& event) { event.login_usreid = userId; });
}
void Report::ReportLoginServer(std::int64_t uid, int result, const std::string& message, bool isNewDevice,
                               bool isNewPlayer) {
    uid_ = std::to_string(uid);
    Send<login_server>(uid_, [&](login_server& event) {
        event.login_result = result;
        event.login_errormsg = message;
        event.login_isnewdevice = isNewDevice;
        event.login_isnewplayer = isNewPlayer;
    });
}
void Report::ReportLoginRegister() { Send<login_register>(uid_); }
void Report::ReportLoginSuccess() { Send<login_success>(uid_); }
void Report::ReportLoginFail(const std::string& message) {
    Send<login_fail>(uid_, [&](login_fail& event) { event.login_errMsg = message; });
}
void Report::ReportLoginBind() { Send<login_bind>(uid_); }
void Report::ReportLoginSynDataFsmSuccess() { Send<login_syndata_fsmsuccess>(uid_); }

void CloudSaveAccount::Connect() {
    static CloudSaveAccount account;
    SetAccount(&account);
}

void CloudSaveAccount::RequestDataVersions(const Keys&) { HttpManager::Instance()->RequestDataVersions(); }
void CloudSaveAccount::RequestGetData(const Keys& dataKeys) { HttpManager::Instance()->RequestGetData(dataKeys); }
void CloudSaveAccount::QueueDataUpload(const std::string& dataKey, const std::string& json) {
    HttpManager::Instance()->QueueDataUpload(dataKey, json);
}

void CloudSaveAccount::ReportLoginStartSynData(std::int64_t userId, bool forceDownload, bool isNewPlayer) {
    uid_ = std::to_string(userId);
    Send<login_startsyndata>(uid_, [&](login_startsyndata& event) {
        event.login_isfocusupdate = forceDownload;
        event.login_isnewplayer = isNewPlayer;
    });
}
void CloudSaveAccount::ReportLoginSynDataChangeUser(const std::string& lastUserId) {
    Send<login_SynDatachangeuser>(uid_, [&](login_SynDatachangeuser& event) { event.login_lastuid = lastUserId; });
}
void CloudSaveAccount::ReportLoginFocusUpdate() { Send<login_focusupdate>(uid_); }
void CloudSaveAccount::ReportLoginFocusUpload() { Send<login_focusupload>(uid_); }
void CloudSaveAccount::ReportLoginSynDataNeedUpdateData(const Keys& dataKeys) {
    SendKeys<login_synData_needUpdateData>(uid_, dataKeys);
}
void CloudSaveAccount::ReportLoginSynDataNeedUploadData(const Keys& dataKeys) {
    SendKeys<login_syndata_needuploaddata>(uid_, dataKeys);
}
void CloudSaveAccount::ReportLoginSynDataActionSucess() { Send<login_syndata_actionsuccess>(uid_); }

}
