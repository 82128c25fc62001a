#pragma once
#include "framework/core/IGameStart.hpp"
#include "framework/ui/ELangType.hpp"

namespace GameFramework {

// Starts the framework for a game and drives it. It brings up the modules one after the other, lets the game's IGameStart
// do its part in between, and ends with the message "ExitGame".
class GameStartEntry : public Component {
public:
    bool isShowInitGameLog = true;
    std::string AppName;
    int gameId = 0;
    // The languages that the game supports, as bits; -1 for all. A launcher's values replace these two.
    int langLibrary = static_cast<int>(Library(ELangType::ZH_CN));
    ELangType appDefaultLangType = ELangType::ZH_CN;

    // Set by the game once the player is in it. Until then, losing the focus neither pauses nor saves.
    static inline bool EnterGame = false;

    void OnCreated() override;
    void OnUpdate() override;
    void OnFocus(bool focused) override;
    void OnQuit() override;

private:
    friend IGameStart;
    enum class Stage {
        Modules,       // being initialised; nothing is updated
        Configuration, // the game patches itself and reads its tables; only resources are updated
        Running,
        Ended
    };
    void OnVersionModuleReady();
    void OnAssetbundleModuleReady();
    void OnCoreModulesReady();
    void LoadConfigBundle();
    void OnConfigLoaded(Own<ResourcesInfo> config);
    void EnterGameLogic();
    void OnExitGame(const Values& args);
    void Save();
    void TellSaved();
    void Log(const std::string& text) const;

    Ref<IGameStart> gameStart_;
    Stage stage_ = Stage::Modules;

    BOOST_DESCRIBE_CLASS(GameStartEntry, (Component),
                         (isShowInitGameLog, AppName, gameId, langLibrary, appDefaultLangType), (), ())
};

}
