#include "social/clans/search/clan_header_displayer.hpp"

#include "skin/blocks/icon.hpp"
#include "social/clans/forms/origin_picker.hpp"
#include "system/sounds/click.hpp"

namespace zolvek::ui::clan {

void ClanHeaderDisplayer::Replenish(const Clan& clan) {
  _clan = clan;
  _clanName->SetText(clan.Name);
  _clanMembersNumber->SetText(std::to_string(clan.MembersCount) + " /30");
  _score->SetText(skin::Starred(std::to_string(clan.Score)));
  ShowFlag(_flag.get(), clan.Location);

  const bool isRanked = clan.Ranking > 0;
  _ranking.Show(clan.Ranking, isRanked ? std::to_string(clan.Ranking) : "");
  _behindRanking->SetOffsetMin({isRanked ? 100.f : 0.f, 0});
}

void ClanHeaderDisplayer::ShowClanDetails() {
  system::sounds::PlayClick();
  _selected(_clan);
}

ClanHeaderDisplayer* MakeClanRow(engine::Parent parent, float top, engine::Recipe look) {
  using engine::Align;
  engine::Shape* box = skin::Surface(parent, {32, top, -32, skin::kRowHeight}, look);
  auto* row = engine::Add<ClanHeaderDisplayer>(box);
  engine::Add<engine::Button>(box)->_clicked.Add(row, &ClanHeaderDisplayer::ShowClanDetails);
  row->_ranking = skin::MakeRankMark(box, 22);

  engine::SceneObject* rest = engine::Group(box);
  row->_behindRanking = rest;
  row->_flag = MakeFlag(rest, {32, 30, 92, 86});
  row->_clanName = skin::Label(rest, {152, 26, -250, 50}, type::Name);
  row->_clanName->SetPlain(true);
  skin::MakeIcon(rest, {152, 84, 36, 36}, symbol::Friends, palette::kMist, palette::kMist);
  row->_clanMembersNumber = skin::Label(rest, {200, 81, -250, 40}, type::Second);
  row->_score = skin::Label(box, {774, 0, 210, 0, engine::Right}, type::Name, {}, Align::Right);
  return row;
}

}  // namespace zolvek::ui::clan
