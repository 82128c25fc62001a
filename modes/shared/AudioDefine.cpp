#include "modes/shared/AudioDefine.hpp"

namespace Proj_morlu {

int AudioDefine::PlayAudio(int soundId, AudioCompositeType type) {
    std::vector<int> playing = UIAudioManager::Instance().Play(type, {soundId});
    return playing.empty() ? -1 : playing.front();
}

}
