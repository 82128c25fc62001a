#pragma once
#include "engine/render/SortingLayer.hpp"
#include "game/base/AudioDefine.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tools/Extension.hpp"

// How the field answers what happens on it.
namespace Proj_vekt {

inline void PlaySound(int audioId, AudioCompositeType kind = AudioCompositeType::Parallel) {
    Extension::PlayerVoice(GameModule::Audio(), kind, audioId);
}

// For parts that not every model has.
inline void ShowPart(const Ref<SceneObject>& part, bool on) {
    if (part) part->SetActive(on);
}

// An effect of the table at a point of the field, above whatever stands there. Its number closes it.
inline int ShowEffect(int id, Vec3 position) {
    return GameModule::Effect().Show(id, position, nullptr, static_cast<int>(SortingLayer::Default), 1);
}

}
