/*
 * Gives each kind of resource its name and its folder from a single table.
 */
#include "inhouse/resources/resource_types.hpp"

namespace VEXL {

// Rows stand in the order of ResourceType, whose number is the index: AudioClips is 2 and finds
// "sound". A new kind needs its row at the same place.
static constexpr struct {
  const char *name, *folder;
} kResourceTypes[] = {{"Resource", "assets"},    {"Assets", "assets"}, {"AudioClips", "sound"},
                      {"GameObjects", "assets"}, {"Gui", "gui"},       {"Icons", "icons"},
                      {"Meshes", "assets"},      {"Movies", "movies"}, {"Music", "music"},
                      {"Textures", "textures"},  {"Text", "assets"},   {"Translations", "languages"}};

const char* NameOf(ResourceType type) {
  return kResourceTypes[int(type)].name;
}

const char* FolderOf(ResourceType type) {
  return kResourceTypes[int(type)].folder;
}

}  // namespace VEXL
