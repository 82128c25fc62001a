#include "engine/audio/AudioClip.hpp"
#include <vorbis/vorbisfile.h>

namespace engine {
namespace {

struct Sound {
    float seconds = 0;
    std::shared_ptr<const SoundBuffer> buffer;
};

Sound Decode(std::string_view oggVorbis) {
    std::string_view rest = oggVorbis;
    const ov_callbacks readFromText{[](void* to, std::size_t size, std::size_t count, void* from) {
                                        auto& text = *static_cast<std::string_view*>(from);
                                        const std::size_t bytes = std::min(size * count, text.size());
                                        std::memcpy(to, text.data(), bytes);
                                        text.remove_prefix(bytes);
                                        return bytes / size;
                                    },
                                    nullptr, nullptr, nullptr};
    OggVorbis_File file;
    if (ov_open_callbacks(&rest, &file, nullptr, 0, readFromText) != 0) throw Error("This is no Ogg Vorbis sound");
    const std::unique_ptr<OggVorbis_File, int (*)(OggVorbis_File*)> closeLater(&file, ov_clear);

    const vorbis_info& info = *ov_info(&file, -1);
    std::vector<std::int16_t> values;
    std::array<char, 4096> block;
    int section = 0;
    for (long bytes; (bytes = ov_read(&file, block.data(), block.size(), 0, 2, 1, &section)) != 0;) {
        if (bytes < 0) continue; // a damaged place
        const auto* samples = reinterpret_cast<const std::int16_t*>(block.data());
        values.insert(values.end(), samples, samples + bytes / 2);
    }
    const double moments = static_cast<double>(values.size()) / info.channels;
    return {static_cast<float>(moments / static_cast<double>(info.rate)),
            SoundBuffer::Make(values, info.channels, static_cast<int>(info.rate))};
}

}

Ref<AudioClip> MakeAudioClip(std::string name, std::string_view oggVorbis) {
    Sound sound = Decode(oggVorbis);
    return new AudioClip(std::move(name), sound.seconds, std::move(sound.buffer));
}

AssetWriter WriteAudioClip(std::string_view oggVorbis) {
    AssetWriter out;
    out.PutText(oggVorbis);
    return out;
}

MakeAsset ReadAudioClip(const std::string& name, AssetReader& data) {
    Sound sound = Decode(data.GetText());
    return [=](const UsedAssets&) { return new AudioClip(name, sound.seconds, sound.buffer); };
}

}
