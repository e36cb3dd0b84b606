#include "engine/render/texture.hpp"

#include <unordered_map>

#include "engine/object/engine.hpp"

namespace engine {

static std::unordered_map<int, Texture*>& Shown() {
  static std::unordered_map<int, Texture*> textures;
  return textures;
}

static void NoteChange() {
  if (Engine::IsRunning()) Engine::Current().NoteChange();
}

Texture::Texture(std::string name, Pixels pixels)
    : _name(std::move(name)), _pixels(std::move(pixels)), _width(_pixels.width), _height(_pixels.height) {
  static int last = 0;
  _id = ++last;
  Shown()[_id] = this;
}

Texture::~Texture() {
  DestroyNow();
}

void Texture::SetPixels(Pixels pixels) {
  if (_destroyed) return;
  _pixels = std::move(pixels);
  _width = _pixels.width;
  _height = _pixels.height;
  ++_version;
  NoteChange();
}

void Texture::DestroyNow() {
  if (_destroyed) return;
  _destroyed = true;
  _pixels = {};
  Shown().erase(_id);
  NoteChange();
}

const Texture* Texture::Find(int id) {
  auto found = Shown().find(id);
  return found == Shown().end() ? nullptr : found->second;
}

}  // namespace engine
