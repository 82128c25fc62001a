#include "sdk/purchases/IapProcedureBase.hpp"
#include "framework/core/CLog.hpp"

namespace GameFramework {

bool IapProcedureBase::CheckProductId(const std::string& gameKey, const std::string& productID) const {
    const ProductData* product = GetProductData(gameKey);
    if (!product) CLog::IAPLog("CheckProductId错误,未找到GameKey[" + gameKey + "]");
    return product && product->productID == productID;
}

std::string IapProcedureBase::GetCurrProductId(const std::string& gameKey) const {
    const ProductData* product = GetProductData(gameKey);
    if (!product) CLog::IAPLog("GetCurrProductId错误,未找到GameKey[" + gameKey + "]");
    return product ? product->productID : "";
}

}
