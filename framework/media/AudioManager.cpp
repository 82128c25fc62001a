#include "framework/media/AudioManager.hpp"
#include "engine/base/Log.hpp"
#include "engine/base/Text.hpp"
#include "engine/scene/World.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/core/HostServices.hpp"
#include "framework/core/MsgDispatcher.hpp"
#include "framework/core/Utils.hpp"
#include "framework/media/UIAudioManager.hpp"
#include "framework/resources/KeywordEncryption.hpp"
#include "framework/resources/ResourcesModule.hpp"
#include "framework/storage/AppSetting.hpp"
#include "framework/storage/ConfigRead.hpp"
#include "framework/storage/GlobalData.hpp"
#include "framework/ui/UIModule.hpp"

namespace GameFramework {
namespace {

constexpr int MinNodeId = 1, MaxNodeId = 10000;
// Sounds under this folder are short and go to the host's player.
constexpr const char* ShortSounds = "audio/once";

}

AudioManager& AudioManager::Instance() {
    static AudioManager& instance = *new AudioManager;
    return instance;
}

void AudioManager::InitAudioManager() {
    if (ready_) return;
    if (!ConfigRead::configRes) return CLog::Error("Audio:配置文件AB资源为null");
    CLog::Log(LogTAG::Audio, "Audio:设置音频数据");
    std::vector<AudioData> rows;
    for (AudioData& row : ConfigRead::ReadConfigList<AudioData>("AudioConfig")) {
        bool repeated = std::any_of(rows.begin(), rows.end(), [&](const AudioData& each) { return each.id == row.id; });
        if (repeated)
            CLog::Error(Format("表[音效表]中有相同键({0})", row.id));
        else
            rows.push_back(std::move(row));
    }
    InitAudioManager(rows);
}

void AudioManager::InitAudioManager(const std::vector<AudioData>& rows) {
    if (ready_) return;
    ready_ = true;
    rows_.Clear();
    for (const AudioData& row : rows)
        if (!rows_.Add(row.id, row)) throw Error("There are two sounds with the id " + std::to_string(row.id));
    PreloadHostAudio();
}

void AudioManager::PreloadHostAudio() {
    Log("开始预加载音频");
    auto services = GameFrameEntry::GetModule<ResourcesModule>().bundleServices;
    std::string paths;
    hostPaths_.clear();
    for (const auto& [id, row] : rows_) {
        std::string lower = ToLower(row.ResPath);
        if (lower.find(ShortSounds) == std::string::npos) continue;
        std::size_t name = row.ResPath.rfind('/') + 1;
        std::string file = lower.substr(0, name) + row.ResPath.substr(name);
        std::string path =
            AppSetting::PlatformName() + "/" + KeywordEncryption::GetValue(AppSetting::ReruRizaName()) + "/" + file;
        if (RawAssetInfo raw = services ? services->GetRawAssetInfo(file) : RawAssetInfo(); !raw.IsInAPP)
            path = raw.LocalPath;
        CLog::Log(LogTAG::Audio, "SDK加载音频路径：" + path);
        paths += path + ",";
        hostPaths_[id] = path;
    }
    Host().PreloadEffect(paths);
    Root();
    MoveAudioListen(AudioMode::A2D);
}

std::string AudioManager::GetAndroidAudioID(int id) const {
    auto found = hostPaths_.find(id);
    return found == hostPaths_.end() ? std::string() : found->second;
}

Ref<SceneObject> AudioManager::Root() {
    if (root_) return root_;
    root_ = Utils::NewSceneObject(nullptr, "AudioRoot");
    TheWorld().Keep(root_);
    return root_;
}

void AudioManager::MoveAudioListen(AudioMode mode) {
    if (!listener_) listener_ = Utils::NewSceneObject(nullptr, "AudioListener")->Add<AudioListener>();
    if (mode != AudioMode::A2D) return;
    if (Ref<Camera> camera = GameFrameEntry::GetModule<UIModule>().UICamera)
        listener_->Node().SetParent(&camera->Node(), KeepPose::Local);
}

Own<AudioCompositeBase> AudioManager::CreateNode(AudioCompositeType type, Ref<SceneObject> parent) {
    int id = Utils::RandomId(MinNodeId, MaxNodeId, groups_.Keys());
    std::string number = std::to_string(id);
    if (!root_) {
        Log("m_AudioRoot是空 播放音频");
        Root();
        MoveAudioListen(AudioMode::A2D);
    }
    if (!parent) parent = root_;
    Own<AudioCompositeBase> group;
    if (type == AudioCompositeType::Single) group = Make<AudioSingle>(parent, id, "single_" + number);
    if (type == AudioCompositeType::Sequence) group = Make<AudioSequence>(parent, id, "sequence_" + number);
    if (type == AudioCompositeType::Parallel) group = Make<AudioParallel>(parent, id, "parallel_" + number);
    if (group) groups_[id] = group;
    return group;
}

void AudioManager::DestroyNode(int id) {
    if (Own<AudioCompositeBase> group = groups_.Get(id)) group->Drop();
}

void AudioManager::ClearNode() {
    for (int id : groups_.Keys())
        if (Own<AudioCompositeBase> group = groups_.Get(id)) group->Cut();
    groups_.Clear();
    rows_.Clear();
    ready_ = false;
}

void AudioManager::Destroy() {
    Host().EndEffects();
    SceneAudioManager::Instance().Destroy();
    ClearNode();
    engine::Destroy(std::exchange(root_, nullptr));
    if (listener_) engine::Destroy(&std::exchange(listener_, nullptr)->Node());
    UIAudioManager::Destroy();
}

void AudioManager::SetMusicGameVolume(VoiceType voiceType, float volume) {
    if (voiceType == VoiceType::Music) GlobalData::MusicGameVolume = volume;
    if (voiceType == VoiceType::Sound) GlobalData::SoundGameVolume = volume;
    MsgDispatcher::SendMessage(GlobalEventType::GlobalVolumeChange, {voiceType, volume});
}

void AudioManager::SetGameVolume(float volume) {
    SetMusicGameVolume(VoiceType::Music, volume);
    SetMusicGameVolume(VoiceType::Sound, volume);
}

}
