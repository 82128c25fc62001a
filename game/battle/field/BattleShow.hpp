#pragma once
#include "engine/render/SortingLayer.hpp"
#include "game/base/GameModule.hpp"
#include "game/base/tools/Extension.hpp"

// Helpers that show and play what happens on the field.
namespace Proj_vekt {

inline void PlaySound(int audioId, AudioCompositeType kind = AudioCompositeType::Parallel) {
    Extension::PlayerVoice(GameModule::Audio(), kind, audioId);
}

// For parts that not every model has.
inline void ShowPart(const Ref<SceneObject>& part, bool on) {
    if (part) part->SetActive(on);
}

// Shows an effect from the table at a point on the field, above whatever stands there. Returns its number, to close it.
inline int ShowEffect(int id, Vec3 position) {
    return GameModule::Effect().Show(id, position, nullptr, static_cast<int>(SortingLayer::Default), 1);
}

}
