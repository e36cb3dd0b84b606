/*
 * Keeps a list of named savables in the order they were added and asks those still there to save.
 */
#include "system/save/saver_system.hpp"

#include <algorithm>

namespace zolvek::system::save {

void SaverSystem::AddSavable(std::string identifier, ISavable* objectToSave) {
  _objectsToSave.push_back({std::move(identifier), objectToSave});
}

bool SaverSystem::RemoveSavable(const std::string& identifier) {
  auto newest = std::find_if(_objectsToSave.rbegin(), _objectsToSave.rend(),
                             [&](const SavedObject& saved) { return saved.Identifier == identifier; });
  if (newest == _objectsToSave.rend()) return false;
  // A reverse iterator's base() points one element further on, so stepping first makes it land on
  // the found entry itself.
  _objectsToSave.erase(std::next(newest).base());
  return true;
}

void SaverSystem::SaveAll() {
  for (SavedObject& saved : _objectsToSave)
    if (saved.ObjectToSave) saved.ObjectToSave->SaveData();
}

}  // namespace zolvek::system::save
