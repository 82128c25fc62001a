#include "engine/base/Text.hpp"
#include "engine/data/Json.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/HostServices.hpp"
#include "game/base/tables/ConfigMgr.hpp"

namespace Proj_vekt {
namespace {

bool SetField(void* row, const Field& field, const std::string& text) {
    void* value = field.In(row);
    switch (field.type().kind) {
    case FieldKind::Text: *static_cast<std::string*>(value) = text; return true;
    case FieldKind::Bool: {
        std::string word = ToLower(Trim(text));
        *static_cast<bool*>(value) = word == "true";
        return word == "true" || word == "false";
    }
    default:
        std::optional<int> number = ParseInt(text);
        if (number) *static_cast<int*>(value) = *number;
        return number.has_value();
    }
}

}

// Empty or invalid values change nothing: a mistake there must not stop anyone from playing.
void ConfigMgr::ApplyOnlineConfig() {
    auto overwrite = []<class Row>(Row& row, std::string_view field, std::string_view key) {
        std::string text = Host().GetOnlineConfigParams(std::string(key));
        if (text.empty()) return;
        Row changed = row;
        if (SetField(&changed, *TypeOf<Row>().Find(field), text))
            row = changed;
        else
            CLog::Warning("The online value does not fit its setting", key, text);
    };

    for (const Field& field : TypeOf<QuestionnaireOnlineConfig>().fields)
        overwrite(questionnaireOnlineConfig, field.name, field.name);
    CLog::Warning("问卷在线配置：" + ToJson(questionnaireOnlineConfig));

    FuncSettingConfig& setting = funcSettingConfig;
    overwrite(setting, "BossLevel", "Proj_vekt_BossLevel");
    overwrite(setting, "HeroSetting", "Proj_vekt_HeroSetting");
    overwrite(setting, "HeroPreUnlockLevel", "Proj_vekt_HeroPreUnlockLevel");
    overwrite(setting, "ValentineSetting", "Proj_vekt_ValentineSetting");
    overwrite(setting, "dontShowInsertAfterSeeToolVideo", "DontShowInsertAfterSeeToolVideo");
    overwrite(setting, "dontShowInsertIfSeeOverVideo", "DontShowInsertIfSeeOverVideo");
    overwrite(setting, "ShowInsertADPerXLevel", "ShowInsertADPerXLevel");
    overwrite(setting, "HaveUpgradeFunction", "HaveUpgradeFunction");
}

}
