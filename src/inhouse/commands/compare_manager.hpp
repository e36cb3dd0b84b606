#pragma once
#include "inhouse/commands/model_table.hpp"
#include "inhouse/commands/models.hpp"
#include "inhouse/manager.hpp"
#include "networking/vexl/managers/base_manager.hpp"

namespace VEXL {

// Of one kind, and equal; two numbers that are none are equal too.
bool AreEqual(const engine::Value& a, const engine::Value& b);

// Tests conditions on the objects of the shared registry.
class CompareManager : public Manager<CompareManager> {
 public:
  bool TargetExists(const std::string& targetName) const { return BaseManager().TargetExists(targetName); }
  void AddCompare(const UCompare& uCompare) { _compares->insert_or_assign(uCompare.id, uCompare); }
  void AddCompares(SharedTable<int32_t, UCompare> newCompares, bool replace) {
    AddModels(_compares, std::move(newCompares), replace);
  }
  bool CompareExists(int32_t compareId) const { return _compares->contains(compareId); }
  void RemoveCompare(int32_t compareId) { _compares->erase(compareId); }

  bool Compare(const UCompare& compareModel) const;
  // Those that don't hold. Unknown numbers are passed over.
  std::vector<UCompare> Compare(const std::vector<int32_t>& compareIds) const;
  std::vector<UCompare> Compare(std::vector<UCompare> compares) const;

  // "<", "<=", "==", ">=", ">" or "!=". An integer beside a float counts as the float with the same bits.
  static bool Comparison(engine::Value fieldValue, engine::Value comparedValue, std::string_view condition);

 private:
  SharedTable<int32_t, UCompare> _compares = NoModels<UCompare>();
};

}  // namespace VEXL
