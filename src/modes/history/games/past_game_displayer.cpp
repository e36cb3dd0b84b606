#include "modes/history/games/past_game_displayer.hpp"

#include "engine/controls/button.hpp"
#include "engine/render/painter.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/label.hpp"
#include "skin/look.hpp"
#include "skin/palette.hpp"
#include "skin/tiles/avatar.hpp"
#include "skin/type.hpp"
#include "system/images/async_sprite.hpp"
#include "system/screens/show.hpp"
#include "system/text/text_parser.hpp"
#include "ui/shared/match/win_state_settings.hpp"

namespace zolvek::ui::yourlastgame {

using AshvarKradel::Contents::History::GameType;
using engine::Align;

static void ShowSide(const PastGameDisplayer::Side& side, int32_t id, const std::string& name,
                     const AshvarKradel::image::UrlDescriptorAsyncSprite& avatar, int32_t score) {
  side.drawnAvatar->SetPlayer(id);
  side.avatar->SetImage(avatar);
  side.name->SetText(name);
  side.score->SetText(std::to_string(score));
}

static ServerKey NameOf(GameType type) {
  if (type == GameType::SURVIVAL) return {"_JOUER_SURVIVAL", "Survival"};
  if (type == GameType::RANKED) return {"_JOUER_RANKING", "Ranked"};
  return ServerKey::EmptyServerKey();
}

void PastGameDisplayer::Replenish(const GameElementInfo& row) {
  _id = row.Id;
  Owner()->SetName("game " + std::to_string(row.Id));
  ShowSide(_self, row.SelfId, row.SelfName, row.SelfAsyncLogo, row.SelfPoint);
  ShowSide(_enemy, row.EnemyId, row.EnemyName, row.EnemyAsyncLogo, row.EnemyPoint);
  _type->ChangeDynamicKeyAndLoad(NameOf(row.Type));
  _when->SetText(row.Date + "  " + row.Time);
  _edge->SetColor(row.WinState == datas::WinState::WIN ? palette::kBrassLow : palette::kMist.WithAlpha(0.5f));
  _outcomeMark->SetSprite(Parameter<datas::WinStateSettings>().GetSpriteLittlePanel(row.WinState));
}

// ---- the template

static void DrawOutcomeEdge(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Box(r, r.width / 2, palette::kWhite);
}

// The opponent's side mirrors the player's.
static PastGameDisplayer::Side MakeSide(engine::Parent row, bool isSelf) {
  auto place = [isSelf](float x, float y, float width, float height) {
    return engine::Place{isSelf ? x : 1016 - x - width, y, width, height};
  };
  PastGameDisplayer::Side side;
  side.drawnAvatar = engine::Make<skin::Avatar>(row, place(40, 28, 104, 104));
  side.drawnAvatar->SetBrass(isSelf);
  side.avatar = engine::Add<AsyncSprite>(skin::AddPicture(side.drawnAvatar.get()));
  side.name =
      skin::Label(row, place(162, 32, 244, 56), type::Amount, {}, isSelf ? Align::Left : Align::Right);
  side.name->SetPlain(true);
  side.score = skin::Label(row, place(410, 22, 64, 76), type::PageTitle, {}, Align::Center);
  return side;
}

PastGameDisplayer* BuildPastGameRow(engine::Parent list, engine::Callback<int32_t> onClick) {
  auto* row = engine::Add<PastGameDisplayer>(skin::Surface(list, {32, 0, 1016, 160}, look::Row));
  row->_onClick = std::move(onClick);
  engine::Add<engine::Button>(row)->_clicked.Add(row, &PastGameDisplayer::ClickOnElement);
  row->_edge = skin::Surface(row, {12, 26, 10, -26}, DrawOutcomeEdge);
  row->_self = MakeSide(row, true);
  row->_enemy = MakeSide(row, false);
  row->_outcomeMark = engine::Make<engine::Image>(row, {484, 36, 48, 48});
  row->_type = DynamicText(skin::Label(row, {162, 96, 300, 40}, type::Caption));
  row->_when = skin::Label(row, {494, 96, 360, 40}, type::Caption, {}, Align::Right);
  return row;
}

}  // namespace zolvek::ui::yourlastgame
