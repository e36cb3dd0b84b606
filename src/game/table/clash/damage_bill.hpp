#pragma once
#include <array>
#include <vector>

#include "engine/names.hpp"
#include "engine/ui/build.hpp"
#include "system/names.hpp"

namespace zolvek::ui::fight {

// What the damage of one card is made of, as a sum that grows with the fight and stays for the verdict:
// each term is a figure over its name. Both cards' bills have the same columns.
class DamageBill : public engine::Component {
 public:
  enum class Term { Skills, Strength, BlackDice, Effects, Dodge, Shield, Healing };

  // set in the scene
  engine::Ref<TextParser> _title;
  std::vector<engine::Ref<engine::Text>> _figures;  // by their terms, each in its column
  engine::Ref<engine::Text> _total;
  engine::Ref<DamageBill> _other;

  void Build(const std::string& name);  // it shows nothing before its first term
  void Add(Term term, int64_t amount);  // below 0 for what spares the card

 private:
  bool HasColumn(size_t term) const { return _amounts[term] || _other->_amounts[term]; }
  void ShowSum();

  std::array<int64_t, size_t(Term::Healing) + 1> _amounts{};  // by their terms
};
DamageBill* MakeDamageBill(engine::Parent parent, const engine::Place& place, std::string_view name);

}  // namespace zolvek::ui::fight
