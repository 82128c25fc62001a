#pragma once
#include "engine/base/TypeName.hpp"
#include "engine/time/Routine.hpp"
#include "framework/core/GameFrameModule.hpp"
#include "framework/core/GameInfo.hpp"
#include <typeinfo>

namespace GameFramework {

// The registry of the framework's modules, sorted by priority and, within a priority, by creation.
class GameFrameEntry {
public:
    // Creates the module on first use, but neither initialises nor starts it.
    template<class T>
    static T& GetModule() {
        return static_cast<T&>(Get({TypeName<T>(), typeid(T), [] { return static_cast<GameFrameModule*>(new T); }}));
    }
    // Null if the module hasn't been created yet.
    template<class T>
    static Ref<T> HaveModule() {
        return static_cast<T*>(Find({TypeName<T>(), typeid(T)}));
    }
    template<class T>
    static void ShutdownModule() {
        Remove({TypeName<T>(), typeid(T)});
    }
    // Highest priority first.
    static std::vector<Ref<GameFrameModule>> GetAllModule();

    // Calls back when the module is ready, at once or frames later.
    static void Initialize(GameFrameModule& module, Action onDone = {});
    // Starts all modules. From then on they are updated, including those created after a Shutdown.
    static void Start();
    static void Update(float elapseSeconds, float realElapseSeconds);
    // For the time before the full start, when only loading goes on.
    static void ResourcesModuleUpdate(float elapseSeconds, float realElapseSeconds);
    static void LateUpdate();
    // Ends all modules, lowest priority first. The next GetModule creates a new one.
    static void Shutdown();

    // Called at the end of Shutdown.
    static inline Event<void()> disposableActions;

    // Sets up what every running game needs: host application, frame rate, log.
    static void CommonSettings();
    // For pauses by the game itself. Can also stop scaled time.
    static void PauseGame(bool pause, bool setTimeScale);
    static bool IsPauseGame();
    // Call this when the game's home screen has opened.
    static void EnterHomeUI();

    // These leave the running game for the boot scene, which ends all modules and starts what was chosen here.
    static void StartGame(const std::string& appName, const std::string& gameMenuScene = {});
    static void StartOtherEngineGame(int engineType, const std::string& gameName);
    static void BackToGameGameMenu();
    static inline std::string GameMenuSceneName;
    static inline bool IsGoGameMenu = false;

    // Asset packs that the store delivers separately from the application.
    static Routine LoadGameInfoTable();
    static GPAssetPackType GetGameAssetPackType(const std::string& gameName);
    // 0: not on the device, 1: ready, 2: requested.
    static int GetGameAssetState(const std::string& gameName);
    static void DownGameAsset(const std::string& gameName);

private:
    struct ModuleType {
        std::string_view name;
        const std::type_info& type;
        GameFrameModule* (*make)() = nullptr;
    };
    struct Entry {
        GameFrameModule* module;
        std::string_view name;
    };
    static GameFrameModule& Get(const ModuleType& type);
    static GameFrameModule* Find(const ModuleType& type);
    static void Remove(const ModuleType& type);
    template<class Call>
    static void UpdateAll(const Call& call);
    static void End(const Entry& entry);

    static inline std::vector<Entry> modules_;
    static inline bool started_ = false;
};

}
