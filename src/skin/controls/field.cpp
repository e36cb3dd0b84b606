/*
 * Assembles a text field from face, hint, text and error line, and switches its look when
 * something is wrong.
 */
#include "skin/controls/field.hpp"

namespace skin {

TextField MakeTextField(Parent parent, const Place& place, const Words& hint, bool password) {
  // The height is fixed; the place's own is ignored.
  Shape* face = Surface(parent, {place.x, place.y, place.w, kFieldHeight, place.keep}, look::Field);
  Text* placeholder = Label(face, {34, 0, -34, 0}, type::FieldHint, hint);
  Text* text = Label(face, {34, 0, -34, 0}, type::Field);
  auto* input = face->Owner()->Add<engine::InputField>();
  input->_face = face;
  input->_label = text;
  input->_placeholder = placeholder;
  input->_password = password;
  // Lies outside the face and needs 48 of free room below it.
  Text* error = Label(face, {34, kFieldHeight + 4, -34, 44}, type::FieldError);
  return {input, face, error};
}

void TextField::ShowError(const Words& words) const {
  bool wrong = !(words == Words());
  face->SetRecipe(wrong ? look::FieldWrong : look::Field);
  error->SetText("");
  Show(error, words);
}

}  // namespace skin
