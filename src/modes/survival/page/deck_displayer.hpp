#pragma once
#include <vector>

#include "engine/names.hpp"
#include "engine/ui/build.hpp"

// A deck of which only the numbers of its cards are known.
namespace zolvek::ui::survival {

class DeckCard : public engine::Component {
 public:
  engine::Ref<engine::Text> _number;  // set in the template

  void Build(int32_t number);
};

class DeckDisplayer : public engine::Component {
 public:
  void Build(const std::vector<int32_t>& numbers);
  void MoveToParent(engine::SceneObject* parent) { Owner()->StretchInto(parent); }
};

DeckDisplayer* MakeDeckDisplayer(engine::Parent parent);

}  // namespace zolvek::ui::survival
