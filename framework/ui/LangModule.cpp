#include "framework/ui/LangModule.hpp"
#include "engine/base/Log.hpp"
#include "engine/data/Preferences.hpp"
#include "engine/text/Font.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/ConfigRead.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UIModule.hpp"

namespace GameFramework {
namespace {

constexpr int LanguageCount = 21;
constexpr const char* ChoiceKey = "ELangType";

bool IsLanguage(int number) { return number >= 0 && number < LanguageCount; }

// The column of a language. The columns follow the key.
template<class Column, class Row>
const Column* In(const Row* row, ELangType language) {
    int number = static_cast<int>(language);
    if (!row || !IsLanguage(number)) return nullptr;
    return static_cast<const Column*>(TypeOf<Row>().fields[static_cast<std::size_t>(number) + 1].In(row));
}

template<class Row>
void Fill(OrderedMap<std::string, Row>& rows, bool& isFilled, const char* table, const char* tableName,
          const char* note) {
    if (isFilled) return;
    if (!ConfigRead::configRes) return CLog::Error("Lang:配置文件AB资源为null");
    CLog::LangLog(note);
    for (Row& row : ConfigRead::ReadConfigList<Row>(table)) ConfigRead::AddRow(rows, std::move(row), tableName);
    isFilled = true;
}

// The language for a code of the host application.
std::optional<ELangType> FromLocale(int code) {
    using enum ELangType;
    switch (code) {
    case 0: return EN;
    case 1: return ZH_CN;
    case 2: return ZH_TW;
    case 3: return Fr;
    case 4: return It;
    case 5: return Ge;
    case 6:
    case 7: return SP;
    case 8: return Ni;
    case 9: return RU;
    case 10: return KO;
    case 11: return JA;
    case 13: return Po;
    case 14: return AR;
    case 16: return PL;
    case 17: return Tr;
    case 19: return Ro;
    case 22: return In;
    case 23: return Vi;
    case 25: return Ma;
    case 26: return Th;
    case 27: return Sv;
    default: return std::nullopt;
    }
}

}

// ---- Texts and pictures

std::string LangModule::Get(const std::string& key, ELangType language) {
    Fill(texts_, hasTexts_, "LanguageConfig", "语言表", "Lang:设置多语言数据");
    const std::string* text = In<std::string>(texts_.Find(key), language);
    return text ? *text : key;
}

std::vector<std::string> LangModule::GetImageData(const std::string& key, ELangType language) {
    Fill(images_, hasImages_, "MLanguageImageConfig", "多语言图片表", "Lang:设置多语言数据图片");
    const auto* names = In<std::vector<std::string>>(images_.Find(key), language);
    return names ? *names : std::vector<std::string>(2);
}

void LangModule::SetLangData(LangTable table) {
    texts_ = std::move(table);
    hasTexts_ = true;
}

void LangModule::SetImageData(ImageTable table) {
    images_ = std::move(table);
    hasImages_ = true;
}

void LangModule::Shutdown() {
    texts_.Clear();
    IsInit = false;
}

std::string Lang::Value() const { return GameFrameEntry::GetModule<LangModule>().Get(key); }
std::string Lang::GetValue(ELangType language) const {
    return GameFrameEntry::GetModule<LangModule>().Get(key, language);
}

// ---- The language of the application

void LangModule::Speak(ELangType language) {
    LangTypeStatic = language;
    // Fonts know the languages by the names of the tables' columns.
    SetTextLanguage(std::string(TypeOf<LangData>().fields[static_cast<std::size_t>(language) + 1].name),
                    language == ELangType::AR);
}

void LangModule::SetLangType(ELangType language) {
    if (language == langType_) return;
    if (!Has(LangLibraryStatic, language)) {
        CLog::LangLog("当前选择的语言，本地没有相应的语言库，即将使用默认语言");
        langType_ = DefaultLangStatic;
        return;
    }
    langType_ = language;
    Speak(language);
    GameFrameEntry::GetModule<UIModule>().RefreshLang();
    ThePreferences().Set(ChoiceKey, static_cast<int>(language));
    ThePreferences().Save();
    CLog::LangLog(Format("主动设置语言={0}", language));
}

ELangType LangModule::GetAPPLangType(LocalELangLibrary library, ELangType defaultLang) {
    if (AppSetting::PSetting && AppSetting::PSetting->VerifyLangValue()) {
        library = AppSetting::PSetting->LangLibrary();
        defaultLang = AppSetting::PSetting->DefaultLang();
        CLog::LangLog(Format("使用工程配置文件里面填写的语言设置：DefaultLang=[{0}] LangLibrary=[{1}]", defaultLang,
                             static_cast<int>(library)));
    }
    LangLibraryStatic = library;
    DefaultLangStatic = defaultLang;

    int chosen = ThePreferences().GetInt(ChoiceKey, -1);
    CLog::LangLog(Format("检查APP 是否主动设置过语言=[{0}]", IsLanguage(chosen)));
    if (IsLanguage(chosen)) CLog::LangLog("APP主动设置的语言:" + ToText(chosen));
    Speak(IsLanguage(chosen) ? static_cast<ELangType>(chosen) : OfDevice(library, defaultLang));
    CLog::LangLog("APP语言环境为:" + Value(LangTypeStatic).ToText());
    return LangTypeStatic;
}

ELangType LangModule::OfDevice(LocalELangLibrary library, ELangType defaultLang) {
    int code = Host().GetLocaleLanguageCode();
    CLog::LangLog("系统语言：" + ToText(code));
    std::optional<ELangType> known = FromLocale(code);
    ELangType language = known.value_or(defaultLang), wanted = known.value_or(ELangType::EN);
    if (language == defaultLang) CLog::LangLog("不属于5大语言，使用默认语言：" + Value(defaultLang).ToText());
    if (Has(library, wanted)) return language;

    if (wanted == ELangType::ZH_CN && Has(library, ELangType::ZH_TW)) {
        engine::Log("本地配置繁体语言库，简体手机使用繁体语言库");
        language = ELangType::ZH_TW;
    } else {
        engine::Log(Format("本地未配置{0}语言库，准备回退到默认语言库--{1}", wanted, defaultLang));
        language = defaultLang;
    }
    CLog::LangLog(Format("本地版本库没有当前语言[{0}]：回退到默认语言[{1}]", wanted, language));
    return language;
}

void LangModule::SetLocalLangLibrary(LocalELangLibrary library, ELangType defaultLang) {
    GlobalData::appDefaultLangType = defaultLang;
    GlobalData::localELangLibrary = library;
    langType_ = GetAPPLangType(library, defaultLang);
    CheckIsChinaPhone();
}

bool LangModule::CheckIsChinaPhone() {
    bool isRegion = Host().GetSystemLanguage() == 1, isLanguage = LangTypeStatic == ELangType::ZH_CN;
    engine::Log("是否为简体地区：" + Value(isRegion).ToText());
    engine::Log("是否为简体语言：" + Value(isLanguage).ToText());
    return IsChinaPhone = IsChinaPhone && isRegion && isLanguage;
}

}
