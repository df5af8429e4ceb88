/*
 * Renders SVGs with librsvg and keeps the compressed pixels in files named by a fingerprint of
 * what decides the look. draw() tries such a file first and renders only if none is usable. The
 * constructor points fontconfig to settings beside the font, so a Painter must exist before
 * fontconfig is first used in the process.
 */
#include "Painter.h"

#include <librsvg/rsvg.h>
#include <zlib.h>

#include <chrono>
#include <cstdlib>

#include "Canvas.h"

namespace {

// Raise it when the same SVG shall come out differently.
constexpr const char* version = "2";
// draw() renews the time of each file it uses, so only drawings that nobody asks for reach this
// age.
constexpr auto remembered = std::chrono::hours(24 * 30);

Bitmap render(const Drawing& drawing, double scale) {
  // Checked before rendering to learn the line of a mistake. Lines count from 1, hence the - 1 to
  // find the source place of that SVG line; without such a list the place of the whole drawing is
  // told.
  if (const auto mistake = xmlMistake(drawing.svg))
    throw Fault(drawing.lines.empty() ? drawing.place : drawing.lines.at(std::size_t(mistake->line) - 1),
                mistake->text);
  GError* error = nullptr;
  // Copies the message before the error is freed; GLib may also have left none.
  const auto failed = [&] {
    const std::string text = error ? error->message : "cannot be drawn";
    g_clear_error(&error);
    return Fault(drawing.place, text);
  };
  RsvgHandle* handle = rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(drawing.svg.data()),
                                                 drawing.svg.size(), &error);
  if (!handle) throw failed();
  // Fractions of a pixel are cut off: 25 at scale 0.5 gives 12. draw() computes the size in the
  // same way, and its size check relies on that.
  Bitmap bitmap(int(drawing.size.width * scale), int(drawing.size.height * scale));
  const RsvgRectangle area{0, 0, double(bitmap.width), double(bitmap.height)};
  const bool isDrawn = rsvg_handle_render_document(handle, Canvas(bitmap), &area, &error);
  // Released before the check, so that the throw does not leak the handle.
  g_object_unref(handle);
  if (!isDrawn) throw failed();
  return bitmap;
}

}  // namespace

Painter::Painter(fs::path memory, const fs::path& font)
    : memory_(std::move(memory)), fontKey_(fingerprint(readFile(font))) {
  // Fonts of this machine would make drawings look different elsewhere.
  const fs::path settings = fs::absolute(font).parent_path() / "fonts.conf";
  const std::string text =
      "<?xml version=\"1.0\"?><!DOCTYPE fontconfig SYSTEM \"fonts.dtd\"><fontconfig>"
      "<dir prefix=\"relative\">.</dir><cachedir prefix=\"xdg\">fontconfig</cachedir></fontconfig>";
  // Who only runs the tests may not own the folder.
  if (!fs::exists(settings) || readFile(settings) != text) writeFile(settings, text);
  setenv("FONTCONFIG_FILE", settings.c_str(), 1);
}

std::string Painter::key(const Drawing& drawing, double scale) const {
  // The font counts only where there is text, so a new font leaves the other remembered drawings
  // valid.
  const bool hasText = drawing.svg.find("<text") != std::string::npos;
  return fingerprint(std::string(version) + ' ' + std::to_string(scale) + ' ' + (hasText ? fontKey_ : "") +
                     drawing.svg);
}

Bitmap Painter::draw(const Drawing& drawing, double scale) const {
  const std::string name = key(drawing, scale);
  // The first two characters become a subfolder, which keeps the folders small.
  const fs::path file = memory_ / name.substr(0, 2) / name.substr(2);
  Bitmap bitmap(int(drawing.size.width * scale), int(drawing.size.height * scale));
  const uLong size = uLong(bitmap.pixels.size() * 4);
  if (fs::exists(file)) {
    const std::string packed = readFile(file);
    // In: the room in the bitmap; out: the bytes written. A damaged file or one of another length
    // fails the test and is drawn anew.
    uLongf unpacked = size;
    if (uncompress(reinterpret_cast<Bytef*>(bitmap.pixels.data()), &unpacked,
                   reinterpret_cast<const Bytef*>(packed.data()), uLong(packed.size())) == Z_OK &&
        unpacked == size) {
      // If the time cannot be set, the file only seems older than it is; the bitmap is still good.
      std::error_code ignored;
      fs::last_write_time(file, fs::file_time_type::clock::now(), ignored);
      return bitmap;
    }
  }
  bitmap = render(drawing, scale);
  // compressBound gives the worst case, so the buffer suffices; level 1 prefers speed to size.
  std::string packed(compressBound(size), 0);
  uLongf packedSize = uLongf(packed.size());
  compress2(reinterpret_cast<Bytef*>(packed.data()), &packedSize,
            reinterpret_cast<const Bytef*>(bitmap.pixels.data()), size, 1);
  packed.resize(packedSize);
  writeFile(file, packed);
  return bitmap;
}

void Painter::forgetOld() const {
  const auto oldest = fs::file_time_type::clock::now() - remembered;
  std::error_code ignored;
  for (const auto& entry : fs::recursive_directory_iterator(memory_))
    if (entry.is_regular_file(ignored) && entry.last_write_time(ignored) < oldest)
      fs::remove(entry.path(), ignored);
}
