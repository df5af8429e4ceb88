/*
 * Owns an OpenGL texture with its framebuffer, if one was asked for, and adds its bytes to a total
 * for all pages. A page made by size gets its storage in build(). One made from pixels is only
 * counted there; the first call of texture() runs fill(), which creates the storage and uploads
 * each level. release() gives everything back and may run again without effect.
 */
#include "platform/display/TexturePage.h"

#include <GLES3/gl3.h>

long TexturePage::bytesInUse_ = 0;

TexturePage::TexturePage(int width, int height, bool halved)
    : width_(width), height_(height), halved_(halved) {}

TexturePage::TexturePage(PagePixels pixels)
    : TexturePage((*pixels)[0].width, (*pixels)[0].height, pixels->size() > 1) {
  waiting_ = std::move(pixels);
}

TexturePage::~TexturePage() { release(); }

void TexturePage::build() {
  if (!Graphics::isThere() || width_ < 1 || height_ < 1) return;
  // A halved page of 100 by 60 counts 24000 + 6000 bytes. Without a context bytes_ stays 0, which
  // tells fill() to drop the pixels.
  bytes_ = 4L * width_ * height_ + (halved_ ? 4L * (width_ / 2) * (height_ / 2) : 0);
  bytesInUse_ += bytes_;
  if (!waiting_) start();
}

void TexturePage::fill() {
  // Emptied first, so that later calls of texture() do not fill again.
  const PagePixels pixels = std::exchange(waiting_, nullptr);
  if (bytes_ == 0) return;
  start();
  for (int level = 0; const Picture& picture : *pixels)
    upload(level++, 0, picture.height, picture.pixels.data());
}

void TexturePage::start() {
  const int levels = halved_ && width_ > 1 && height_ > 1 ? 2 : 1;
  glGenTextures(1, &texture_);
  graphics().setTexture(texture_);
  // This storage is immutable: size and levels are fixed, and only its contents can be replaced
  // afterwards.
  glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, width_, height_);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels > 1 ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

void TexturePage::upload(int level, int top, int rows, const std::uint8_t* pixels) {
  if (!texture_ || (level > 0 && !halved_)) return;
  graphics().setTexture(texture_);
  glTexSubImage2D(GL_TEXTURE_2D, level, 0, top, width_ >> level, rows, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
}

unsigned TexturePage::framebuffer() {
  if (!framebuffer_ && texture()) {
    GLint before = 0;
    // The binding is put back, so that a first request does not redirect drawing that is under
    // way.
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
    glGenFramebuffers(1, &framebuffer_);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture_, 0);
    glBindFramebuffer(GL_FRAMEBUFFER, before);
  }
  return framebuffer_;
}

void TexturePage::release() {
  bytesInUse_ -= std::exchange(bytes_, 0);
  if (!texture_) return;
  // OpenGL may give a deleted name to a new texture, so the name must be forgotten before that.
  graphics().forgetTexture(texture_);
  if (framebuffer_) glDeleteFramebuffers(1, &framebuffer_);
  glDeleteTextures(1, &texture_);
  texture_ = framebuffer_ = 0;
}
