#pragma once
#include "sdk/KZQSDKManager.hpp"
#include "sdk/purchases/IIap.hpp"

namespace GameFramework {

// Purchases through the host application. Its answers go to the running game's purchase procedure.
class IapManager : public Component {
public:
    static Ref<IapManager> Instance() { return KZQSDKManager::AddSdkComponent<IapManager>(); }

    // Null until a game has read its products.
    Ref<IIap> IapProcedure;
    void CloseIapProcedure() { IapProcedure = nullptr; }
    void LoadProductInfo_Override(const std::vector<std::string>& gameKeys);
    ProductInfo GetProductInfo_Override(const std::string& gameKey);

    bool IsSupportPayStatic();
    bool IsNeedResotreStatic();
    void StartRestoreStatic();
    bool HasUnFinishOrderStatic(const std::string& productID);
    void NewOrderInfoByGameStatic(const std::string& productID, const std::string& ext);
    // Tells the host that the order's goods have been delivered and saved.
    void BuySuccessCallBackFormUserStatic(const std::string& orderId);
    void GetFailedOrdersByPlatStatic();
    void GetFixOrdersByPlatStatic();
    void FixOrderResultByPlatStatic(const std::string& orderId, const std::string& orderStats, const std::string& msg);
    int GetZhifuCheckIntervalStatic();
    void GetSubscriptionResultStatic(const std::string& productID, const std::string& productKey);
    int GetMarketTypeStatic();
    int GetMarketType_Override() { return GetMarketTypeStatic(); }
    void LoadProductInfoStatic(const std::string& skus);
    std::string GetProductInfoStatic(const std::string& skus);
    void ManageAllSubscriptionStatic();
    void ManageSubscriptionStatic(const std::string& sku);

    void OnUpdate() override;

private:
    void startNewOrderCallback(std::string text);
    void platSucceedCallback(std::string text);
    void payFailedCallback(std::string text);
    void getFailedOrdersByPlatCallback(std::string text);
    void getFixOrdersByPlatCallback(std::string text);
    void startRestoreStaticCallback(std::string text);
    void getSubscriptionResultCallBack(std::string text);

    BOOST_DESCRIBE_CLASS(IapManager, (Component), (), (),
                         (startNewOrderCallback, platSucceedCallback, payFailedCallback, getFailedOrdersByPlatCallback,
                          getFixOrdersByPlatCallback, startRestoreStaticCallback, getSubscriptionResultCallBack))
};

}
