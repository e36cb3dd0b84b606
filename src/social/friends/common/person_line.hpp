#pragma once
#include "contracts/friends/friend_view.hpp"
#include "skin/tiles/person_row.hpp"
#include "system/names.hpp"

namespace zolvek::ui::friendMenu {

// What the rows of friends, invitations and challenges have in common. The row is named "player 102".
class PersonLine {
 public:
  PersonLine(engine::Parent list, const skin::Words& action = {});
  void Show(const FriendsInfo& person, bool hasProfile) const;
  engine::Button* AddButton(const char* name, skin::Kind kind, char32_t symbol) const;

  skin::PersonRow row;
  engine::Button* avatarButton;

 private:
  AsyncSprite* _picture;
  TextParser* _level;
};

// A paper cross and a brass tick at the right end of a row.
struct Answers {
  explicit Answers(const PersonLine& line);
  void SetShown(bool shown) const;

  engine::Button *accept, *decline;
};

}  // namespace zolvek::ui::friendMenu
