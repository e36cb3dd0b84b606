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
  bool isCard = ShowCard(entry);
  _image->Owner()->SetActive(!isCard);
  if (!isCard) _image->Show(entry);

  float y = isCard ? kUnderCard : kUnderPicture;
  _quantity->SetText(ui::QuantityOf(entry));
  engine::SetPlace(_quantity->Owner(), {56, y, -56, kQuantityHeight});
  _paper->SetSize({skin::kPopupWidth, y + kQuantityHeight + 56});
  _descriptionBackground->SetActive(false);
  _loadingGifDescription->SetActive(false);
  _describing.Stop();
  if (auto* booster = dynamic_cast<const BoosterEntry*>(&entry))
    _describing = StartRoutine(DescribeBooster(booster->BoosterId));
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

// Until the shop has been opened, the catalogue is empty. The paper has room for the words while it comes.
engine::Routine PopupRewardInfos::DescribeBooster(int32_t boosterId) {
  auto service = system::Get<IBoosterService>();
  const engine::Vector2 wordless = _paper->Size();
  _paper->SetSize(wordless + engine::Vector2{0, kDescriptionHeight});
  if (service->Boosters().empty()) {
    _loadingGifDescription->SetActive(true);
    auto refresh = service->RefreshBoosters();
    co_await refresh;
    _loadingGifDescription->SetActive(false);
  }
  auto booster = service->Boosters().find(boosterId);
  if (booster == service->Boosters().end()) {
    _paper->SetSize(wordless);
    co_return;
  }
  const Booster& known = booster->second;
  _title->ChangeDynamicKeyAndLoad(known.Name, known.Name);
  _description->ChangeDynamicKeyAndLoad(known.Description, known.Description);
  _descriptionBackground->SetActive(true);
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

  auto* spinner = engine::Make<skin::Spinner>(paper, {408, 740, 104, 104}, "spinner");
  spinner->SetOnPaper(true);
  popup->_loadingGifDescription = spinner->Owner();

  auto* words = engine::Group(paper, {56, kUnderPicture + kQuantityHeight, -56, kDescriptionHeight});
  popup->_descriptionBackground = words;
  popup->_title = DynamicText(skin::Label(words, {0, 10, 0, 76}, type::PopupTitle, {}, Align::Center));
  popup->_description = DynamicText(skin::Paragraph(words, {0, 90}, type::PopupText));
  return popup;
}

}  // namespace zolvek::controller::quest
