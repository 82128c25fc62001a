#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/GameFrameModule.hpp"
#include "framework/ui/Lang.hpp"
#include "framework/ui/LangData.hpp"

namespace GameFramework {

// The game's texts and localised pictures by key, in the application's language. They come from the tables
// "LanguageConfig" and "MLanguageImageConfig".
//
//     LangModule& lang = GameFrameEntry::GetModule<LangModule>();
//     title->SetText(lang.Get("Arena.Title"));
//     note->SetText(lang.GetFormat("Arena.Cups", cups));             // "You have {0} cups"
//     lang.SetLangType(ELangType::JA);                               // open screens follow at once
//
// A key without a text is returned as it is.
class LangModule : public GameFrameModule {
public:
    // "\n" in the table becomes a line break, except in the second form.
    std::string Get(const std::string& key) { return WithBreaks(Get(key, langType_)); }
    std::string Get(const std::string& key, ELangType language);
    template<class... Args>
    std::string GetFormat(const std::string& key, const Args&... args) {
        return GetFormat(key, langType_, args...);
    }
    template<class... Args>
    std::string GetFormat(const std::string& key, ELangType language, const Args&... args) {
        return Format(WithBreaks(Get(key, language)), args...);
    }

    // The names of a sprite and its atlas. Both are empty for an unknown key.
    std::vector<std::string> GetImageData(const std::string& key) { return GetImageData(key, langType_); }
    std::vector<std::string> GetImageData(const std::string& key, ELangType language);

    // These replace the tables.
    using LangTable = OrderedMap<std::string, LangData>;
    using ImageTable = OrderedMap<std::string, ImageData>;
    void SetLangData(LangTable table);
    void SetImageData(ImageTable table);

    ELangType LangType() const { return langType_; }
    // Sets the player's choice, which is kept for later starts. If the game doesn't support the language, the default
    // is used instead, but only in this run and for new lookups.
    void SetLangType(ELangType language);

    // The latest language, for code that doesn't use the module.
    static inline ELangType LangTypeStatic = ELangType::ZH_CN;
    // Decides on the application's language: the player's choice, even if the game no longer supports it, otherwise
    // the device's if the game does.
    static ELangType GetAPPLangType(LocalELangLibrary library, ELangType defaultLang);
    // The same, when a game starts.
    void SetLocalLangLibrary(LocalELangLibrary library, ELangType defaultLang);

    // Whether the language is simplified Chinese, in a region that uses it. Once false, it stays false.
    static inline bool IsChinaPhone = true;
    static bool CheckIsChinaPhone();

    int Priority() const override { return ModulePriority::LangModule; }
    void Init() override { FinishInit(); }
    void Start() override {}
    void Update(float elapseSeconds, float realElapseSeconds) override {}
    void Shutdown() override;

private:
    static void Speak(ELangType language);
    static ELangType OfDevice(LocalELangLibrary library, ELangType defaultLang);
    static std::string WithBreaks(std::string_view text) { return Replace(text, "\\n", "\n"); }
    static inline ELangType DefaultLangStatic = ELangType::EN;
    static inline LocalELangLibrary LangLibraryStatic = LocalELangLibrary::None;

    ELangType langType_ = ELangType::ZH_CN;
    LangTable texts_;
    ImageTable images_;
    bool hasTexts_ = false, hasImages_ = false;
};

}
