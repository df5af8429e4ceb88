/*
 * Encodes a stereo sound as Ogg Vorbis in memory. Samples go into the analysis state, come out as
 * blocks, become packets and then pages, whose bytes are appended to one string. An Encoder serves
 * a single sound, as encode() ends the stream and moves the string out.
 */
#include "Ogg.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <stdexcept>

namespace {

class Encoder {
 public:
  explicit Encoder(double quality) {
    vorbis_info_init(&info_);
    if (vorbis_encode_init_vbr(&info_, 2, sampleRate, float(quality)) != 0)
      throw std::runtime_error("cannot write Ogg Vorbis");
    vorbis_comment_init(&comment_);
    vorbis_analysis_init(&state_, &info_);
    vorbis_block_init(&state_, &block_);
    // A fixed serial number rather than a random one keeps equal sounds equal byte for byte.
    ogg_stream_init(&stream_, 1);
  }
  ~Encoder() {
    // In reverse order of the setup, since the later structures refer to the earlier ones.
    ogg_stream_clear(&stream_);
    vorbis_block_clear(&block_);
    vorbis_dsp_clear(&state_);
    vorbis_comment_clear(&comment_);
    vorbis_info_clear(&info_);
  }
  Encoder(const Encoder&) = delete;

  std::string encode(const Sound& sound) {
    ogg_packet head, comments, codes;
    vorbis_analysis_headerout(&state_, &comment_, &head, &comments, &codes);
    for (ogg_packet* packet : {&head, &comments, &codes}) ogg_stream_packetin(&stream_, packet);
    // A flush closes the page even if it is not full, because audio must begin on a fresh page
    // after the three headers.
    takePages(ogg_stream_flush);

    constexpr std::size_t most = 4096;
    for (std::size_t from = 0; from < sound.length(); from += most) {
      const std::size_t count = std::min(most, sound.length() - from);
      float** buffer = vorbis_analysis_buffer(&state_, int(count));
      for (int side : {0, 1}) std::copy_n(sound.sides[side].begin() + long(from), count, buffer[side]);
      vorbis_analysis_wrote(&state_, int(count));
      takeBlocks();
    }
    // A count of 0 marks the end; the blocks still held back come out now, the last one flagged as
    // such.
    vorbis_analysis_wrote(&state_, 0);
    takeBlocks();
    return std::move(file_);
  }

 private:
  void takeBlocks() {
    while (vorbis_analysis_blockout(&state_, &block_) == 1) {
      vorbis_analysis(&block_, nullptr);
      vorbis_bitrate_addblock(&block_);
      for (ogg_packet packet; vorbis_bitrate_flushpacket(&state_, &packet);) {
        ogg_stream_packetin(&stream_, &packet);
        takePages(ogg_stream_pageout);
      }
    }
  }
  void takePages(int (*take)(ogg_stream_state*, ogg_page*)) {
    for (ogg_page page; take(&stream_, &page) != 0;) {
      file_.append(reinterpret_cast<char*>(page.header), std::size_t(page.header_len));
      file_.append(reinterpret_cast<char*>(page.body), std::size_t(page.body_len));
    }
  }

  vorbis_info info_;
  vorbis_comment comment_;
  vorbis_dsp_state state_;
  vorbis_block block_;
  ogg_stream_state stream_;
  std::string file_;
};

}  // namespace

std::string oggFile(const Sound& sound, double quality) { return Encoder(quality).encode(sound); }
