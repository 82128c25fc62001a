#pragma once
#include "framework/storage/DataManagerBase.hpp"
#include "game/base/Proj_vekt.hpp"
#include <map>

namespace Proj_vekt {

// Tells a data manager whether its JSON has changed since it last asked, for those that have costly things to do then.
// DataManagerBase itself writes no text twice.
class DataManagerSave {
public:
    // The text is what the manager starts from.
    static void RegisterSaveData(const DataManagerBase& manager, const std::string& json);
    // Always true until the game has been entered. With update the next call compares with this text.
    static bool CheckSaveable(const DataManagerBase& manager, const std::string& json, bool update);

private:
    static DataManagerSave& Instance();

    std::map<std::string, std::string> digests_; // by data key
};

struct DataManagerSaveExtend {
    static bool CheckSaveable(const DataManagerBase& manager, const std::string& json) {
        return DataManagerSave::CheckSaveable(manager, json, true);
    }
};

}
