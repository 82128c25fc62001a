#include "sdk/ads/VideoBtnManager.hpp"
#include "engine/base/Log.hpp"
#include "framework/storage/ConfigRead.hpp"

namespace GameFramework {
namespace {

OrderedMap<int, VideoBtnData> rows;
bool isRead = false;

void Read() {
    if (isRead) return;
    if (!ConfigRead::configRes) return CLog::Error("videoBtn:配置文件AB资源为null");
    CLog::Log("videoBtn:读取视频按钮数据");
    rows.Clear();
    for (VideoBtnData& row : ConfigRead::ReadConfigList<VideoBtnData>("VideoBtnConfig"))
        ConfigRead::AddRow(rows, std::move(row), "视频表");
    isRead = true;
}

}

const VideoBtnData* VideoBtnManager::GetVideoBtnData(int id) {
    Read();
    const VideoBtnData* row = rows.Find(id);
    if (!row) engine::Log(Format("未找到视频按钮数据===[{0}]", id));
    return row;
}

void VideoBtnManager::SetVideoBtnData(OrderedMap<int, VideoBtnData> newRows) {
    rows = std::move(newRows);
    isRead = true;
}

void VideoBtnManager::Reset() { isRead = false; }

}
