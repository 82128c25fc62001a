#pragma once
#include <boost/describe/class.hpp>
#include <optional>
#include <string>
#include <vector>

namespace GameFramework {

// One stored setting. It can hold a value of each type; these are read and written separately.
struct UserVariable {
    std::string Key;
    std::optional<std::string> StrVar;
    int IntVar = 0;
    float FloatVar = 0;
};
BOOST_DESCRIBE_STRUCT(UserVariable, (), (Key, StrVar, IntVar, FloatVar))

struct UserData {
    std::vector<UserVariable> UserDataList;
};
BOOST_DESCRIBE_STRUCT(UserData, (), (UserDataList))

// The keys that the framework itself uses. They are stored, so don't change them.
struct UserDataKey {
    static constexpr const char* MusicGameVolume = "MusicGameVolume";
    static constexpr const char* SoundGameVolume = "SoundGameVolume";
    static constexpr const char* Vibration = "GF_Vibration";
    static constexpr const char* ReruRizaMainGame = "GF_ReruRizaMainGame";
    static constexpr const char* FirstStart = "GF_FirstStart";
    static constexpr const char* Day = "Day";
    static constexpr const char* CommonGold = "GF_CommonGold";
    static constexpr const char* IsShowEvaluate = "GF_IsShowEvaluate";
    static constexpr const char* LastShowEvaluateUIDay = "GF_LastShowEvaluateUIDay";
    static constexpr const char* ShowEvaluateUICount = "GF_ShowEvaluateUICount";
    static constexpr const char* ClickUserProtocol = "GF_ClickUserProtocol";
    static constexpr const char* IDFA_Touchtime = "GF_IDFATouchtime";
    static constexpr const char* Notice_Touchtime = "GF_NoticeTouchtime";
    static constexpr const char* NoticeCount = "GF_NoticeCount";
    static constexpr const char* IDFAIsOpen = "GF_IDFAIsOpen";
    static constexpr const char* IDFAReceiveAward = "GF_ReceiveAward";
    static constexpr const char* LoginUserID = "GF_LoginUserID";
};

// The player's small settings, kept in memory and saved together in one readable file. Most have a name in GlobalData.
//
//     UserDataPrefs::SetInt("MyLevel", 5);
//     UserDataPrefs::OnSave();               // also done on loss of focus and at exit
struct UserDataPrefs {
    // Reads the file. Until then, reads return the default and writes are ignored.
    static void OnInit();

    static int GetInt(const std::string& key, int otherwise = 0);
    static float GetFloat(const std::string& key, float otherwise = 0);
    static std::string GetString(const std::string& key, const std::string& otherwise = {});
    static void SetInt(const std::string& key, int value);
    static void SetFloat(const std::string& key, float value);
    static void SetString(const std::string& key, std::string value);
    static bool HasKey(const std::string& key);
    static void DeleteKey(const std::string& key);
    static void DeleteAll();

    // Writes the file if anything has changed since the last time. False if that failed or saving is disabled.
    static bool OnSave();
    // Saves every 5 minutes.
    static void StartAutoSave();
};

}
