#include "modes/services/ReportControl.hpp"
#include "modes/config/ConfigMgr.hpp"
#include "modes/fight/FightManager.hpp"
#include "modes/level/LevelControl.hpp"
#include "sdk/reports/ReportManager.hpp"

namespace Proj_morlu {
namespace {

template<class Event>
Event& NewEvent(int level) {
    Event& event = ReportManager::Instance()->GetNewReportJsonData<Event>();
    event.mode_level = level;
    return event;
}

template<class Event>
Event& NewItemEvent(int characterId, int number) {
    Event& event = NewEvent<Event>(LevelControl::I().LevelId());
    event.item_id = characterId;
    event.item_number = number;
    event.item_count = Fight::FightManager::Instance()->GetCharacterCount(characterId);
    return event;
}

}

void ReportControl::Report_game_start() {
    int level = LevelControl::I().LevelId();
    ReportManager::Instance()->NewReportGameStart(NewEvent<game_start>(level), level);
}

// The level number has already moved on.
void ReportControl::Report_game_complete() {
    int level = LevelControl::I().LevelId() - 1;
    ReportManager::Instance()->NewReportGameComplete(NewEvent<game_complete>(level), level);
}

void ReportControl::Report_game_fail() {
    int level = LevelControl::I().LevelId();
    ReportManager::Instance()->NewReportGameFail(NewEvent<game_fail>(level), level);
}

void ReportControl::Report_GetCharacter(int characterId) {
    ReportManager::Instance()->NewReport_item_get(NewItemEvent<item_get>(characterId, 1));
}

void ReportControl::Report_CompoundCharacter(int characterId) {
    const CharacterConfig* merged = ConfigMgr::Instance().GetCompound(characterId);
    if (!merged) return;
    Report_GetCharacter(merged->id);
    ReportManager::Instance()->NewReport_item_cost(NewItemEvent<item_cost>(characterId, 2));
}

}
