#pragma once
#include "framework/storage/UserDataPrefs.hpp"
#include "framework/ui/ELangType.hpp"

namespace GameFramework {

// A setting from UserDataPrefs, used like a variable. The next UserDataPrefs::OnSave writes it to disk.
//
//     if (GlobalData::MusicGameVolume > 0.99f) GlobalData::Vibration = 1;
//     ++GlobalData::NoticeCount;
template<class T>
class StoredSetting {
public:
    constexpr StoredSetting(const char* key, const char* otherwise = "") requires std::same_as<T, std::string>
        : key_(key), otherwise_(otherwise) {}
    constexpr StoredSetting(const char* key, T otherwise = {}) requires(!std::same_as<T, std::string>)
        : key_(key), otherwise_(otherwise) {}

    operator T() const {
        if constexpr (std::same_as<T, int>)
            return UserDataPrefs::GetInt(key_, otherwise_);
        else if constexpr (std::same_as<T, float>)
            return UserDataPrefs::GetFloat(key_, otherwise_);
        else
            return UserDataPrefs::GetString(key_, otherwise_);
    }
    const StoredSetting& operator=(const T& value) const {
        if constexpr (std::same_as<T, int>)
            UserDataPrefs::SetInt(key_, value);
        else if constexpr (std::same_as<T, float>)
            UserDataPrefs::SetFloat(key_, value);
        else
            UserDataPrefs::SetString(key_, value);
        return *this;
    }
    const StoredSetting& operator+=(const T& more) const { return *this = static_cast<T>(*this) + more; }
    const StoredSetting& operator-=(const T& less) const requires(!std::same_as<T, std::string>)
    { return *this = static_cast<T>(*this) - less; }
    const StoredSetting& operator++() const requires std::same_as<T, int> { return *this += 1; }
    // Numbers get all other operators from their conversion; texts need these.
    friend bool operator==(const StoredSetting& a, const T& b) requires std::same_as<T, std::string>
    { return static_cast<T>(a) == b; }
    friend T operator+(const StoredSetting& a, const T& b) requires std::same_as<T, std::string>
    { return static_cast<T>(a) + b; }
    friend T operator+(const T& a, const StoredSetting& b) requires std::same_as<T, std::string>
    { return a + static_cast<T>(b); }

private:
    const char* key_;
    std::conditional_t<std::same_as<T, std::string>, const char*, T> otherwise_;
};

// What the framework knows about the player and the running program.
struct GlobalData {
    // Saved settings.
    static constexpr StoredSetting<float> MusicGameVolume{UserDataKey::MusicGameVolume, 1};
    static constexpr StoredSetting<float> SoundGameVolume{UserDataKey::SoundGameVolume, 1};
    static constexpr StoredSetting<int> Vibration{UserDataKey::Vibration};
    static constexpr StoredSetting<std::string> ReruRizaMainGame{
        UserDataKey::ReruRizaMainGame};                                        // the launcher's default
    static constexpr StoredSetting<int> IsFirstStart{UserDataKey::FirstStart}; // 1: not the first start any more
    static constexpr StoredSetting<int> Day{UserDataKey::Day};                 // the last day that CheckNewDay saw
    static constexpr StoredSetting<int> CommonGold{UserDataKey::CommonGold};
    static constexpr StoredSetting<int> IsShowEvaluate{UserDataKey::IsShowEvaluate};
    static constexpr StoredSetting<int> LastShowEvaluateUIDay{UserDataKey::LastShowEvaluateUIDay, -1};
    static constexpr StoredSetting<int> ShowEvaluateUICount{UserDataKey::ShowEvaluateUICount};
    static constexpr StoredSetting<int> ClickUserProtocol{UserDataKey::ClickUserProtocol};
    static constexpr StoredSetting<std::string> IDFATouchtime{UserDataKey::IDFA_Touchtime};
    static constexpr StoredSetting<std::string> NoticeTouchtime{UserDataKey::Notice_Touchtime};
    static constexpr StoredSetting<int> NoticeCount{UserDataKey::NoticeCount};
    static constexpr StoredSetting<int> IDFAIsOpen{UserDataKey::IDFAIsOpen};
    static constexpr StoredSetting<int> IDFAReceiveAward{UserDataKey::IDFAReceiveAward};
    // The logged-in account, or "" if there is none. It decides where data managers save.
    static std::string LoginUserID();
    static void SetLoginUserID(const std::string& id);
    // 1 once this device's data has been uploaded to an account. It has the key of the id above, but numbers and texts
    // are stored separately.
    static constexpr StoredSetting<int> IsSynLocalData{UserDataKey::LoginUserID};

    // These last only for this run.
    static inline bool IsLookVideo = false; // a rewarded video is playing
    static inline bool UseGameCollectionNetVersion = false;
    static inline bool IsUseApplicationFocus = true;
    static inline bool IsFirstStartGame = true;
    static inline ELangType appDefaultLangType = ELangType::ZH_CN;
    static inline LocalELangLibrary localELangLibrary = Library(ELangType::ZH_CN);
    // The game that the launcher starts next: "-1" for none, "0" for the menu.
    static inline std::string MineAppName = "-1";
    static inline int EngineType = 0;
    static inline std::string GameName;

    // Switches for development, always off in a release.
    static bool HideVideo() { return hideVideo_ && !IsReleaseVersion(); }
    static void SetHideVideo(bool hide) { hideVideo_ = hide; }
    // Rewards without watching their videos.
    static bool JumpVideo() { return jumpVideo_ && !IsReleaseVersion(); }
    static void SetJumpVideo(bool jump) { jumpVideo_ = jump; }

    static bool IsReleaseVersion();
    static int InstallDay(); // days since the first launch
    static bool ActiveVideoBtn();
    static bool IsGamePause();
    static void PauseGame(bool pause);
    // Sends "GameEnterNewDay" with the new and the last day if another day has begun.
    static void CheckNewDay();

private:
    static inline bool hideVideo_ = false, jumpVideo_ = false;
};

}
