#include "framework/media/AudioCompositeBase.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/Utils.hpp"
#include "framework/media/AudioManager.hpp"

namespace GameFramework {

AudioCompositeBase::AudioCompositeBase(Ref<SceneObject> parent, int id, const std::string& name)
    : root_(Utils::NewSceneObject(parent, name)), ownObject_(root_), id_(id) {}

Own<AudioAction> AudioCompositeBase::NewAudio(int audioId, bool endless) {
    const AudioData* row = AudioManager::Instance().GetAudioData(audioId);
    if (!row || row->Ptype < AudioActionType::Once || row->Ptype > AudioActionType::LoopFade) return nullptr;
    AudioData data = *row;
    if (!endless && data.Ptype == AudioActionType::Loop) data.Ptype = AudioActionType::Once;
    if (!endless && data.Ptype == AudioActionType::LoopFade) data.Ptype = AudioActionType::Fade;
    return Make<AudioAction>(
        data, root_,
        AudioAction::Handlers{{this, &AudioCompositeBase::OnStarted}, {this, &AudioCompositeBase::OnEnded}});
}

void AudioCompositeBase::Start(Own<AudioAction> action) {
    actions_.push_back(action);
    action->Play();
}

void AudioCompositeBase::OnStarted(AudioAction& action) {
    MsgDispatcher::SendMessage(GlobalEventType::AudioPlayStart, {action.GetAudioGuid()});
}

void AudioCompositeBase::OnEnded(AudioAction& action, bool heardOut) {
    Own<AudioCompositeBase> self(this);
    std::erase_if(actions_, [&](const auto& each) { return each.Get() == &action; });
    if (heardOut) MsgDispatcher::SendMessage(GlobalEventType::AudioPlayEnd, {action.GetAudioGuid()});
    OnLeft();
    LeaveWhenSilent();
}

void AudioCompositeBase::LeaveWhenSilent() {
    if (!dropped_ || !actions_.empty()) return;
    Destroy(ownObject_);
    AudioManager::Instance().Forget(id_);
}

void AudioCompositeBase::Stop(VoiceType voiceType) {
    for (const Own<AudioAction>& action : std::vector(actions_))
        if (voiceType == VoiceType::All || action->VoiceType() == voiceType) action->Stop();
}

void AudioCompositeBase::StopByGUID(int guid) {
    for (const Own<AudioAction>& action : std::vector(actions_))
        if (action->GetAudioGuid() == guid) action->Stop();
}

void AudioCompositeBase::Pause(bool pause) {
    for (const Own<AudioAction>& action : std::vector(actions_)) action->Pause(pause);
}

void AudioCompositeBase::Drop() {
    dropped_ = true;
    Stop(VoiceType::All);
    LeaveWhenSilent();
}

void AudioCompositeBase::Cut() {
    Drop();
    for (const Own<AudioAction>& action : std::vector(actions_)) action->Cut();
}

std::vector<int> AudioParallel::Play(const std::vector<int>& ids) {
    std::vector<int> guids;
    for (int id : ids) {
        Own<AudioAction> action = NewAudio(id);
        guids.push_back(action ? action->GetAudioGuid() : 0);
        if (action) Start(action);
    }
    return guids;
}

std::vector<int> AudioParallel::Play(Ref<SceneObject> target, const std::vector<int>& ids) {
    if (!target) return {};
    root_ = target;
    return Play(ids);
}

std::vector<int> AudioSequence::Play(const std::vector<int>& ids) {
    for (int id : ids)
        if (Own<AudioAction> action = NewAudio(id, false)) queue_.push_back(action);
    PlayNext();
    return {};
}

void AudioSequence::PlayNext() {
    if (!actions_.empty() || queue_.empty()) return;
    Own<AudioAction> next = queue_.front();
    queue_.erase(queue_.begin());
    Start(next);
}

void AudioSequence::Stop(VoiceType) {
    queue_.clear();
    AudioCompositeBase::Stop(VoiceType::All);
}

std::vector<int> AudioSingle::Play(const std::vector<int>& ids) {
    next_ = ids.empty() ? nullptr : NewAudio(ids.front());
    AudioCompositeBase::Stop(VoiceType::All);
    PlayNext();
    return {};
}

void AudioSingle::PlayNext() {
    if (actions_.empty() && next_) Start(std::exchange(next_, nullptr));
}

void AudioSingle::Stop(VoiceType) {
    next_ = nullptr;
    AudioCompositeBase::Stop(VoiceType::All);
}

}
