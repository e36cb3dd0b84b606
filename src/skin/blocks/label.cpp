/*
 * Builds surfaces and texts, and sends their words through one replaceable function, which puts
 * out the French until SetWordsShower sets another.
 */
#include "skin/blocks/label.hpp"

namespace skin {

static ShowWords& Shower() {
  static ShowWords show = [](Text* text, const Words& words) { text->SetText(words.french); };
  return show;
}

// Nothing is shown again here; the new function serves later calls of Show.
void SetWordsShower(ShowWords show) {
  Shower() = show;
}

void Show(Text* text, const Words& words) {
  // Empty words leave the text as it is, so they can't be used to clear it.
  if (!(words == Words())) Shower()(text, words);
}

Shape* Surface(Parent parent, const Place& place, engine::Recipe recipe) {
  auto* shape = engine::Make<Shape>(parent, place);
  shape->SetRecipe(recipe);
  return shape;
}

Text* Label(Parent parent, const Place& place, const engine::TextStyle& style, const Words& words,
            Align align) {
  auto* text = engine::Make<Text>(parent, place);
  text->SetStyle(style);
  text->SetAlign(align);
  text->SetTakesTaps(false);
  Show(text, words);
  return text;
}

Text* Paragraph(Parent parent, const Place& place, const engine::TextStyle& style, const Words& words,
                Align align) {
  Text* text = Label(parent, place, style, words, align);
  text->SetWrap(true);
  return text;
}

}  // namespace skin
