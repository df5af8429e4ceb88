/*
 * Encodes small pictures as PNG and JPEG and checks what decodePicture() makes of them, including
 * files that are cut short, too wide or of another kind.
 */
#include "platform/data/Picture.h"

#include <gtest/gtest.h>
#include <turbojpeg.h>

#include "platform/data/Storage.h"
#include "support/TempFolder.h"

namespace {

Bytes pngOf(const Picture& picture) {
  // The folder lasts until the function returns, so the file is read into memory before that.
  const TempFolder folder;
  EXPECT_TRUE(writePng(picture, folder.path() + "/a.png"));
  Bytes bytes;
  realFileSystem()->read(folder.path() + "/a.png", bytes);
  return bytes;
}

Bytes jpegOf(const Picture& picture) {
  const tjhandle writer = tjInitCompress();
  unsigned char* data = nullptr;
  unsigned long size = 0;
  // The null pointer lets the library allocate the buffer, which is why it is copied and then
  // given back with tjFree(). A pitch of 0 means rows without gaps.
  tjCompress2(writer, picture.pixels.data(), picture.width, 0, picture.height, TJPF_RGBA, &data, &size,
              TJSAMP_444, 95, 0);
  const Bytes bytes(data, data + size);
  tjFree(data);
  tjDestroy(writer);
  return bytes;
}

// An opaque red pixel and a half transparent blue one, so a lost alpha would show.
const Picture corner{2, 1, {255, 0, 0, 255, 0, 0, 255, 128}};

TEST(Picture, PngKeepsEveryPixel) {
  const auto read = decodePicture(pngOf(corner));
  ASSERT_TRUE(read);
  EXPECT_EQ(read->width, 2);
  EXPECT_EQ(read->pixels, corner.pixels);
}

TEST(Picture, JpegIsOpaque) {
  // 8 * 8 pixels of 4 bytes are 256. JPEG is lossy and stores no alpha, hence the tolerance and
  // the 255 below.
  const auto read = decodePicture(jpegOf({8, 8, std::vector<std::uint8_t>(256, 200)}));
  ASSERT_TRUE(read);
  EXPECT_EQ(read->height, 8);
  EXPECT_NEAR(read->pixels[0], 200, 2);
  EXPECT_EQ(read->pixels[3], 255);
}

TEST(Picture, RefusesWhatIsNoneOrTooLarge) {
  const Bytes png = pngOf(corner);
  // The last 20 bytes include the closing chunk, which takes 12.
  const Bytes cutPng(png.begin(), png.end() - 20);
  const Picture wide{5000, 1, std::vector<std::uint8_t>(20000)};
  const Bytes jpeg = jpegOf(corner);
  const Bytes cutJpeg(jpeg.begin(), jpeg.begin() + 30);
  const std::string gif = "GIF89a\1\0\1\0";
  const Bytes cases[] = {
      {}, {0x89}, cutPng, pngOf(wide), jpegOf(wide), cutJpeg, Bytes(gif.begin(), gif.end())};
  // The difference of the addresses is the index of the case that failed.
  for (const Bytes& bytes : cases) EXPECT_FALSE(decodePicture(bytes)) << &bytes - cases;
}

}  // namespace
