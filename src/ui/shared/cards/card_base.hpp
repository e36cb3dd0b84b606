#pragma once
#include "ui/cards/views/small_card.hpp"

namespace zolvek::ui::collection::card {

// The base of the small cells of card lists: what one shows, and its marks.
class CardBase : public engine::Component {
 public:
  engine::Ref<ui::card::SmallCard> _face;  // set in the template
  engine::Event<const std::string& /*cardId*/> ClickOnCard;

  std::string CardId;
  int32_t Level = 0, ExtraDice = 0;
  bool IsNew = false, IsOwned = false;
  std::vector<cardRetriever::AgregatInfos> AgregatsStruct;

  // The listener takes the place of the one that an earlier build gave.
  void Build(std::shared_ptr<ui::card::CardInfo> cardInfo, engine::Callback<const std::string&> clickOnCard);
  void SetupCard();
  void UpdateCard() { UpdateCardSprite(); }
  virtual void UpdateCardSprite() = 0;  // shows the card on its face
  virtual void SetToDefault();          // an empty cell
  void ShowCard() { Owner()->SetActive(true); }
  void HideCard() { Owner()->SetActive(false); }
  void ClickOnCardById(std::string id) { ClickOnCard(id); }

  virtual bool CanShowExtraDice() const { return ExtraDice >= 1 && !IsNew; }
  void TryToShowExtraDice() { _face->SetExtraDice(CanShowExtraDice() ? ExtraDice : 0); }
  void UpdateExtraDiceSprite(int32_t extraDice);
  void UpdateCardNewBanner(bool isNew);

 protected:
  std::shared_ptr<ui::card::CardInfo> _cardInfo;

 private:
  engine::Callback<const std::string&> _listener;
};

// The cell of a profile's or a survival run's deck.
class CardProfil : public CardBase {
 public:
  void UpdateCardSprite() override;
  void Selected();  // an empty cell does nothing
};

CardProfil* MakeCardProfil(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::collection::card
