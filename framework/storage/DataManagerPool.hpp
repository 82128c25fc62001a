#pragma once
#include "framework/core/GameClasses.hpp"
#include "framework/storage/DataManagerBase.hpp"
#include <typeinfo>

namespace GameFramework {

// Marks a data manager as one of a game.
struct ModelRegister {
    std::string_view GameName;
    bool AutoSyn = true; // its data goes to the player's account too
};
// Each game adds its own here, in the order of saving:
//
//     DataManagers::Add<ArenaDataManager, SeasonDataManager>();
using DataManagers = GameClasses<DataManagerBase, ModelRegister>;

// All saved state of the running game.
class DataManagerPool {
public:
    static DataManagerPool& Instance();

    // Makes the data managers of the running game.
    void OnInit();
    // One that a feature makes itself. A class keeps its first manager.
    template<class T>
    void AddModel(std::unique_ptr<T> manager) {
        Add(std::move(manager));
    }
    // None, with a warning, when there is none of this class.
    template<class T>
    Ref<T> GetModel() const {
        return static_cast<T*>(Find(typeid(T)));
    }
    // By a class that is known only at run time; none, with an error, without one.
    Ref<DataManagerBase> GetModel(const std::type_info* type) const;
    // False when a manager failed; engine::FinishSaves tells whether all has reached the disk.
    bool SaveData();
    // Saves even where saving is switched off, then lets all go.
    void OnRelease();

    // While a login runs, what is in memory may belong to another account than the files.
    static void SetSaveDisabled(bool disabled);
    static bool IsSaveDisabled() { return saveDisabled_; }

    void ApplyServerData(const std::string& key, const std::string& json);
    // Sends the current state of these, without saving it.
    void UploadKeys(const std::vector<std::string>& keys);
    // The keys of those that take part in the cloud save.
    std::vector<std::string> SyncedKeys() const;
    // The same in groups that have to agree. The first of each tells on which device the player has gone on.
    std::vector<std::vector<std::string>> SyncedGroups() const;
    // These read their files again, as after a change of the user.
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
