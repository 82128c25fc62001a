#pragma once
#include "engine/time/Routine.hpp"
#include "framework/storage/ProjectSetting.hpp"

namespace GameFramework {

enum class ReruRizaModel { None, LevelModel, InterminableModel, PVPModel, Customize };
enum class EPlatformType { None, RPAndroid, RPGoogle, RPIOS, RPWebGL, RPWebGL_WX, RPWebGL_DY };
BOOST_DESCRIBE_ENUM(EPlatformType, None, RPAndroid, RPGoogle, RPIOS, RPWebGL, RPWebGL_WX, RPWebGL_DY)

// The switches of the application and of the running game, set when they start, and the folders of the content.
struct AppSetting {
    static constexpr std::size_t BundleOffset = 512; // where the content of an enciphered bundle begins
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
    // The running game's folder name. Unless it is set, the application's own folder gives it.
    static const std::string& ReruRizaName();
    static void SetReruRizaName(std::string name);
    static inline ReruRizaModel reruRizaModel = ReruRizaModel::None;
    static inline std::string reruRizaModelName = "None";

    static inline bool IsVersionPackage = false; // a release package
    static inline bool IsIgnoreSDK = false;      // every call of the host application answers its default
    static inline EPlatformType platformType = EPlatformType::None;
    static inline bool IsReleaseAB = false;     // the lists of the bundles are enciphered
    static inline bool IsGameColletion = false; // a launcher with several games
    static inline std::string appBuildTestApkVer;
    static inline std::string DynamicABFile;
    static inline std::string Webgl_dy_RemoteURL;

    // None until LoadProjectSetting has found the file; it reads it once.
    static inline std::optional<ProjectSetting> PSetting;
    static engine::Routine LoadProjectSetting();

    // The folder of the platform's bundles, and that of the running game in it.
    static std::string PlatformName();
    static std::string StreamingAssetsPath();
    // On some channels the bundles lie on a server.
    static std::string StreamingAssetsURL();
    static std::string ABStreamingAssetsPath() { return StreamingAssetsURL(); }
    static std::string PersistentDataPath();
    static std::string PersistentDataURL() { return "file:///" + PersistentDataPath(); }
    static std::string DataPath();
    // Where a build puts the bundles, below the folder that it runs in.
    static std::string ExportResBaseDir();
};

}
