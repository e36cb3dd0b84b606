#pragma once
#include "engine/names.hpp"
#include "skin/controls/button.hpp"
#include "skin/controls/field.hpp"

namespace skin {

// Builds a felt panel from top to bottom; it gets as high as its parts need. Enter leads from a field to the
// next one, and from the last to the green button.
class Form {
 public:
  static constexpr float kWidth = 952, kLine = 104;  // of a part

  explicit Form(Parent page);                            // at its bottom, where the thumb is
  engine::SceneObject* Panel() const { return _panel; }  // has a canvas group

  void AddTitle(const Words& words);
  Text* AddText(const Words& words = {});  // up to two lines
  void AddDivider(const Words& words);
  TextField AddField(const Words& hint, bool password = false);
  engine::Toggle* AddCheckBox(const Place& place, const Words& words);
  PushButton AddMainButton(const Words& words = {});
  PushButton AddButton(const Place& place, const Words& words, char32_t icon = 0, Kind kind = Kind::Felt);

  // Room for one part, or for two side by side.
  Place Line(float height = kLine);
  struct Halves {
    Place left, right;
  };
  Halves SplitLine(float rightWidth = (kWidth - kGap) / 2);
  static Place PartOfLine(int index, int count);  // within a line of equal parts

 private:
  static constexpr float kGap = 24;

  engine::SceneObject* _panel;
  float _nextTop;
  engine::InputField* _lastField = nullptr;
};

}  // namespace skin
