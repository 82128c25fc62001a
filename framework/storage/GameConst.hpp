#pragma once

namespace GameFramework {

// Names and values that the framework and its files agree on.
struct GameConst {
    static constexpr const char* UserDataFileName = "UserData.txt";
    static constexpr const char* ReruRizaMainScene = "ReruRizaMain";
    static constexpr int ReportIntervalTimes = 30;
    static constexpr const char* KeywordEncryption = "buildpackege"; // lists the bundles' stored names
    static constexpr const char* GameInfoFileName = "GADConfig";
    static constexpr const char* GPGameAssetsPackName = "_AssetPack";
};

}
