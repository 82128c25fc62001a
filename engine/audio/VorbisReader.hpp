#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// The samples of an Ogg Vorbis file, with 16 bits each and interleaved channels.
class VorbisReader {
public:
    // Throws Error if the file is anything else.
    explicit VorbisReader(std::shared_ptr<const std::string> file);
    ~VorbisReader();

    int Channels() const;
    int Rate() const;
    double Seconds() const;

    void Seek(double seconds);
    // Reads this many moments, or fewer at the end. If it loops, the start follows without a gap.
    std::vector<std::int16_t> Read(std::size_t moments, bool loop = false);

private:
    struct File;
    std::unique_ptr<File> file_;
};

}
