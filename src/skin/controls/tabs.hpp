#pragma once
#include <initializer_list>
#include <vector>

#include "engine/controls/button.hpp"
#include "skin/blocks/label.hpp"
#include "skin/names.hpp"

namespace skin {

// Some words side by side in a well, one of them selected.
class Tabs : public engine::Component {
 public:
  ~Tabs() override;
  engine::Event<int> _selected;  // by a tap
  void Select(int index);        // from code: raises nothing
  int Selected() const { return _index; }
  engine::Button* Tab(int index) const { return _tabs[size_t(index)].button; }

 private:
  friend Tabs* MakeTabs(Parent, const Place&, std::initializer_list<Words>, int);
  struct Entry {
    engine::Button* button;
    Shape* face;
    Text* text;
  };
  void Tap(int index);
  std::vector<Entry> _tabs;
  int _index = -1;
};
Tabs* MakeTabs(Parent parent, const Place& place, std::initializer_list<Words> names, int selected = 0);

// A filter that is on or off; one that is on shows a cross.
struct Chip {
  engine::Button* button;
  Shape* face;
  Text* text;
  Icon *icon, *cross;
  void SetOn(bool on) const;
};
Chip MakeChip(Parent parent, const Place& place, const Words& words, bool on = false, char32_t icon = 0);

}  // namespace skin
