#include "common/account/UnderAgeLimitLevel.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/CLog.hpp"
#include "sdk/device/SDKToolManager.hpp"
#include "sdk/user/AppUserManager.hpp"

namespace CommonGameModule::Login {

void UnderAgeLimitLevel::OnStarted() {
    if (!m_button) return CLog::Warning("SDK:适龄提醒按钮未找到");
    if (imgs.size() < 3) return CLog::Warning("SDK:适龄提醒所需的按钮图不全");
    int level = AppUserManager::Instance()->GetUnderAgeLimitLevelStatic();
    if (SDKToolManager::Instance()->GetAppInfoPageVersion() == 2) level = 0;
    if (level == 0) {
        CLog::Log("SDK:适龄提醒返回值是0，隐藏适龄提醒按钮");
        return m_button->Node().SetActive(false);
    }
    m_button->Get<Image>()->SetSprite(imgs[level == 16 ? 2 : level == 12 ? 1 : 0]);
    m_button->clicked.Add(this, &UnderAgeLimitLevel::OnClickBtn);
}

void UnderAgeLimitLevel::OnClickBtn() { AppUserManager::Instance()->ShowEligibleAgeAlertStatic(); }

void LoginTest::OnCreated() {
    Ins = this;
    TheWorld().Keep(&Node());
}

}
