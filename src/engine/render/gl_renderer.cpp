#include "engine/render/gl_renderer.hpp"

#ifdef __ANDROID__
#include <SDL_opengles2.h>
#else
#define GL_GLEXT_PROTOTYPES
#include <SDL_opengl.h>
#endif

#include <algorithm>
#include <cstddef>
#include <stdexcept>

#include "engine/render/atlas.hpp"

namespace engine {

enum Attribute : GLuint { kPosition, kColor, kUv };

// Pictures have their opacity multiplied into their colours, so that nothing dark shines in at soft edges.
// The atlas has opacities only; white makes colours of them.
static constexpr const char* kVertexShader = R"(
attribute vec2 position;
attribute vec4 color;
attribute vec2 uv;
uniform vec2 toScreen;
varying vec4 tint;
varying vec2 place;
void main() {
  tint = vec4(color.rgb * color.a, color.a);
  place = uv;
  gl_Position = vec4(position * toScreen + vec2(-1.0, 1.0), 0.0, 1.0);
})";
static constexpr const char* kFragmentShader = R"(
#ifdef GL_ES
precision mediump float;
#endif
uniform sampler2D picture;
uniform float white;
uniform float grey;
varying vec4 tint;
varying vec2 place;
void main() {
  vec4 texel = texture2D(picture, place);
  texel.rgb += white * texel.a;
  vec4 shown = texel * tint;
  gl_FragColor = vec4(mix(shown.rgb, vec3(dot(shown.rgb, vec3(0.299, 0.587, 0.114))), grey), shown.a);
})";

static GLuint Compile(GLenum kind, const char* source) {
  GLuint shader = glCreateShader(kind);
  glShaderSource(shader, 1, &source, nullptr);
  glCompileShader(shader);
  GLint compiled = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
  if (compiled) return shader;
  char reason[500] = "";
  glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
  throw std::runtime_error(std::string("The graphics driver refuses a shader: ") + reason);
}

GlRenderer::GlRenderer() {
  Prepare();
}

GlRenderer::~GlRenderer() {
  for (unsigned page : _pages) glDeleteTextures(1, &page);
  for (auto& [id, picture] : _pictures) glDeleteTextures(1, &picture.name);
  glDeleteBuffers(1, &_vertices);
  glDeleteBuffers(1, &_quads);
  glDeleteProgram(_program);
}

void GlRenderer::Prepare() {
  _program = glCreateProgram();
  GLuint shaders[] = {Compile(GL_VERTEX_SHADER, kVertexShader), Compile(GL_FRAGMENT_SHADER, kFragmentShader)};
  for (GLuint shader : shaders) glAttachShader(_program, shader);
  glBindAttribLocation(_program, kPosition, "position");
  glBindAttribLocation(_program, kColor, "color");
  glBindAttribLocation(_program, kUv, "uv");
  glLinkProgram(_program);
  for (GLuint shader : shaders) glDeleteShader(shader);
  _toScreen = glGetUniformLocation(_program, "toScreen");
  _white = glGetUniformLocation(_program, "white");
  _grey = glGetUniformLocation(_program, "grey");
  glGenBuffers(1, &_vertices);
  glGenBuffers(1, &_quads);
}

void GlRenderer::Restore() {
  _pages.clear();
  _pictures.clear();
  _quadCount = 0;
  Prepare();
}

// ---- textures

static unsigned MakeTexture(bool small) {
  unsigned name = 0;
  glGenTextures(1, &name);
  glBindTexture(GL_TEXTURE_2D, name);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, small ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  return name;
}

void GlRenderer::UploadAtlas() {
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  auto& pages = Atlas::Current().Pages();
  for (size_t i = 0; i < pages.size(); ++i) {
    Atlas::Page& page = pages[i];
    if (i >= _pages.size()) {
      _pages.push_back(MakeTexture(false));
      glTexImage2D(GL_TEXTURE_2D, 0, GL_ALPHA, kPageWidth, kPageHeight, 0, GL_ALPHA, GL_UNSIGNED_BYTE,
                   page.opacities.data());
    } else if (page.dirtyTop < page.dirtyBottom) {
      glBindTexture(GL_TEXTURE_2D, _pages[i]);
      glTexSubImage2D(GL_TEXTURE_2D, 0, 0, page.dirtyTop, kPageWidth, page.dirtyBottom - page.dirtyTop,
                      GL_ALPHA, GL_UNSIGNED_BYTE, &page.opacities[size_t(page.dirtyTop) * kPageWidth]);
    }
    page.dirtyTop = kPageHeight;
    page.dirtyBottom = 0;
  }
}

