#include "sdk/user/ILoginProcedure.hpp"
#include "framework/storage/DataManagerPool.hpp"

namespace GameFramework {

void ILoginProcedure::SetIsLogining(bool isLogining) {
    isLogining_ = isLogining;
    DataManagerPool::SetSaveDisabled(isLogining);
}

}
