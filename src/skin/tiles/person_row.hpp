#pragma once
#include "skin/controls/button.hpp"
#include "skin/tiles/avatar.hpp"

// Rows with one person each. They are as wide as their list.
namespace skin {

inline constexpr float kRowHeight = 146, kRankingRowHeight = 120, kRowGap = 18;

// Friends, members, invitations.
struct PersonRow {
  Shape* box;
  Avatar* avatar;
  engine::Image* picture;
  engine::SceneObject* online;  // a green dot, hidden at first
  Text *name, *second;
  PushButton action;  // empty without words

  // One more, to the left of those that are there: a magnifier, a cross, a tick.
  Button* AddButton(Kind kind, char32_t symbol) const;
};
PersonRow MakePersonRow(Parent list, const Words& action = {});

std::string Starred(const std::string& points);  // behind a brass star

// A place in a ranking. The first three stand on medals.
struct RankMark {
  Shape* medal;
  Text* text;

  void Show(int place, const std::string& written) const;
};
RankMark MakeRankMark(Parent row, float left);

struct RankingRow {
  Shape* box;
  Avatar* avatar;
  engine::Image* picture;
  RankMark rank;
  Text *name, *second, *points;  // without a second line the name moves to the middle

  void SetRank(int place) const { rank.Show(place, std::to_string(place)); }
  void SetPoints(const std::string& amount) const;  // behind a star
  void SetOwn(bool own) const;                      // raised, with a brass rim
};
RankingRow MakeRankingRow(Parent list);

}  // namespace skin
