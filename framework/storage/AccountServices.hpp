#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace GameFramework {

// What the storage needs from the account service, which keeps a copy of the data managers' texts. The account module
// implements this, registers itself with SetAccount and passes the answers to GameDataVersionMgr. Without one, nothing
// happens.
class AccountServices {
public:
    using Keys = std::vector<std::string>;
    virtual ~AccountServices() = default;

    virtual void RequestDataVersions(const Keys& dataKeys) {}
    virtual void RequestGetData(const Keys& dataKeys) {}
    virtual void QueueDataUpload(const std::string& dataKey, const std::string& json) {}

    // Reports the steps of a sync.
    virtual void ReportLoginStartSynData(std::int64_t userId, bool forceDownload, bool isNewPlayer) {}
    virtual void ReportLoginSynDataChangeUser(const std::string& lastUserId) {}
    virtual void ReportLoginFocusUpdate() {}
    virtual void ReportLoginFocusUpload() {}
    virtual void ReportLoginSynDataNeedUpdateData(const Keys& dataKeys) {}
    virtual void ReportLoginSynDataNeedUploadData(const Keys& dataKeys) {}
    virtual void ReportLoginSynDataActionSucess() {}
};

AccountServices& Account();
// Null removes it. The caller keeps ownership.
void SetAccount(AccountServices* account);

}
