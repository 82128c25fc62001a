#pragma once
#include "engine/time/Routine.hpp"
#include "framework/storage/ProjectSetting.hpp"

namespace GameFramework {

enum class ReruRizaModel { None, LevelModel, InterminableModel, PVPModel, Customize };
enum class EPlatformType { None, RPAndroid, RPGoogle, RPIOS, RPWebGL, RPWebGL_WX, RPWebGL_DY };
BOOST_DESCRIBE_ENUM(EPlatformType, None, RPAndroid, RPGoogle, RPIOS, RPWebGL, RPWebGL_WX, RPWebGL_DY)

// Switches of the application and the running game, set when they start, and the content folders.
struct AppSetting {
    static constexpr std::size_t BundleOffset = 512; // where the content of an encrypted bundle begins
    static constexpr int GameFrameRate = 60;
    static constexpr const char* ExtName = ".vessa3d"; // of bundles
    static constexpr const char* UIAtlasDir = "UIAtlas/";
    static constexpr const char* ConfigBundleDir = "Data/Config/";
    static constexpr const char* FGUIBundleDir = "FGUI/";
    static constexpr const char* ABFiles = "ABFiles.txt";
    static constexpr const char* VersionFile = "Version.txt";
    static constexpr const char* BusinessModuleDir = "Script/UI/";
    static constexpr const char* CommonGameModule = "CommonGameModule";
    static constexpr const char* BundleResDir = "Assets/GameRes/BundleRes/";
    static constexpr const char* BundleArtResDir = "Assets/GameRes/ArtRes/";
    static constexpr const char* BundleArtResFolders[] = {"Textures", "Prefabs", "Materials", "Model"};

    static inline bool IsPortrait = false;
    static inline bool IsBangs = false; // the screen has a notch
    static inline float BangsPixel = 0; // its height
    static inline bool isHeightCtrWidthFixedWidth = true;

    static inline int GameId = 0;
    // The running game's folder name. Unless set, it is taken from the application's own folder.
    static const std::string& ReruRizaName();
    static void SetReruRizaName(std::string name);
    static inline ReruRizaModel reruRizaModel = ReruRizaModel::None;
    static inline std::string reruRizaModelName = "None";

    static inline bool IsVersionPackage = false; // a release package
    static inline bool IsIgnoreSDK = false;      // calls to the host application return defaults
    static inline EPlatformType platformType = EPlatformType::None;
    static inline bool IsReleaseAB = false;     // the lists of bundles are encrypted
    static inline bool IsGameColletion = false; // a launcher with several games
    static inline std::string appBuildTestApkVer;
    static inline std::string DynamicABFile;
    static inline std::string Webgl_dy_RemoteURL;

    // Empty until LoadProjectSetting has found the file. The file is read only once.
    static inline std::optional<ProjectSetting> PSetting;
    static engine::Routine LoadProjectSetting();

    // The name of the platform's bundle folder, and the running game's folder in it.
    static std::string PlatformName();
    static std::string StreamingAssetsPath();
    // On some channels the bundles are on a server.
    static std::string StreamingAssetsURL();
    static std::string ABStreamingAssetsPath() { return StreamingAssetsURL(); }
    static std::string PersistentDataPath();
    static std::string PersistentDataURL() { return "file:///" + PersistentDataPath(); }
    static std::string DataPath();
    // Where a build puts the bundles, under its working directory.
    static std::string ExportResBaseDir();
};

}
