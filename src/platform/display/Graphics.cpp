/*
 * Draws textured quads through one OpenGL ES program and remembers the state last sent, so that
 * unchanged state costs no call. setTarget() has to come first: it starts the program when needed
 * and sets the size that clipping, clearing and drawing calculate with. Quads lie in QuadBuffers,
 * which enter themselves in a list so that shutDown() can release them all while the context is
 * current. Bindings changed behind its back would make the remembered state wrong.
 */
#include "platform/display/Graphics.h"

#include <GLES3/gl3.h>
#include <SDL_video.h>

#include <vector>

#include "platform/display/TexturePage.h"

namespace {

// toTarget holds the two rows of the matrix. The flat outputs take their value from one corner of
// each triangle, so colours don't blend between corners. The fourth part of offset passes
// unchanged: the fragment program takes the texture at 1 and plain white at 0.
constexpr const char* vertexProgram = R"(#version 300 es
layout(location = 0) in vec2 place;
layout(location = 1) in vec2 texel;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec4 offset;
uniform vec3 toTarget[2];
uniform vec2 texelSize;
uniform vec4 tintAll;
uniform vec3 offsetAll;
out vec2 uv;
flat out vec4 colour;
flat out vec4 added;
void main() {
  gl_Position = vec4(dot(toTarget[0], vec3(place, 1.0)), dot(toTarget[1], vec3(place, 1.0)), 0.0, 1.0);
  uv = texel * texelSize;
  colour = tint * tintAll;
  added = vec4(offset.rgb + offsetAll, offset.a);
}
)";

// Half a level sharper than usual: the game is shown a little smaller than its pictures on most screens.
constexpr const char* fragmentProgram = R"(#version 300 es
precision highp float;
uniform sampler2D page;
in vec2 uv;
flat in vec4 colour;
flat in vec4 added;
out vec4 result;
void main() {
  vec4 t = mix(vec4(1.0), texture(page, uv, -0.5), added.a);
  vec3 lit = clamp(t.rgb * colour.rgb + added.rgb * t.a, vec3(0.0), vec3(t.a));
  result = vec4(lit, t.a) * colour.a;
}
)";

unsigned compile(unsigned kind, const char* source) {
  const unsigned shader = glCreateShader(kind);
  glShaderSource(shader, 1, &source, nullptr);
  glCompileShader(shader);
  GLint good = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &good);
  if (!good) {
    char text[500] = "";
    glGetShaderInfoLog(shader, sizeof text, nullptr, text);
    throw Error(std::string("The graphics processor refuses a shader: ") + text);
  }
  return shader;
}

unsigned link() {
  const unsigned program = glCreateProgram();
  for (const unsigned shader :
       {compile(GL_VERTEX_SHADER, vertexProgram), compile(GL_FRAGMENT_SHADER, fragmentProgram)}) {
    glAttachShader(program, shader);
    glDeleteShader(shader);  // lives as long as the program
  }
  glLinkProgram(program);
  GLint good = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &good);
  if (!good) throw Error("The graphics processor can't link its program");
  return program;
}

// Corners run top left, top right, bottom left, bottom right, so quad 1 becomes 4 5 6, 6 5 7. The
// last index is 4 * 16383 + 3 = 65535, the most that 16 bits hold.
unsigned makeIndices() {
  std::vector<std::uint16_t> indices;
  indices.reserve(6 * Graphics::maxQuads);
  for (int quad = 0; quad < Graphics::maxQuads; ++quad)
    for (const int corner : {0, 1, 2, 2, 1, 3})
      indices.push_back(static_cast<std::uint16_t>(4 * quad + corner));
  unsigned buffer = 0;
  glGenBuffers(1, &buffer);
  // The index binding belongs to the bound vertex array; without this it would change somebody
  // else's.
  glBindVertexArray(0);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffer);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, 2 * indices.size(), indices.data(), GL_STATIC_DRAW);
  return buffer;
}

// Stores the wanted value and tells whether it differed. Callers must send the state whenever this
// is true, or the memory no longer matches the context.
template <class T>
bool change(T& now, const T& wanted) {
  if (now == wanted) return false;
  now = wanted;
  return true;
}

}  // namespace

GraphicsObject* GraphicsObject::first = nullptr;

