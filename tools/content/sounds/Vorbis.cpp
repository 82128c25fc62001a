#include "engine/base/Object.hpp"
#include "tools/content/sounds/Sound.hpp"
#include <vorbis/vorbisenc.h>

namespace content {

namespace {

constexpr float Quality = 0.35f;
constexpr std::size_t Block = 4096;

}

std::string EncodeVorbis(const Sound& sound) {
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, sound.channels, SampleRate, Quality) != 0)
        throw engine::Error("The sound can't be encoded");
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state state;
    vorbis_analysis_init(&state, &info);
    vorbis_block block;
    vorbis_block_init(&state, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1); // always the same number, so that equal sounds make equal files

    std::string file;
    ogg_page page;
    auto append = [&] {
        file.append(reinterpret_cast<const char*>(page.header), static_cast<std::size_t>(page.header_len));
        file.append(reinterpret_cast<const char*>(page.body), static_cast<std::size_t>(page.body_len));
    };
    ogg_packet head, comments, code;
    vorbis_analysis_headerout(&state, &comment, &head, &comments, &code);
    for (ogg_packet* packet : {&head, &comments, &code}) ogg_stream_packetin(&stream, packet);
    while (ogg_stream_flush(&stream, &page)) append();

    for (std::size_t from = 0; from <= sound.Frames(); from += Block) {
        std::size_t count = std::min(Block, sound.Frames() - from);
        float** channels = vorbis_analysis_buffer(&state, Block);
        for (std::size_t i = 0; i < count; ++i)
            for (std::size_t c = 0; c < std::size_t(sound.channels); ++c)
                channels[c][i] = sound.samples[(from + i) * std::size_t(sound.channels) + c];
        vorbis_analysis_wrote(&state, static_cast<int>(count));
        if (count > 0 && count < Block) vorbis_analysis_wrote(&state, 0); // the end
        while (vorbis_analysis_blockout(&state, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&state, &packet)) {
                ogg_stream_packetin(&stream, &packet);
                while (ogg_stream_pageout(&stream, &page)) append();
            }
        }
    }
    while (ogg_stream_flush(&stream, &page)) append();

    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return file;
}

}
