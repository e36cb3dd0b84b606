#include "ui/shared/rewards/popup_reward_infos.hpp"

#include "contracts/shop/services/i_booster_service.hpp"
#include "extension/runtime/objects/ext_transform.hpp"
#include "skin/blocks/popup.hpp"
#include "skin/blocks/rays.hpp"
#include "skin/palette.hpp"
#include "system/registry/registry.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/text/text_parser.hpp"
#include "ui/cards/catalogue/card_infos_retriever.hpp"
#include "ui/cards/views/card_builders.hpp"
#include "ui/cards/views/full_cards.hpp"
#include "ui/shared/rewards/reward_picture.hpp"

namespace zolvek::controller::quest {

using namespace AshvarKradel::Contents;

static constexpr float kUnderPicture = 580, kUnderCard = 930, kQuantityHeight = 84, kDescriptionHeight = 270;

void PopupRewardInfos::BuildWith(const Entry& entry) {
  bool isCard = ShowCard(entry), isDescribed = DescribeBooster(entry);
  _image->Owner()->SetActive(!isCard);
  if (!isCard) _image->Show(entry);
  _descriptionBackground->SetActive(isDescribed);

  float y = isCard ? kUnderCard : kUnderPicture;
  _quantity->SetText(ui::QuantityOf(entry));
  engine::SetPlace(_quantity->Owner(), {56, y, -56, kQuantityHeight});
  _paper->SetSize({skin::kPopupWidth, y + kQuantityHeight + (isDescribed ? kDescriptionHeight : 0) + 56});
}

bool PopupRewardInfos::ShowCard(const Entry& entry) {
  extension::runtime::ExtTransform::ClearChilds(_cardSlot.get());
  auto* card = dynamic_cast<const CardEntry*>(&entry);
  if (!card) return false;
  auto known =
      ui::cardRetriever::CardInfosRetriever::Instance()->GetCardInfoClone(std::to_string(card->CardId));
  if (known) ui::card::BuildCardView(ui::card::MakeBigCard, _cardSlot.get(), known);
  return known != nullptr;
}

bool PopupRewardInfos::DescribeBooster(const Entry& entry) {
  auto* reward = dynamic_cast<const BoosterEntry*>(&entry);
  if (!reward) return false;
  const BoosterCatalogue& boosters = system::Get<IBoosterService>()->Boosters();
  if (!boosters.contains(reward->BoosterId)) return false;
  const Booster& booster = boosters.at(reward->BoosterId);
  _title->ChangeDynamicKeyAndLoad(booster.Name, booster.Name);
  _description->ChangeDynamicKeyAndLoad(booster.Description, booster.Description);
  return true;
}

PopupRewardInfos* MakePopupRewardInfos(engine::Parent screen) {
  using engine::Align;
  auto [paper, frame] = ui::MakeInnerPopup(screen, {.height = 1000, .medal = symbol::Star});
  auto* popup = engine::Add<PopupRewardInfos>(frame);
  frame->Owner()->SetName("reward popup");
  popup->_canvasSceneObject = frame->Owner();
  popup->_paper = frame->_sheet;
  skin::MakeRaysOnPaper(paper, {180, 70, 560, 560});
  popup->_image = ui::MakeRewardPicture(paper, {280, 170, 360, 360});
  popup->_cardSlot = engine::Group(paper, {180, 124, 560, 784});
  popup->_quantity = skin::Label(paper, {}, {engine::Font::Black, 68, palette::kInk}, {}, Align::Center);
  popup->_quantity->Owner()->SetName("quantity");

  auto* words = engine::Group(paper, {56, kUnderPicture + kQuantityHeight, -56, kDescriptionHeight});
  popup->_descriptionBackground = words;
  popup->_title = DynamicText(skin::Label(words, {0, 10, 0, 76}, type::PopupTitle, {}, Align::Center));
  popup->_description = DynamicText(skin::Paragraph(words, {0, 90}, type::PopupText));
  return popup;
}

}  // namespace zolvek::controller::quest