GraphicsObject::GraphicsObject() : after_(first) {
  if (first) first->before_ = this;
  first = this;
}

// Unlinks in constant time; without a predecessor the head of the list moves on.
GraphicsObject::~GraphicsObject() {
  (before_ ? before_->after_ : first) = after_;
  if (after_) after_->before_ = before_;
}

void GraphicsObject::releaseAll() {
  // The objects stay in the list, so release() may free only what they hold and must not destroy
  // any of them.
  for (GraphicsObject* object = first; object; object = object->after_) object->release();
}

void QuadBuffer::fill(std::span<const Quad> quads, bool often) {
  // The vertex array remembers the layout and the index buffer, so this is needed once, and again
  // after release(). indices() is 0 until a target has been set.
  if (!vertexArray_) {
    glGenVertexArrays(1, &vertexArray_);
    glGenBuffers(1, &buffer_);
    graphics().useVertexArray(vertexArray_);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, graphics().indices());
    glBindBuffer(GL_ARRAY_BUFFER, buffer_);
    const auto attribute = [](unsigned place, int count, unsigned type, bool normalised, std::size_t from) {
      glEnableVertexAttribArray(place);
      glVertexAttribPointer(place, count, type, normalised, sizeof(Vertex), reinterpret_cast<void*>(from));
    };
    // The places 0 to 3 match the locations in the vertex program. Tint bytes 0 to 255 arrive as 0
    // to 1 and signed offset bytes -127 to 127 as -1 to 1; texture coordinates stay whole numbers.
    attribute(0, 2, GL_FLOAT, false, offsetof(Vertex, x));
    attribute(1, 2, GL_UNSIGNED_SHORT, false, offsetof(Vertex, u));
    attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, tint));
    attribute(3, 4, GL_BYTE, true, offsetof(Vertex, offset));
  }
  glBindBuffer(GL_ARRAY_BUFFER, buffer_);
  glBufferData(GL_ARRAY_BUFFER, quads.size_bytes(), quads.data(), often ? GL_STREAM_DRAW : GL_STATIC_DRAW);
}

void QuadBuffer::release() {
  // Makes a second release harmless: a buffer destroyed after shutDown() calls nothing.
  if (!vertexArray_) return;
  graphics().forgetVertexArray(vertexArray_);
  glDeleteVertexArrays(1, &vertexArray_);
  glDeleteBuffers(1, &buffer_);
  vertexArray_ = buffer_ = 0;
}

Graphics& graphics() {
  static Graphics& graphics = *new Graphics;  // textures may be released at the very end of the program
  return graphics;
}

bool Graphics::isThere() { return SDL_GL_GetCurrentContext() != nullptr; }

int Graphics::largestTexture() {
  GLint size = 0;
  glGetIntegerv(GL_MAX_TEXTURE_SIZE, &size);
  return size;
}

void Graphics::start() {
  if (now_.program) return;
  // Sets the memory back to the context's initial bindings before anything is sent.
  now_ = {};
  now_.program = link();
  now_.indices = makeIndices();
  glUseProgram(now_.program);
  now_.placeId = glGetUniformLocation(now_.program, "toTarget");
  now_.tintId = glGetUniformLocation(now_.program, "tintAll");
  now_.offsetId = glGetUniformLocation(now_.program, "offsetAll");
  now_.texelSizeId = glGetUniformLocation(now_.program, "texelSize");
  glEnable(GL_BLEND);
  // Colours are already multiplied by their alpha, so they are added whole and only the ground is
  // weakened.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glEnable(GL_SCISSOR_TEST);
  // Rows lie without padding. With the usual alignment of 4, a row of 5 bytes would be taken as 8.
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
}

void Graphics::shutDown() {
  if (!now_.program) return;
  // Comes before the reset, while the context still has these objects. The empty state afterwards
  // lets start() run again.
  GraphicsObject::releaseAll();
  glDeleteProgram(now_.program);
  glDeleteBuffers(1, &now_.indices);
  now_ = {};
}

void Graphics::setTarget(TexturePage* page, int width, int height) {
  start();
  const unsigned framebuffer = page ? page->framebuffer() : 0;
  if (change(now_.framebuffer, framebuffer)) {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    ++counters.targetSwitches;
  }
  if (change(now_.size, {width, height})) glViewport(0, 0, width, height);
}

