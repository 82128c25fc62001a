#include "framework/resources/DLCCache.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"
#include "framework/storage/EncryptedFileStore.hpp"

namespace GameFramework {

void DLCCache::LaodCache() {
    if (!FileExists(path_)) return CLog::Log("本地没有缓存");
    try {
        auto elements = FromJson<std::vector<DLCElement>>(EncryptedFileStore::ReadFilByEncrypt(path_));
        if (!elements) throw Error("no list");
        for (const DLCElement& element : *elements) AddElement(element);
    } catch (const Error&) {
        CLog::Log("解析本地缓存文件出错");
    }
}

void DLCCache::SaveCache() const {
    std::vector<DLCElement> elements;
    for (const auto& [md5, element] : elements_) elements.push_back(element);
    EncryptedFileStore::SaveFileByEncrypt(path_, ToJson(elements));
    CLog::Log("缓存DLC");
}

bool DLCCache::AddElement(const DLCElement& element) {
    if (const DLCElement* known = elements_.Find(element.md5); known && FileExists(known->localPath)) {
        LogError("缓存失败，本地已经包含此文件");
        return false;
    }
    elements_[element.md5] = element;
    return true;
}

const DLCElement* DLCCache::Find(const std::string& md5) const {
    const DLCElement* element = elements_.Find(md5);
    return element && FileExists(element->localPath) ? element : nullptr;
}

}
