#include "framework/storage/ProjectSetting.hpp"
#include "framework/core/CLog.hpp"

namespace GameFramework {

bool ProjectSetting::VerifyLangValue() const {
    if (defaultLang < 0 || defaultLang > static_cast<int>(ELangType::In)) {
        CLog::Log("DefaultLang格式错误");
        return false;
    }
    std::int64_t next = std::int64_t(langLibrary) + 1;
    if (langLibrary == 0 || next < 0 || next >= 1 << 15) {
        CLog::Log("LangLibrary格式错误" + std::to_string(langLibrary));
        return false;
    }
    return true;
}

}
