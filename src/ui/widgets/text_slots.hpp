#pragma once
#include <memory>
#include <string>

#include "engine/names.hpp"
#include "engine/object/object.hpp"
#include "system/names.hpp"

struct ServerKey;

// A text and what stands beside it, as one field of a view. The scene sets their members.
namespace zolvek::ui {

struct TextSlot {
  engine::Ref<engine::SceneObject> _container;
  engine::Ref<engine::Text> _textSlot;

  void SetText(const std::string& text) const;
  void Activate() const;
  void Deactivate() const;
};

struct SpriteWithText : TextSlot {
  engine::Ref<engine::Image> _imageSlot;

  void SetTextAndSprite(const std::string& text, std::shared_ptr<engine::Sprite> sprite) const;
};

struct AsyncSpriteWithText : TextSlot {
  engine::Ref<AsyncSprite> _imageSlot;

  void SetTextAndAsyncSprite(const std::string& text,
                             const AshvarKradel::image::UrlDescriptorAsyncSprite& urlSprite) const;
  void SetTextAndSprite(const std::string& text, std::shared_ptr<engine::Sprite> sprite) const;
};

struct LabelValueText {
  engine::Ref<TextParser> _label;
  engine::Ref<engine::Text> _value;

  void ChangeValueTo(const std::string& newValue) const;
  void ChangeValueAndLabelTo(const ServerKey& label, const std::string& newValue) const;
};

}  // namespace zolvek::ui