static std::vector<Color32> Premultiplied(std::vector<Color32> colors) {
  for (Color32& c : colors) {
    auto part = [&](uint8_t value) { return uint8_t((value * c.a + 127) / 255); };
    if (c.a < 255) c = {part(c.r), part(c.g), part(c.b), c.a};
  }
  return colors;
}

unsigned GlRenderer::PictureFor(int id) {
  const Texture* texture = Texture::Find(id);
  if (!texture || texture->Width() <= 0) return 0;
  Picture& picture = _pictures[id];
  if (picture.version == texture->Version()) return picture.name;
  if (picture.name == 0)
    picture.name = MakeTexture(true);
  else
    glBindTexture(GL_TEXTURE_2D, picture.name);
  std::vector<Color32> colors = Premultiplied(texture->GetPixels().data);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, texture->Width(), texture->Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
               colors.data());
  glGenerateMipmap(GL_TEXTURE_2D);
  picture.version = texture->Version();
  return picture.name;
}

void GlRenderer::ForgetDestroyed() {
  std::erase_if(_pictures, [](auto& entry) {
    if (Texture::Find(entry.first)) return false;
    glDeleteTextures(1, &entry.second.name);
    return true;
  });
}

bool GlRenderer::HasAll(const DrawList& list) const {
  auto& pages = Atlas::Current().Pages();
  if (pages.size() > _pages.size()) return false;
  for (auto& page : pages)
    if (page.dirtyTop < page.dirtyBottom) return false;
  return std::all_of(list.runs.begin(), list.runs.end(), [&](const DrawRun& run) {
    if (run.texture < 0) return true;
    auto known = _pictures.find(run.texture);
    const Texture* texture = Texture::Find(run.texture);
    return texture && known != _pictures.end() && known->second.version == texture->Version();
  });
}

// ---- drawing

void GlRenderer::Draw(const DrawList& list, int width, int height) {
  ForgetDestroyed();
  UploadAtlas();
  glViewport(0, 0, width, height);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  if (list.vertices.empty()) return;

  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glUseProgram(_program);
  glUniform2f(_toScreen, 2 / float(width), -2 / float(height));
  SendVertices(list.vertices);
  HaveCornersOf(list.vertices.size() / 4);
  for (const DrawRun& run : list.runs) Draw(run);
}

void GlRenderer::SendVertices(const std::vector<Vertex>& vertices) {
  glBindBuffer(GL_ARRAY_BUFFER, _vertices);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(Vertex)), vertices.data(),
               GL_STREAM_DRAW);
  auto attribute = [](Attribute which, int parts, GLenum type, bool isPart, size_t offset) {
    glEnableVertexAttribArray(which);
    glVertexAttribPointer(which, parts, type, isPart, sizeof(Vertex), reinterpret_cast<void*>(offset));
  };
  attribute(kPosition, 2, GL_FLOAT, false, offsetof(Vertex, position));
  attribute(kColor, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
  attribute(kUv, 2, GL_FLOAT, false, offsetof(Vertex, uv));
}

// The corners of the two triangles that make each quad. They are the same in every list, so they stay there.
void GlRenderer::HaveCornersOf(size_t quads) {
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _quads);
  if (quads <= _quadCount) return;
  _quadCount = quads * 2;
  std::vector<uint32_t> corners;
  for (uint32_t first = 0; first < _quadCount * 4; first += 4)
    corners.insert(corners.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof(uint32_t)), corners.data(),
               GL_STATIC_DRAW);
}

void GlRenderer::Draw(const DrawRun& run) {
  bool ofAtlas = run.texture < 0;
  unsigned name = ofAtlas ? _pages[size_t(-1 - run.texture)] : PictureFor(run.texture);
  if (name == 0) return;  // destroyed since the list was written
  glBindTexture(GL_TEXTURE_2D, name);
  glUniform1f(_white, ofAtlas ? 1 : 0);
  glUniform1f(_grey, run.grey ? 1 : 0);
  glDrawElements(GL_TRIANGLES, run.quads * 6, GL_UNSIGNED_INT,
                 reinterpret_cast<void*>(size_t(run.firstQuad) * 6 * sizeof(uint32_t)));
}

Pixels GlRenderer::Read(int width, int height) const {
  Pixels upsideDown{width, height, std::vector<Color32>(size_t(width) * size_t(height))};
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.data.data());
  Pixels pixels = upsideDown;
  for (int y = 0; y < height; ++y) {
    std::copy_n(&upsideDown.At(0, height - 1 - y), width, &pixels.At(0, y));
    for (int x = 0; x < width; ++x) pixels.At(x, y).a = 255;
  }
  return pixels;
}

}  // namespace engine
