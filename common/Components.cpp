#include "common/Components.hpp"
#include "common/account/UnderAgeLimitLevel.hpp"
#include "common/ads/KZQVideoBtn.hpp"
#include "common/ads/ModelVideoBtn.hpp"
#include "common/ads/UIVideoBtn.hpp"
#include "common/testpanel/TestComponents.hpp"

namespace GameFramework {

void RegisterCommonClasses() {
    using namespace CommonGameModule::Login;
    RegisterComponents<UIVideoBtn, ModelVideoBtn, KZQVideoBtn, UnderAgeLimitLevel, LoginTest, DLCTest,
                       ActivityModifyTime>();
}

}
