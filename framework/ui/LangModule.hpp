#pragma once
#include "engine/base/OrderedMap.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/GameFrameModule.hpp"
#include "framework/ui/Lang.hpp"
#include "framework/ui/LangData.hpp"

namespace GameFramework {

// The texts and localised pictures of the game, by key, in the language of the application. They stand in the tables
// "LanguageConfig" and "MLanguageImageConfig".
//
//     LangModule& lang = GameFrameEntry::GetModule<LangModule>();
//     title->SetText(lang.Get("Arena.Title"));
//     note->SetText(lang.GetFormat("Arena.Cups", cups));             // "You have {0} cups"
//     lang.SetLangType(ELangType::JA);                               // open screens follow at once
//
// A key without text answers itself.
class LangModule : public GameFrameModule {
public:
    // "\n" in the table is a line break, but for the second form.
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

    // The names of a sprite and of its atlas; empty ones for an unknown key.
    std::vector<std::string> GetImageData(const std::string& key) { return GetImageData(key, langType_); }
    std::vector<std::string> GetImageData(const std::string& key, ELangType language);

    // These take the place of the tables.
    using LangTable = OrderedMap<std::string, LangData>;
    using ImageTable = OrderedMap<std::string, ImageData>;
    void SetLangData(LangTable table);
    void SetImageData(ImageTable table);

    ELangType LangType() const { return langType_; }
    // The player's choice, which later starts keep. A language that the game doesn't carry gives the default one, for
    // this run and for new lookups only.
    void SetLangType(ELangType language);

    // The language chosen last, for those without the module.
    static inline ELangType LangTypeStatic = ELangType::ZH_CN;
    // Decides on the language of the application: the player's choice, else that of the device if the game carries it.
    static ELangType GetAPPLangType(LocalELangLibrary library, ELangType defaultLang);
    // The same as a game starts.
    void SetLocalLangLibrary(LocalELangLibrary library, ELangType defaultLang);

    // Simplified Chinese in a region that writes it. Once false it stays so.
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
