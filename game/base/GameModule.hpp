#pragma once
#include "framework/core/FsmManager.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/InputManager.hpp"
#include "framework/core/ReruRizaLogicModule.hpp"
#include "framework/core/TimeModule.hpp"
#include "framework/media/EffectModule.hpp"
#include "framework/media/UIAudioManager.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "framework/ui/LangModule.hpp"
#include "framework/ui/UIModule.hpp"
#include "game/base/ads/ADHelper.hpp"
#include "game/base/save/LocalDataManager.hpp"
#include "game/base/tables/ConfigMgr.hpp"

namespace Proj_vekt {

// Shortcuts to what the whole game uses, as in GameModule::UI().Show<TipsUI>().
struct GameModule {
    static ResourcesModule& Resources() { return GameFrameEntry::GetModule<ResourcesModule>(); }
    static UIModule& UI() { return GameFrameEntry::GetModule<UIModule>(); }
    static EffectModule& Effect() { return GameFrameEntry::GetModule<EffectModule>(); }
    static TimeModule& Time() { return GameFrameEntry::GetModule<TimeModule>(); }
    static LangModule& Lang() { return GameFrameEntry::GetModule<LangModule>(); }
    static ReruRizaLogicModule& ReruRiza() { return GameFrameEntry::GetModule<ReruRizaLogicModule>(); }
    static FsmManager& Fsm() { return GameFrameEntry::GetModule<FsmManager>(); }
    static Ref<InputManager> Input() { return InputManager::Instance(); }
    static ConfigMgr& Config() { return ConfigMgr::Instance(); }
    static UIAudioManager& Audio() { return UIAudioManager::Instance(); }
    static Ref<LocalDataManager> LocalData() { return DataManagerPool::Instance().GetModel<LocalDataManager>(); }
    static Proj_vekt::ADHelper& ADHelper() { return Proj_vekt::ADHelper::Instance(); }
};

}
