/*
 * Keeps a page's form animations and its back button, and ties both to opening and closing. The
 * scene adds forms and button first; Open then plays the animations and takes the back key, which
 * Close gives back.
 */
#include "system/screens/form_page.hpp"

#include "ui/animation/animate_popup_in_out.hpp"

namespace zolvek::ui {

skin::Form FormPage::AddForm() {
  skin::Form form(_canvasSceneObject.get());
  _animations.push_back(extension::runtime::ui::animate::AnimateSheet(form.Panel()));
  return form;
}

engine::Button* FormPage::AddBackButton(const skin::Words& title) {
  _backButton = skin::TitleBar(_canvasSceneObject.get(), title);
  return _backButton.get();
}

void FormPage::Open() {
  // Asked before BaseCanvas::Open, so that opening a page already in view doesn't replay its
  // forms. They are animated after it, because AnimateForms skips what isn't active in the tree.
  bool wasSeen = _canvasSceneObject->IsActive();
  BaseCanvas::Open();
  if (!wasSeen) AnimateForms();
  if (_backButton) _backKey.Take({_backButton.get(), &engine::Button::Click});
}

void FormPage::Close() {
  _backKey.GiveBack();
  BaseCanvas::Close();
}

void FormPage::AnimateForms() {
  for (auto& animation : _animations)
    if (animation->Owner()->IsActiveInTree()) animation->AnimateIn(false);
}

}  // namespace zolvek::ui
