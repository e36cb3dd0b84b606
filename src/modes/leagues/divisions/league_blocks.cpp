#include "modes/leagues/divisions/league_blocks.hpp"

#include "engine/controls/button.hpp"
#include "engine/layout/layout_group.hpp"
#include "engine/ui/canvas_group.hpp"
#include "engine/ui/image.hpp"
#include "modes/leagues/league_panorama.hpp"
#include "skin/blocks/label.hpp"
#include "skin/blocks/lock_mark.hpp"
#include "skin/palette.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/views/small_card.hpp"
#include "ui/lists/rows.hpp"
#include "ui/shared/league_logo.hpp"
#include "ui/shared/rewards/rewards_displayer.hpp"

namespace zolvek::ui::leagueDivision {

using engine::Font;

static constexpr float kHeadingHeight = 68, kCardWidth = 176, kCardHeight = 246, kCardGap = 18,
                       kBlockFoot = 14;
static constexpr skin::Words kUnlocks{"_DIVISIONS_UNLOCKS", "Cartes que cette ligue débloque"};
// A lone card stands at the right of its heading, and reaches up into the banner.
static constexpr float kLoneCardRoom = 100;
static constexpr engine::Place kCardGrid{32, kHeadingHeight, -32, 0},
    kLoneCard{800, kLoneCardRoom - 24 - kCardHeight, kCardWidth, kCardHeight};

static engine::Text* AddHeading(engine::Parent block, const skin::Words& words) {
  return skin::Label(block, {32, 0, -32, kHeadingHeight}, type::Second, words);
}

// ---- the banner

void LeagueTitleDisplayer::AddContents() {
  _panorama = engine::Make<skin::Panorama>(this, {12, 12, -12, -12});
  _banner = engine::Make<engine::Image>(_panorama.get());
  _greying = engine::Make<engine::CanvasGroup>(this, {32, 32, 200, 200});
  _logo = MakeLeagueLogo(_greying.get(), {});
  _lock = skin::MakeLockMark(this, {172, 168, 64, 64});
  _name = skin::Label(this, {268, 46, -40, 76}, {Font::Black, 54, palette::kIvory});
  _points = skin::Label(this, {268, 128, -40, 60}, {Font::Black, 42, palette::kBrass});
  _points->Owner()->SetName("points");
  _masterDescription =
      skin::Paragraph(this, {268, 126, -40, 100}, {Font::Medium, 34, palette::kIvory, 42},
                      {"_DIVISIONS_MASTERS", "Les meilleurs joueurs s’y disputent la première place."},
                      engine::Align::Left)
          ->Owner();
}

void LeagueTitleDisplayer::Build(const LeagueDivisionDisplayerView& league, int32_t id) {
  constexpr int32_t kMasterLevel = 15;
  auto& [title, infos] = league.LeagueDivisionTitleDisplayer;
  const bool isReached = league.ActualPlayerLeague >= infos.Level;
  ShowLeaguePanorama(*_panorama, id);
  _panorama->SetColor(isReached ? palette::kWhite : palette::Rgb(0x9CB0B4));
  _greying->SetGrey(!isReached);
  _lock->SetActive(!isReached);
  _banner->SetSprite(title.Background);
  _logo->SetLeague(id);
  _logo->Build(infos.LogoFileName);
  _name->SetText(infos.Name);
  _points->SetText("★ " + std::to_string(league.Elo));
  _points->Owner()->SetActive(infos.Level < kMasterLevel);
  _masterDescription->SetActive(infos.Level >= kMasterLevel);
}

// ---- the cards

void CardLeagueDisplayer::Build(const std::string& cardId) {
  auto* catalogue = cardRetriever::CardInfosRetriever::Instance();
  if (!catalogue->IsIdExisting(cardId)) {
    engine::LogInfo("Card with id " + cardId + " do not exist");
    return Owner()->SetActive(false);
  }
  card::CardLeagueInfo info = catalogue->GetCardLeagueInfoStruct(cardId);
  _cardId = info.CardId;
  Owner()->SetName("card " + _cardId);
  _card->Show(*catalogue->GetCardInfoClone(_cardId));
  _card->SetOwned(!info.IsCardLocked);
  _greying->SetGrey(!info.IsCardOwned);
}

void CardLeagueDisplayer::Selected() {
  system::sounds::PlayClick();
  _openCard(_cardId);
}

static CardLeagueDisplayer* BuildLeagueCard(engine::Parent grid, CardOpener openCard) {
  auto* greying = engine::Make<engine::CanvasGroup>(grid, {0, 0, kCardWidth, kCardHeight});
  auto* slot = engine::Add<CardLeagueDisplayer>(greying);
  slot->_greying = greying;
  slot->_card = card::MakeSmallCard(slot);
  slot->_openCard = std::move(openCard);
  engine::Add<engine::Button>(slot->_card.get())->_clicked.Add(slot, &CardLeagueDisplayer::Selected);
  return slot;
}

float CardLeagueList::HeightFor(const std::vector<std::string>& cardsId) {
  if (cardsId.empty()) return 0;
  if (cardsId.size() == 1) return kLoneCardRoom;
  return kHeadingHeight + (kCardHeight + kCardGap) * (cardsId.size() > kInRow ? 2 : 1) + kBlockFoot;
}

void CardLeagueList::AddContents(CardOpener openCard) {
  _openCard = std::move(openCard);
  _heading = AddHeading(this, kUnlocks);
  auto* grid = engine::Make<engine::GridLayout>(this, kCardGrid);
  grid->SetCell({kCardWidth, kCardHeight});
  grid->SetColumns(kInRow);
  grid->SetSpacing(kCardGap);
  _grid = grid->Owner();
}

void CardLeagueList::Build(const std::vector<std::string>& cardsId) {
  Owner()->SetActive(!cardsId.empty());
  const bool isLone = cardsId.size() == 1;
  engine::SetPlace(_grid.get(), isLone ? kLoneCard : kCardGrid);
  skin::Show(_heading.get(),
             isLone ? skin::Words{"_DIVISIONS_UNLOCKS_ONE", "Cette ligue débloque"} : kUnlocks);
  _heading->SetAlign(isLone ? engine::Align::Right : engine::Align::Left, engine::VerticalAlign::Middle);
  engine::SetPlace(_heading->Owner(),
                   {32, isLone ? 4.f : 0.f, isLone ? kLoneCard.x - 60 : -32, kHeadingHeight});
  while (_slots.size() < std::min(cardsId.size(), kSlots))
    _slots.emplace_back(engine::Instantiate(BuildLeagueCard, _grid.get(), _openCard));
  FillCells(_slots, cardsId, [](CardLeagueDisplayer& slot, const std::string& id) { slot.Build(id); });
}

// ---- the rewards

void LeagueRewardDisplayer::AddContents() {
  engine::Shape* well = skin::Surface(this, {32, 4, -32, 88}, look::Well);
  _description = DynamicText(skin::Label(well, {36, 0, -280, 0}, {Font::Bold, 34, palette::kIvory}));
  _amount = skin::Label(well, {680, 0, -104, 0}, type::Name, {}, engine::Align::Right);
  _icon = engine::Make<engine::Image>(well, {862, 12, 64, 64});
}

void LeagueRewardDisplayer::Build(const LeagueRewardContainer& reward) {
  Owner()->SetActive(reward.IsRewardShown);
  if (!reward.IsRewardShown) return;
  _description->ChangeDynamicKeyAndLoad(reward.Description, reward.Description);
  _icon->SetSprite(reward.Reward.Sprite);
  _amount->SetText(reward.Reward.IsAmountShown ? std::to_string(reward.Reward.Amount) : "");
}

float LeagueEntryRewardDisplayer::HeightFor(const Entries& entries) const {
  return entries.empty() ? 0 : kHeadingHeight + _rewards->CalculateHeightFor(entries) + kBlockFoot;
}

void LeagueEntryRewardDisplayer::AddContents(
    engine::Callback<const AshvarKradel::quests::RewardEntry&> onClickOnReward) {
  AddHeading(this, {"_DIVISIONS_ENTRY", "Cadeaux de bienvenue"});
  _rewards = ::zolvek::controller::quest::MakeRewardsDisplayer(
      this, {32, kHeadingHeight, -32}, {.perRow = 5, .tile = kCardWidth, .alignment = 0});
  _rewards->OnClickOnReward.Add(std::move(onClickOnReward));
}

void LeagueEntryRewardDisplayer::Build(const Entries& entries) {
  Owner()->SetActive(!entries.empty());
  _rewards->SetRewardsTo(entries);
}

}  // namespace zolvek::ui::leagueDivision
