#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/GameStartEntry.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/ui/UIModule.hpp"
#include "modes/bag/BagGuideUI.hpp"
#include "modes/characters/CharacterListUI.hpp"
#include "modes/characters/NewCharacterUI.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/level/LevelControl.hpp"
#include "modes/level/LevelManager.hpp"
#include "modes/level/NewMapUI.hpp"
#include "modes/level/OfflineUI.hpp"
#include "modes/rounds/FailUI.hpp"
#include "modes/rounds/GameStateControl.hpp"
#include "modes/rounds/PauseUI.hpp"
#include "modes/settings/SettingUI.hpp"
#include "modes/shared/GlobalEventType.hpp"
#include "modes/skins/SkinUI.hpp"
#include "modes/supply/SupplyUI.hpp"
#include "tools/screens/ScreenRun.hpp"

using namespace Proj_morlu;
using namespace Proj_morlu::UI::MainMenu;
using State = GameState::GameState;

namespace {

constexpr std::int64_t Reward = 12480;

template<class T>
std::function<void()> Show(Values args = {}) {
    return [args] { GameFrameEntry::GetModule<UIModule>().Show<T>(args); };
}

bool IsIn(State state) { return GameStartEntry::EnterGame && GameState::GameStateControl::I().gameState == state; }

class SecondScreens : public ScreenRun {
public:
    using ScreenRun::ScreenRun;

private:
    Routine Tour() override {
        co_await Until([] { return IsIn(State::Ready); });
        co_await RealSeconds(2);
        co_await Picture("Second.FirstDay");
        MsgDispatcher::SendMessage(Proj_morlu::GlobalEventType::Character_Compound); // ends the lessons
        LevelManager::Instance()->ChangeGold(Reward);
        for (int creature : {1002, 1003, 2001, 2002, 3001})
            Fight::FightManager::Instance()->PurchasePlayerCharacter(creature);
        co_await RealSeconds(2);
        CloseAllBut({"GameUI", "CharacterInfoUI"});
        co_await RealSeconds(1);
        co_await Picture("Second");
        co_await Picture("Second.BagLesson", Show<BagGuideUI>()); // which opens the bag when it closes
        co_await Picture("Second.Bag");
        Press("btnCloseBag");
        co_await Picture("Second.Creatures", Show<CharacterListUI>());
        co_await Picture("Second.Settings", Show<SettingUI>());
        co_await Picture("Second.Skins", Show<SkinUI>());
        co_await Picture("Second.New", Show<NewCharacterUI>({3002}));
        co_await Picture("Second.Place", Show<NewMapUI>({2}));
        co_await Picture("Second.Away", Show<OfflineUI>({Reward}));
        co_await Picture("Second.Supply", Show<SupplyUI>({Reward}));
        co_await Picture("Second.Pause", Show<PauseUI>());
        co_await RealSeconds(2);
        LevelControl::I().Relax_Start();
        co_await RealSeconds(2);
        co_await Picture("Second.Fight");
        co_await Until([] { return IsIn(State::Victory) || IsIn(State::Fail); });
        co_await RealSeconds(2);
        co_await Picture("Second.Won");
        CloseAllBut({"GameUI", "CharacterInfoUI"});
        co_await RealSeconds(2);
        co_await Picture("Second.Lost", Show<FailUI>()); // now there is gold for it
    }
};

}

std::unique_ptr<ScreenRun> MakeSecondScreens(std::string folder, std::vector<std::string> wanted) {
    return std::make_unique<SecondScreens>(std::move(folder), std::move(wanted));
}
