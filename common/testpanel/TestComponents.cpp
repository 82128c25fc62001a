#include "common/testpanel/TestComponents.hpp"
#include "engine/base/Text.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/SceneObject.hpp"
#include "engine/time/Date.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/AppSetting.hpp"

namespace GameFramework {

// ---- DLCTest

void DLCTest::OnCreated() {
    AppSetting::SetReruRizaName("Proj_vekt");
    DLCManager& packs = DLCManager::I();
    packs.OnInit();
    packs.StartDownMainFest();
    packs.DownloadOverEventHandler.Add(this, &DLCTest::OnDownloadOver);
}

void DLCTest::OnDestroyed() {
    DLCManager::I().OnDispose();
    DLCManager::I().Drop();
}

void DLCTest::OnDownloadOver(bool succeeded, const std::string& bundleName) {
    CLog::Log(Format("资源[{0}]下载完成，结果[{1}]", bundleName, succeeded));
}

void DLCTest::OnUpdate() {
    if (TheInput().KeyDown(Key::D)) {
        CLog::Log("开始下载资源：" + m_BunldeName);
        DLCManager::I().DownDLC(m_BunldeName);
    }
    if (TheInput().KeyDown(Key::L)) {
        CLog::Log("开始加载资源：" + m_BunldeName);
        DLCManager::I().LoadDLC(m_BunldeName + AppSetting::ExtName, [](const DLCAssets* pack) {
            CLog::Log(pack ? "资源加载成功" : "资源加载失败");
            Ref<SceneObject> agent = pack ? pack->LoadAsset<SceneObject>("Agent 0") : nullptr;
            if (agent) Instantiate(agent);
        });
    }
}

// ---- ActivityModifyTime

void ActivityModifyTime::OnCreated() {
    std::string today = LocalNow().Format("yyyyMMdd");
    for (std::string* time : {&noticeTime, &startTime, &closeTime}) *time = today + *time;
}

}
