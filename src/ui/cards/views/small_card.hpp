#pragma once
#include "ui/cards/catalogue/card_infos.hpp"
#include "ui/cards/parts/card_layers.hpp"

namespace zolvek::ui::card {

class CardPicture;
class ScaleToFit;

// A card in a grid or a deck: picture, name and level. It takes taps; add a button where they lead somewhere.
class SmallCard : public engine::Component {
 public:
  // set in the template
  engine::Ref<ScaleToFit> _fit;
  engine::Ref<engine::SceneObject> _card, _empty, _veil, _isNewBanner, _inDeckMark;
  engine::Ref<CardPicture> _picture;
  engine::Ref<engine::Text> _name, _level, _extraDice;
  SealLayers _sealLayers;

  void Show(const CardInfo& card);                 // with its extra dice, without other marks
  void Show(const cardRetriever::CardInfos& row);  // with all that the row says
  void ShowEmpty();

  void SetSeal(SealState seal) { _sealLayers.Wear(seal); }
  void SetOwned(bool isOwned);  // else veiled and locked
  void SetNew(bool isNew) { _isNewBanner->SetActive(isNew); }
  void SetExtraDice(int32_t count) { ShowExtraDice(*_extraDice, count); }  // where the new banner is
  void SetInDeck(bool isInDeck) { _inDeckMark->SetActive(isInDeck); }

  void OnLayout() override;

 private:
  void ShowFace(const std::string& name, int32_t level, SealState seal);
};

SmallCard* MakeSmallCard(Parent parent, const Place& place = {});  // drawn for a width of 235

}  // namespace zolvek::ui::card
