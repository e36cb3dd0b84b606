#pragma once
#include "skin/tiles/person_row.hpp"
#include "system/images/url_descriptor_async_sprite.hpp"

class AsyncSprite;
class TextParser;

namespace zolvek::ui::friendMenu {

// Who a row is about.
struct FriendsInfo {
  AshvarKradel::image::UrlDescriptorAsyncSprite LogoUrl;
  std::string Name;
  std::string Rank;               // his level
  bool ConnectionStatus = false;  // online
  std::string Identifier;         // his id, in decimal

  int32_t PlayerId() const;
  void OpenProfile() const;
};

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
