#include "framework/resources/KeywordEncryption.hpp"
#include "engine/base/Text.hpp"
#include "engine/data/Files.hpp"
#include "engine/data/WebRequest.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/EncryptedFileStore.hpp"
#include "framework/storage/GameConst.hpp"

namespace GameFramework {

std::string KeywordEncryption::GetValue(const std::string& name) {
    const std::string* stored = NameMap.Find(name);
    return stored ? *stored : name;
}

engine::Routine KeywordEncryption::LoadNameMap() {
    using namespace engine;
    Own<WebRequest> request = Make<WebRequest>(Folders().streamingAssets + "/" + AppSetting::PlatformName() + "/" +
                                               GameConst::KeywordEncryption);
    if (!co_await request->Send()) co_return;
    std::string text;
    try {
        text = EncryptedFileStore::DecryptString(request->Answer());
    } catch (const Error&) {
        co_return; // a damaged file counts as missing
    }
    for (const std::string& line : Split(text, "\n")) {
        std::vector<std::string> names = Split(line, "|");
        if (names.size() == 2) NameMap.Add(names[0], std::string(Trim(names[1])));
    }
}

}
