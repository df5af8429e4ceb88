/*
 * Holds the work on pixels: copying a picture into an atlas, halving it, and writing it as PNG.
 * writePng() cuts the rows into strips, which are filtered and deflated in parallel and then
 * joined in order into a single zlib stream. For that each strip has to end on a whole byte, and
 * only the last may close the stream. The checksums of the strips are combined into the one that
 * the stream needs at its end.
 */
#include "Bitmap.h"

#include <zlib.h>

#include <algorithm>
#include <stdexcept>

// Walks over the picture and its border and clamps the place it reads from. With a width of 10 and
// a border of 4 the columns run from -4 to 13, where -4 to -1 read column 0 and 10 to 13 read
// column 9. What falls outside this bitmap is left out. The picture needs at least one pixel, or
// the clamp has no valid range.
void Bitmap::place(const Bitmap& picture, int x, int y, int border) {
  for (int row = -border; row < picture.height + border; ++row) {
    const int from = std::clamp(row, 0, picture.height - 1);
    if (y + row < 0 || y + row >= height) continue;
    for (int column = -border; column < picture.width + border; ++column)
      if (x + column >= 0 && x + column < width)
        at(x + column, y + row) = picture.at(std::clamp(column, 0, picture.width - 1), from);
  }
}

Bitmap Bitmap::halved() const {
  // An odd last row or column is dropped: 5 pixels become 2.
  Bitmap half(width / 2, height / 2);
  for (int y = 0; y < half.height; ++y)
    for (int x = 0; x < half.width; ++x) {
      std::uint32_t result = 0;
      for (int shift = 0; shift < 32; shift += 8) {
        // Starting at 2 rounds the quarter to the nearest: 255, 255, 0 and 0 give 512 / 4 = 128.
        // As the colours are premultiplied, clear pixels do not tint the result.
        std::uint32_t sum = 2;
        for (const std::uint32_t pixel :
             {at(2 * x, 2 * y), at(2 * x + 1, 2 * y), at(2 * x, 2 * y + 1), at(2 * x + 1, 2 * y + 1)})
          sum += pixel >> shift & 255;
        result |= sum / 4 << shift;
      }
      half.at(x, y) = result;
    }
  return half;
}

namespace {

using Bytes = std::string;

// Highest byte first, as PNG and the end of a zlib stream want it.
void append(Bytes& out, std::uint32_t value) {
  for (int shift = 24; shift >= 0; shift -= 8) out += char(value >> shift & 255);
}

void appendChunk(Bytes& out, const char* type, const Bytes& data) {
  append(out, std::uint32_t(data.size()));
  // Taken after the length, because the checksum covers the type and the data but not the length.
  const std::size_t start = out.size();
  out.append(type, 4).append(data);
  append(out, std::uint32_t(
                  crc32(0, reinterpret_cast<const Bytef*>(out.data() + start), uInt(out.size() - start))));
}

// Rows as PNG stores them: straight alpha, each byte as its difference to the one above.
Bytes filteredRows(const Bitmap& bitmap, int first, int end) {
  const std::size_t rowBytes = std::size_t(bitmap.width) * 4;
  Bytes above(rowBytes, 0), row(rowBytes, 0), out;
  out.reserve((rowBytes + 1) * std::size_t(end - first));
  // Starts one row early, as the first row of a strip is stored as its difference to the last row
  // of the strip before. For row 0 the row above counts as zeros.
  for (int y = std::max(0, first - 1); y < end; ++y) {
    for (int x = 0; x < bitmap.width; ++x) {
      const std::uint32_t pixel = bitmap.at(x, y), alpha = pixel >> 24;
      for (int channel = 0; channel < 3; ++channel) {
        const std::uint32_t value = pixel >> (16 - 8 * channel) & 255;
        // Undoes the premultiplication with rounding: 64 at alpha 128 gives (16320 + 64) / 128 =
        // 128. A clear pixel has no colour to win back and gets 0, which also avoids dividing by
        // zero.
        row[std::size_t(x) * 4 + std::size_t(channel)] =
            char(alpha ? std::min(255u, (value * 255 + alpha / 2) / alpha) : 0);
      }
      row[std::size_t(x) * 4 + 3] = char(alpha);
    }
    if (y >= first) {
      // Each row begins with the number of its filter; 2 is the difference to the row above, which
      // wraps at 256.
      out += char(2);
      for (std::size_t i = 0; i < rowBytes; ++i) out += char(row[i] - above[i]);
    }
    above.swap(row);
  }
  return out;
}

Bytes deflated(const Bytes& data, bool isLast) {
  z_stream stream{};
  // The negative window size asks for bare deflate data without header and checksum, which
  // writePng() adds once for all strips.
  if (deflateInit2(&stream, 6, Z_DEFLATED, -15, 9, Z_FILTERED) != Z_OK) throw std::runtime_error("zlib");
  Bytes out(deflateBound(&stream, uLong(data.size())) + 16, 0);
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(data.data()));
  stream.avail_in = uInt(data.size());
  stream.next_out = reinterpret_cast<Bytef*>(out.data());
  stream.avail_out = uInt(out.size());
  // The buffer holds the worst case, so one call is enough. The sync flush fills up to a whole
  // byte and leaves the stream open, so that the next strip can follow.
  deflate(&stream, isLast ? Z_FINISH : Z_SYNC_FLUSH);
  out.resize(out.size() - stream.avail_out);
  deflateEnd(&stream);
  return out;
}

}  // namespace

// The rows are packed in strips, all at once: a large atlas takes a moment, not seconds.
void writePng(const Bitmap& bitmap, const fs::path& path) {
  constexpr int stripRows = 128;
  const int strips = (bitmap.height + stripRows - 1) / stripRows;
  struct Strip {
    Bytes packed;
    uLong sum = 0;
    std::size_t size = 0;
  };
  std::vector<Strip> done{std::size_t(strips)};
  inParallel(std::size_t(strips), [&](std::size_t i) {
    // 300 rows make three strips, which begin at 0, 128 and 256; the last has 44 rows.
    const int first = int(i) * stripRows;
    const Bytes rows = filteredRows(bitmap, first, std::min(first + stripRows, bitmap.height));
    done[i] = {deflated(rows, int(i) == strips - 1),
               adler32(1, reinterpret_cast<const Bytef*>(rows.data()), uInt(rows.size())), rows.size()};
  });

  Bytes header;
  append(header, std::uint32_t(bitmap.width));
  append(header, std::uint32_t(bitmap.height));
  header += {8, 6, 0, 0, 0};  // 8 bits a channel, colour with alpha
  Bytes data("\x78\x9c", 2);
  uLong sum = 1;
  for (const Strip& strip : done) {
    data += strip.packed;
    // Needs the length of the unpacked rows, not of the packed ones, and the strips in their
    // order.
    sum = adler32_combine(sum, strip.sum, z_off_t(strip.size));
  }
  append(data, std::uint32_t(sum));

  Bytes png("\x89PNG\r\n\x1a\n", 8);
  appendChunk(png, "IHDR", header);
  appendChunk(png, "IDAT", data);
  appendChunk(png, "IEND", {});
  writeFile(path, png);
}
