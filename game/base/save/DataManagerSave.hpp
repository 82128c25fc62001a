#pragma once
#include "framework/storage/DataManagerBase.hpp"
#include "game/base/Proj_vekt.hpp"
#include <map>

namespace Proj_vekt {

// Tells a data manager whether its JSON has changed since the last check. This is for managers that do expensive work
// on a change; DataManagerBase itself never writes the same text twice.
class DataManagerSave {
public:
    // Registers the text that the manager starts from.
    static void RegisterSaveData(const DataManagerBase& manager, const std::string& json);
    // Always returns true until the game has been entered. With `update`, the next call compares against this text.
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
