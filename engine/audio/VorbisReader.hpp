#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// The samples of an Ogg Vorbis file: 16 bits each, those of all channels of a moment together.
class VorbisReader {
public:
    // Raises Error for anything else.
    explicit VorbisReader(std::shared_ptr<const std::string> file);
    ~VorbisReader();

    int Channels() const;
    int Rate() const;
    double Seconds() const;

    void Seek(double seconds);
    // The next `moments`: fewer at the end, unless it loops; then the beginning follows without a gap.
    std::vector<std::int16_t> Read(std::size_t moments, bool loop = false);

private:
    struct File;
    std::unique_ptr<File> file_;
};

}
