#pragma once
#include <functional>
#include <vector>

#include "engine/ui/build.hpp"
#include "ui/lists/carousel_element_displayer.hpp"

namespace zolvek::ui::carousel {

// What all recycling lists share: a few rows, in the order in which they stand, that take turns at showing
// any number of elements. A screen gives the elements, then calls SetupCarousel.
class Carousel : public engine::Component {
 public:
  // set in the scene; rows are built when a set-up first needs them, never while the list moves
  std::function<CarouselRow*(engine::Parent)> _buildDisplayer;

  virtual void SetupCarousel() = 0;
  virtual int Count() const = 0;

 protected:
  virtual void Fill(CarouselRow& row, int element) = 0;
  virtual float HeightOf(CarouselRow& measuring, int element) = 0;

  CarouselRow& AddDisplayer(engine::SceneObject* parent);
  bool Replenish(CarouselRow& row, int element);  // false: there is no such element, and the row is hidden
  CarouselRow& MoveFirstDisplayerToTheEnd();
  CarouselRow& MoveLastDisplayerToTheFront();
  int DisplayerCount() const { return int(_displayers.size()); }

  std::vector<engine::Ref<CarouselRow>> _displayers;
};

// A kind of list, with the types of its rows and elements.
template <class Kind, class TDisplayer, class TData>
class CarouselOf : public Kind {
 public:
  void SetElementsToDisplay(std::vector<TData> elements) { _elementsToDisplay = std::move(elements); }
  const std::vector<TData>& Elements() const { return _elementsToDisplay; }
  int Count() const override { return int(_elementsToDisplay.size()); }

  std::vector<TDisplayer*> Displayers() const {  // hidden ones too
    std::vector<TDisplayer*> rows;
    for (auto& row : this->_displayers) rows.push_back(static_cast<TDisplayer*>(row.get()));
    return rows;
  }

 private:
  using Row = ACarouselElementDisplayer<TData>;
  void Fill(CarouselRow& row, int element) override {
    static_cast<Row&>(row).Replenish(_elementsToDisplay[element]);
  }
  float HeightOf(CarouselRow& measuring, int element) override {
    return static_cast<Row&>(measuring).GetHeightForElement(_elementsToDisplay[element]);
  }

  std::vector<TData> _elementsToDisplay;
};

}  // namespace zolvek::ui::carousel
