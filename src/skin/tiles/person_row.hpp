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

struct RankingRow {
  Shape* box;
  Avatar* avatar;
  engine::Image* picture;
  Text *rank, *name, *second, *points;  // without a second line the name moves to the middle

  void SetRank(int place) const;                    // the first three are brass
  void SetPoints(const std::string& amount) const;  // behind a star
  void SetOwn(bool own) const;                      // raised, with a brass rim
};
RankingRow MakeRankingRow(Parent list);

}  // namespace skin
