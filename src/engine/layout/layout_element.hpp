#pragma once
#include "engine/object/scene_object.hpp"

namespace engine {

// What knows how large it would like to be: texts, rows and columns.
struct IPreferredSize {
  virtual ~IPreferredSize() = default;
  virtual float PreferredWidth() const = 0;
  virtual float PreferredHeight(float width) const = 0;
};

// What a layout does with one child in particular.
class LayoutElement : public Component {
 public:
  ~LayoutElement() override;
  float Width() const { return _width; }
  void SetWidth(float width) { Change(_width, width); }  // below 0: the child's own
  float Height() const { return _height; }
  void SetHeight(float height) { Change(_height, height); }
  bool IsIgnored() const { return _ignored; }
  void SetIgnored(bool ignored) { Change(_ignored, ignored); }  // stays where it is

 private:
  float _width = -1, _height = -1;
  bool _ignored = false;
};

}  // namespace engine
