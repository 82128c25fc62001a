#pragma once
#include <boost/describe/class.hpp>
#include <string>
#include <vector>

namespace GameFramework {

// Which bundles are open and why, for the debugger.
struct DependBundle {
    static constexpr int Fail = 5;
    std::string BundleName;
    int RefCount = 0;
    int Status = 0; // Fail if it isn't open
};
BOOST_DESCRIBE_STRUCT(DependBundle, (), (BundleName, RefCount, Status))

struct DebugProviderInfo {
    std::string BundleName;
    int DependCount = 0;
    std::string SpawnTime; // seconds since the start of the program
    int RefCount = 0;
    int Status = 0;
    std::vector<DependBundle> DependBundleInfos;
};
BOOST_DESCRIBE_STRUCT(DebugProviderInfo, (), (BundleName, DependCount, SpawnTime, RefCount, Status, DependBundleInfos))

struct DebugReport {
    std::vector<DebugProviderInfo> ProviderInfos;
    int FrameCount = 0;
    int BundleCount = 0;
    int AssetCount = 0;
};
BOOST_DESCRIBE_STRUCT(DebugReport, (), (ProviderInfos, FrameCount, BundleCount, AssetCount))

}
