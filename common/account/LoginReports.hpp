#pragma once
#include "common/account/LoginTypes.hpp"
#include "framework/storage/AccountServices.hpp"

namespace CommonGameModule::Login {

// Reports to the analytics service how a login goes.
struct Report {
    static void ReportLoginRequest(SdkLoginType loginType);
    static void ReportLoginEnterFsm(const std::string& stateName);
    static void ReportLoginLeaveFsm(const std::string& stateName);
    static void ReportLoginSdk(int result, const std::string& message);
    static void ReportLoginStartServer(const std::string& userId);
    // Later events carry this uid.
    static void ReportLoginServer(std::int64_t uid, int result, const std::string& message, bool isNewDevice,
                                  bool isNewPlayer);
    static void ReportLoginRegister();
    static void ReportLoginSuccess();
    static void ReportLoginFail(const std::string& message);
    static void ReportLoginBind();
    static void ReportLoginSynDataFsmSuccess();

private:
    static inline std::string uid_;
};

// Connects the cloud save to the account: requests go to HttpManager, reports to the analytics service.
class CloudSaveAccount : public AccountServices {
public:
    // From now on the cloud save uses it.
    static void Connect();

    void RequestDataVersions(const Keys& dataKeys) override;
    void RequestGetData(const Keys& dataKeys) override;
    void QueueDataUpload(const std::string& dataKey, const std::string& json) override;

    void ReportLoginStartSynData(std::int64_t userId, bool forceDownload, bool isNewPlayer) override;
    void ReportLoginSynDataChangeUser(const std::string& lastUserId) override;
    void ReportLoginFocusUpdate() override;
    void ReportLoginFocusUpload() override;
    void ReportLoginSynDataNeedUpdateData(const Keys& dataKeys) override;
    void ReportLoginSynDataNeedUploadData(const Keys& dataKeys) override;
    void ReportLoginSynDataActionSucess() override;

private:
    std::string uid_;
};

}
