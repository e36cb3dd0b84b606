#include "ui/shared/cards/tiny_card_icon.hpp"

#include "engine/controls/button.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/parts/card_picture.hpp"

namespace zolvek::ui::collection::card::overview {

void TinyCardIcon::SetupTinyCard(InfoTinyCardIcon infos, engine::Callback<> onClick) {
  _infos = std::move(infos);
  _onClick = std::move(onClick);
  auto* catalogue = cardRetriever::CardInfosRetriever::Instance();
  auto card = _infos.CardInfo ? catalogue->GetCardInfoClone(_infos.CardInfo->CardId) : nullptr;
  Owner()->SetActive(bool(card));
  if (card) _icon->Show("shibi", *card);
}

TinyCardIcon* MakeTinyCardIcon(engine::Parent parent, const engine::Place& place) {
  auto* icon = engine::Make<TinyCardIcon>(parent, place, "card icon");
  icon->_icon = ui::card::MakeRoundPortrait(icon, {});
  engine::Add<engine::Graphic>(icon);
  engine::Add<engine::Button>(icon)->_clicked.Add(icon, &TinyCardIcon::OnButton);
  icon->HideIcon();
  return icon;
}

}  // namespace zolvek::ui::collection::card::overview
