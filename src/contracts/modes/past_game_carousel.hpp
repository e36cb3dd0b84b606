#pragma once
#include <optional>

#include "contracts/modes/end_game_preview_scene_parameter.hpp"
#include "ui/cards/big_card_info.hpp"

namespace zolvek::ui::pastGameCarousel {

// One card of the carousel.
struct InfosPastGameSlotsList {
  std::string CardId;  // in the catalogue
  bool IsCardOwned = false;
  int32_t CardPrice = 8000;  // of its level 3, in Vorn, once the carousel has asked; below 0: not on sale
  AshvarKradel::SealState Seal = AshvarKradel::SealState::NONE;
  int32_t ExtraDice = 0;
  std::optional<collection::card::overview::InfoTinyCardIcon> Nemesis;
};

}  // namespace zolvek::ui::pastGameCarousel

namespace zolvek::ui::controller {

// The cards of one side of a match.
struct PastGameCarouselServerSceneParameter : ServerSceneParameter {
  std::string PlayerId;
  std::vector<std::shared_ptr<pastGameCarousel::InfosPastGameSlotsList>> Infos;  // shared with their rows
  int32_t StartingPosition = 0;

  void FillParameterCardCarouselInfo(std::string playerId,
                                     const std::vector<pastgamepreview::PastGameElementInfo>& cards,
                                     const std::string& cardToDisplayFirst);
};

// Fills the parameter and opens the carousel.
void OpenCardCarousel(const pastgamepreview::PastGameFighterInfo& owner,
                      const std::vector<pastgamepreview::PastGameElementInfo>& cards,
                      const std::string& first);

}  // namespace zolvek::ui::controller
