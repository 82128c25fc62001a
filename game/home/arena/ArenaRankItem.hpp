#pragma once
#include "framework/ui/BaseItem.hpp"
#include "game/base/save/ArenaData.hpp"

namespace Proj_vekt::UI::MainMenu {

// A row of the ladder on the arena's page. The player's own row is yellow; the top three have a medal.
class ArenaRankItem : public BaseItem {
public:
    ArenaRankItem() { ownsObject_ = false; }
    void SetData(ArenaRow row);
    void Refresh() override;

private:
    ArenaRow data_;
};

}
