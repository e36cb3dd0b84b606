#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/object/object.hpp"

namespace zolvek::system::save {

// Can turn its state into bytes and back.
struct ISavable {
  virtual ~ISavable() = default;
  virtual std::vector<uint8_t> SaveData() = 0;
  virtual void LoadData(const std::vector<uint8_t>& data) = 0;
};

struct SavedObject {
  std::string Identifier;
  engine::Ref<ISavable> ObjectToSave;
};

// Everybody who has something to save. Where the bytes go is not decided yet.
class SaverSystem {
 public:
  void AddSavable(std::string identifier, ISavable* objectToSave);
  bool RemoveSavable(const std::string& identifier);  // the newest of that name; false when there is none
  void SaveAll();

 private:
  std::vector<SavedObject> _objectsToSave;
};

}  // namespace zolvek::system::save
