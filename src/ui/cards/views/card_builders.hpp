#pragma once
#include "extension/utils/singletons.hpp"
#include "system/screens/controllers/base_ui.hpp"
#include "ui/cards/views/full_cards.hpp"
#include "ui/cards/views/tiny_card_visual.hpp"

// From a card's id to its view:
//   GenericCardBuilder::Instance()->CardBuilder(id).RemoveItems().Build(MakeBigCard, slot);
// The view fills its parent. An id that the catalogue doesn't know gives a blank card.
namespace zolvek::ui::card {

template <class View>
using CardTemplate = View* (*)(Parent, const Place&);

template <class View>
View* BuildCardView(CardTemplate<View> make, Parent parent, std::shared_ptr<CardInfoBase> card) {
  View* view = engine::Instantiate(make, parent, Place{});
  view->Build(std::move(card));
  return view;
}

class CardBuilder {
 public:
  CardBuilder& AddDatas(std::shared_ptr<CardInfo> card);
  CardBuilder& RemoveExtraDices();
  CardBuilder& RemoveSeal();
  CardBuilder& RemoveAlterations();
  CardBuilder& RemoveItems();
  template <class View>
  View* Build(CardTemplate<View> make, Parent parent) const {
    return BuildCardView(make, parent, _card);
  }
  void Fill(CardVisualBase& view) const { view.Build(_card); }  // one that was made ahead

 private:
  std::shared_ptr<CardInfo> _card = std::make_shared<CardInfo>();
};

class TinyCardBuilder {
 public:
  TinyCardBuilder() = default;
  explicit TinyCardBuilder(const TinyCardInfo& card);
  TinyCardBuilder& AddId(std::string id, std::string playerCardId);
  TinyCardBuilder& AddFightAmount(int32_t fightAmount);  // as its basic attack too
  TinyCardBuilder& AddExtraDiceState(int32_t extraDices);
  TinyCardBuilder& AddActionOnClick(engine::Callback<> action);
  TinyCardVisual* Build(CardTemplate<TinyCardVisual> make, Parent parent) const;
  void Fill(TinyCardVisual& view) const { view.Build(std::make_shared<CardInfoBase>(_card)); }

 private:
  CardInfoBase _card;
};

// Shows the card whose id the scene gives.
class CardAdapterBase : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _parentOfCard;
  std::string _cardId;

  void Close() override;

 protected:
  void RemoveCard();
};

class CardAdapter : public CardAdapterBase {
 public:
  CardTemplate<CardVisual> _template = MakeBigCard;  // set in the scene
  void Adapt() override;
};

class TinyCardAdapter : public CardAdapterBase {
 public:
  CardTemplate<TinyCardVisual> _template = MakeBenchCard;  // set in the scene
  void Adapt() override;
};

}  // namespace zolvek::ui::card

namespace zolvek::ui::cardRetriever {

class GenericCardBuilder : public utils::SingletonMono<GenericCardBuilder> {
 public:
  bool IsIdExisting(const std::string& id) const;
  card::CardBuilder CardBuilder(const std::string& id) const;
  card::CardBuilder PlayerCardBuilder(const std::string& playerCardId) const;
  card::TinyCardBuilder TinyCardBuilder(const std::string& id) const;
  card::TinyCardBuilder TinyPlayerCardBuilder(const std::string& playerCardId) const;
};

}  // namespace zolvek::ui::cardRetriever
