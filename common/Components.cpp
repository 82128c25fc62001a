#include "common/Components.hpp"
#include "common/ads/KZQVideoBtn.hpp"
#include "common/ads/ModelVideoBtn.hpp"
#include "common/ads/UIVideoBtn.hpp"

namespace GameFramework {

void RegisterCommonClasses() { RegisterComponents<UIVideoBtn, ModelVideoBtn, KZQVideoBtn>(); }

}
