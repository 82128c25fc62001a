#pragma once
#include "framework/core/GameClasses.hpp"
#include "framework/storage/DataManagerBase.hpp"
#include <typeinfo>

namespace GameFramework {

// Marks a data manager as belonging to a game.
struct ModelRegister {
    std::string_view GameName;
    bool AutoSyn = true; // its data is also saved to the player's account
};
// Each game adds its own here, in the order of saving:
//
//     DataManagers::Add<ArenaDataManager, SeasonDataManager>();
using DataManagers = GameClasses<DataManagerBase, ModelRegister>;

// All saved state of the running game.
class DataManagerPool {
public:
    static DataManagerPool& Instance();

    // Creates the running game's data managers.
    void OnInit();
    // For managers that a feature creates itself. If the class already has one, that one stays.
    template<class T>
    void AddModel(std::unique_ptr<T> manager) {
        Add(std::move(manager));
    }
    // Null, with a warning, if there is none of this class.
    template<class T>
    Ref<T> GetModel() const {
        return static_cast<T*>(Find(typeid(T)));
    }
    // For a class known only at run time. Null, with an error in the log, if type is null.
    Ref<DataManagerBase> GetModel(const std::type_info* type) const;
    // The main game calls it every few seconds (UserNetControl). False if a manager failed. engine::FinishSaves tells
    // whether everything has reached the disk.
    bool SaveData();
    // Saves even while saving is disabled, then removes all managers.
    void OnRelease();

    // For the time of a login, when the data in memory may belong to another account than the files.
    static void SetSaveDisabled(bool disabled);
    static bool IsSaveDisabled() { return saveDisabled_; }

    void ApplyServerData(const std::string& key, const std::string& json);
    // Sends the current state of these managers without saving it.
    void UploadKeys(const std::vector<std::string>& keys);
    // The keys of the managers that take part in the cloud save.
    std::vector<std::string> SyncedKeys() const;
    // The same keys, grouped by what has to match. The first key of each group shows which device was played on last.
    std::vector<std::vector<std::string>> SyncedGroups() const;
    // Makes these managers read their files again, for example after a change of user.
    void Reload(const std::vector<std::string>& keys);
    void OnServerTime(std::int64_t ticks);

private:
    void Add(std::unique_ptr<DataManagerBase> manager);
    template<class Call>
    void ForEach(std::string_view what, const Call& call) const;
    DataManagerBase* Find(const std::type_info& type) const;

    static inline bool saveDisabled_ = false;
    std::vector<std::unique_ptr<DataManagerBase>> managers_;
};

}
