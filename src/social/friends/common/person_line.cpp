#include "social/friends/common/person_line.hpp"

#include "engine/controls/button.hpp"
#include "engine/ui/image.hpp"
#include "skin/symbols.hpp"
#include "system/images/async_sprite.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui::friendMenu {

PersonLine::PersonLine(engine::Parent list, const skin::Words& action)
    : row(skin::MakePersonRow(list, action)),
      avatarButton(engine::Add<engine::Button>(row.avatar)),
      _picture(engine::Add<AsyncSprite>(row.picture)),
      _level(DynamicText(row.second)) {
  engine::SetPlace(row.box->Owner(), {32, 0, -32, skin::kRowHeight});
  row.avatar->SetTakesTaps(true);
  row.name->SetPlain(true);
}

void PersonLine::Show(const FriendsInfo& person, bool hasProfile) const {
  row.box->Owner()->SetName("player " + person.Identifier);
  row.name->SetText(person.Name);
  _level->ChangeDynamicKeyAndLoad("_FRIEND_LEVEL", "Niveau {0}", {person.Rank});
  row.avatar->SetPlayer(person.PlayerId());
  _picture->SetImage(person.LogoUrl);
  row.online->SetActive(person.ConnectionStatus);
  avatarButton->SetInteractable(hasProfile);
}

engine::Button* PersonLine::AddButton(const char* name, skin::Kind kind, char32_t symbol) const {
  engine::Button* button = row.AddButton(kind, symbol);
  button->Owner()->SetName(name);
  return button;
}

Answers::Answers(const PersonLine& line)
    : accept(line.AddButton("accept", skin::Kind::Brass, symbol::Yes)),
      decline(line.AddButton("decline", skin::Kind::Paper, symbol::Close)) {}

void Answers::SetShown(bool shown) const {
  for (engine::Button* button : {accept, decline}) button->Owner()->SetActive(shown);
}

}  // namespace zolvek::ui::friendMenu
