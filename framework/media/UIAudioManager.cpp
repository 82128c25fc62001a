#include "framework/media/UIAudioManager.hpp"
#include "engine/base/Text.hpp"
#include "framework/core/CLog.hpp"
#include "framework/media/AudioManager.hpp"

namespace GameFramework {
namespace {

constexpr std::size_t Parallel = 0, Single = 2;

UIAudioManager uiAudio;

}

UIAudioManager& UIAudioManager::Instance() { return uiAudio; }

void UIAudioManager::Destroy() { uiAudio = {}; }

std::vector<int> UIAudioManager::Play(AudioCompositeType type, const std::vector<int>& ids) {
    if (type < AudioCompositeType::Parallel || type > AudioCompositeType::Single) return {};
    Own<AudioCompositeBase>& group = groups_[static_cast<std::size_t>(type) - 1];
    if (!group) group = AudioManager::Instance().CreateNode(type);
    return group->Play(ids);
}

void UIAudioManager::StopParallelAudioByGUID(int guid) {
    if (groups_[Parallel]) groups_[Parallel]->StopByGUID(guid);
}

void UIAudioManager::StopAll() {
    for (Own<AudioCompositeBase>& group : groups_)
        if (group) std::exchange(group, nullptr)->Drop();
}

void UIAudioManager::PauseAll(bool pause) {
    for (const Own<AudioCompositeBase>& group : groups_)
        if (group) group->Pause(pause);
}

void UIAudioManager::PauseParallerNode(bool pause) {
    if (groups_[Parallel]) groups_[Parallel]->Pause(pause);
}

void UIAudioManager::StopParallelNode(VoiceType voiceType) {
    CLog::Log(LogTAG::Audio, Format("StopParallelNode==StopParallelNode[{0}]", static_cast<int>(voiceType)));
    if (groups_[Parallel]) groups_[Parallel]->Stop(voiceType);
}

void UIAudioManager::StopSingleNode(bool stop) {
    if (stop && groups_[Single]) std::exchange(groups_[Single], nullptr)->Drop();
}

SceneAudioManager& SceneAudioManager::Instance() {
    static SceneAudioManager instance;
    return instance;
}

void SceneAudioManager::Play(AudioCompositeType type, Ref<SceneObject> target, const std::vector<int>& ids) {
    if (type != AudioCompositeType::Parallel) return;
    AudioManager::Instance().MoveAudioListen(AudioMode::A3D);
    if (!group_) group_ = AudioManager::Instance().CreateNode(type);
    group_->Play(target, ids);
}

void SceneAudioManager::StopAll() {
    if (group_) std::exchange(group_, nullptr)->Drop();
}

void SceneAudioManager::PauseAll(bool pause) {
    if (group_) group_->Pause(pause);
}

}