// Depends on the target and its size, so it comes after setTarget(). In a window 600 high, rows
// 100 to 150 start at 600 - 150 = 450.
void Graphics::setClip(const PixelBox& clip) {
  // The window counts its rows from the bottom.
  const int first = now_.framebuffer ? clip.top : now_.size[1] - clip.bottom;
  const std::array<int, 4> wanted{clip.left, first, clip.right - clip.left, clip.bottom - clip.top};
  if (change(now_.clip, wanted)) glScissor(wanted[0], wanted[1], wanted[2], wanted[3]);
}

void Graphics::clear(Colour colour, float alpha) {
  // glClear obeys the clip, so it is opened to the whole target. It stays open; callers that need
  // a smaller one set it again.
  setClip({0, 0, now_.size[0], now_.size[1]});
  // Multiplied by alpha to suit the blending: 0xFF8000 at 0.5 gives red 0.5, green about 0.25 and
  // blue 0.
  const auto channel = [&](int shift) { return alpha * static_cast<float>(colour >> shift & 255) / 255; };
  glClearColor(channel(16), channel(8), channel(0), alpha);
  glClear(GL_COLOR_BUFFER_BIT);
}

void Graphics::setTexture(unsigned texture) {
  if (!change(now_.texture, texture)) return;
  glBindTexture(GL_TEXTURE_2D, texture);
  ++counters.textureSwitches;
}

void Graphics::useVertexArray(unsigned vertexArray) {
  if (change(now_.vertexArray, vertexArray)) glBindVertexArray(vertexArray);
}

// A deleted name may come back for something new.
void Graphics::forgetTexture(unsigned texture) {
  // Otherwise a new texture with the same name would seem bound already and never be bound.
  if (now_.texture == texture) now_.texture = 0;
}
void Graphics::forgetVertexArray(unsigned vertexArray) {
  if (now_.vertexArray == vertexArray) now_.vertexArray = 0;
}

void Graphics::draw(const QuadBuffer& buffer, int quads, const TexturePage* page, const Look& look) {
  if (page) {
    setTexture(page->texture());
    // Texture coordinates count eighths of a texel: on a page 512 wide, 4096 becomes 4096 * 0.125
    // / 512 = 1.
    const std::array<float, 2> texel{0.125f / page->width(), 0.125f / page->height()};
    if (change(now_.texelSize, texel)) glUniform2fv(now_.texelSizeId, 1, texel.data());
  }
  // setAdding() only notes the wish; it takes effect here, with the next draw.
  if (change(now_.adding, adding_)) glBlendFunc(GL_ONE, adding_ ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
  // Maps pixels to -1 ... 1. In an 800 x 600 window the point (400, 150) becomes (0, 0.5). A page
  // is not flipped, so its top row is stored first and the same point would give (0, -0.5).
  const double across = 2.0 / now_.size[0], down = (now_.framebuffer ? 2.0 : -2.0) / now_.size[1];
  const Matrix place = Matrix{across, 0, 0, down, -1, now_.framebuffer ? -1.0 : 1.0} * look.matrix;
  const std::array<float, 6> rows{static_cast<float>(place.a),  static_cast<float>(place.c),
                                  static_cast<float>(place.tx), static_cast<float>(place.b),
                                  static_cast<float>(place.d),  static_cast<float>(place.ty)};
  if (change(now_.place, rows)) glUniform3fv(now_.placeId, 2, rows.data());
  if (change(now_.tint, look.tint)) glUniform4fv(now_.tintId, 1, look.tint.data());
  if (change(now_.offset, look.offset)) glUniform3fv(now_.offsetId, 1, look.offset.data());

  useVertexArray(buffer.vertexArray());
  // All buffers share one index list, so `quads` must not exceed maxQuads.
  glDrawElements(GL_TRIANGLES, 6 * quads, GL_UNSIGNED_SHORT, nullptr);
  ++counters.drawCalls;
}

// For quads that change in every frame: one buffer is filled anew by each call. They go out with a
// default Look, so tint and offset must already be in the vertices.
void Graphics::draw(std::span<const Quad> quads, const TexturePage* page) {
  if (!stream_) stream_ = std::make_unique<QuadBuffer>();
  stream_->fill(quads, true);
  draw(*stream_, static_cast<int>(quads.size()), page, {});
}
