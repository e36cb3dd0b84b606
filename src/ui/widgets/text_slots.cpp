#include "ui/widgets/text_slots.hpp"

#include "engine/ui/image.hpp"
#include "engine/ui/text.hpp"
#include "system/images/async_sprite.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui {

void TextSlot::SetText(const std::string& text) const {
  _textSlot->SetText(text);
}

void TextSlot::Activate() const {
  _container->SetActive(true);
}

void TextSlot::Deactivate() const {
  _container->SetActive(false);
}

void SpriteWithText::SetTextAndSprite(const std::string& text, std::shared_ptr<engine::Sprite> sprite) const {
  SetText(text);
  _imageSlot->SetSprite(std::move(sprite));
}

void AsyncSpriteWithText::SetTextAndAsyncSprite(
    const std::string& text, const AshvarKradel::image::UrlDescriptorAsyncSprite& urlSprite) const {
  SetText(text);
  _imageSlot->SetImage(urlSprite);
}

void AsyncSpriteWithText::SetTextAndSprite(const std::string& text,
                                           std::shared_ptr<engine::Sprite> sprite) const {
  SetText(text);
  _imageSlot->SetImage(std::move(sprite));
}

void LabelValueText::ChangeValueTo(const std::string& newValue) const {
  _value->SetText(newValue);
  _label->Build();
  _label->LoadText();
}

void LabelValueText::ChangeValueAndLabelTo(const ServerKey& label, const std::string& newValue) const {
  _value->SetText(newValue);
  _label->ChangeDynamicKeyAndLoad(label);
}

}  // namespace zolvek::ui
