#include "engine/audio/VorbisReader.hpp"
#include "engine/base/Ref.hpp"
#include <algorithm>
#include <cstring>
#include <vorbis/vorbisfile.h>

namespace engine {

struct VorbisReader::File {
    std::shared_ptr<const std::string> bytes;
    std::size_t place = 0;
    OggVorbis_File vorbis{};

    static std::size_t Read(void* to, std::size_t size, std::size_t count, void* from) {
        File& file = *static_cast<File*>(from);
        const std::size_t length = std::min(size * count, file.bytes->size() - file.place);
        std::memcpy(to, file.bytes->data() + file.place, length);
        file.place += length;
        return length / size;
    }
    static int Seek(void* of, ogg_int64_t offset, int from) {
        File& file = *static_cast<File*>(of);
        const auto size = static_cast<ogg_int64_t>(file.bytes->size());
        if (from == SEEK_CUR) offset += static_cast<ogg_int64_t>(file.place);
        if (from == SEEK_END) offset += size;
        if (offset < 0 || offset > size) return -1;
        file.place = static_cast<std::size_t>(offset);
        return 0;
    }
    static long Tell(void* of) { return static_cast<long>(static_cast<File*>(of)->place); }
};

VorbisReader::VorbisReader(std::shared_ptr<const std::string> file) : file_(new File{std::move(file)}) {
    const ov_callbacks callbacks{&File::Read, &File::Seek, nullptr, &File::Tell};
    if (ov_open_callbacks(file_.get(), &file_->vorbis, nullptr, 0, callbacks) != 0)
        throw Error("This is no Ogg Vorbis sound");
}

VorbisReader::~VorbisReader() { ov_clear(&file_->vorbis); }

int VorbisReader::Channels() const { return ov_info(&file_->vorbis, -1)->channels; }
int VorbisReader::Rate() const { return static_cast<int>(ov_info(&file_->vorbis, -1)->rate); }
double VorbisReader::Seconds() const { return ov_time_total(&file_->vorbis, -1); }

void VorbisReader::Seek(double seconds) { ov_time_seek(&file_->vorbis, std::clamp(seconds, 0.0, Seconds())); }

std::vector<std::int16_t> VorbisReader::Read(std::size_t moments, bool loop) {
    std::vector<std::int16_t> samples(moments * static_cast<std::size_t>(Channels()));
    const std::size_t size = samples.size() * sizeof(std::int16_t);
    std::size_t done = 0;
    int section = 0;
    for (bool begun = false; done < size;) {
        const long bytes = ov_read(&file_->vorbis, reinterpret_cast<char*>(samples.data()) + done,
                                   static_cast<int>(std::min<std::size_t>(size - done, 1 << 20)), 0, 2, 1, &section);
        if (bytes == OV_HOLE) continue; // damaged data
        if (bytes > 0) {
            done += static_cast<std::size_t>(bytes);
            begun = false;
        } else if (!loop || std::exchange(begun, true) || ov_pcm_seek(&file_->vorbis, 0) != 0) {
            break;
        }
    }
    samples.resize(done / sizeof(std::int16_t));
    return samples;
}

}
