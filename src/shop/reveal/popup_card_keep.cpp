/*
 * Fills and shows the popup that holds a prize and the buttons beneath it. MakePopupCardKeep
 * creates the parts once, Build or BuildEmpty then sets them up for each reward, and Open brings
 * the prize in and the footer after it. A press on a button leaves through the footer's OnChoice,
 * and nothing here acts on it. Whether the containers are active is the shared sign of a prize:
 * BuildEmpty turns them off, and Open then shows the footer alone.
 */
#include "shop/reveal/popup_card_keep.hpp"

#include "data/player/local_player_account_service.hpp"
#include "shop/prize_parts.hpp"
#include "shop/reveal/popup_card_keep_containers.hpp"
#include "skin/blocks/gauge.hpp"
#include "skin/controls/button.hpp"
#include "skin/palette.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"

namespace zolvek::ui::popupCardKeep {

// ---- the footer

static constexpr float kSideRow = 1550, kMainRow = 1706;

// Right under the prize, and a card is the highest.
static engine::Place PlaceOfText(InfosPopupCardKeep::Situations situation) {
  using enum InfosPopupCardKeep::Situations;
  // The prize's area ends at 280 + 1080 = 1360, so 1390 leaves 30 beneath it. The two named
  // situations have their text higher up.
  float y = situation == SEAL ? 1286 : situation == DICE_SAVER ? 1110 : 1390;
  return {56, y, -56, 130, engine::Middle};
}

void PopupCardKeepFooter::Build(const InfosPopupCardKeep& infos) {
  Owner()->SetActive(infos.ShowFooter);
  engine::SetPlace(_specialText->Owner(), PlaceOfText(infos.Situation));
  auto text = SpecialTextOf(infos);
  _specialText->Owner()->SetActive(text.has_value());
  if (text) _specialText->ChangeDynamicKeyAndLoad(text->Content, text->Variables);
  _rerollButton.label->ChangeDynamicKeyAndLoad("_REVEAL_REROLL", "Relancer {0} [cash]",
                                               {std::to_string(infos.RerollPrice)});
  // A reroll that the player can't pay for stays in view with its price, but can't be pressed.
  _rerollButton.button->SetInteractable(
      system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->CanPay(
          {{AshvarKradel::currency::Currencies::SOFT, infos.RerollPrice}}));
  _sellButton.label->ChangeDynamicKeyAndLoad("_REVEAL_SELL", "Vendre +{0} [cash]",
                                             {std::to_string(infos.SellPrice)});
  SetupButtons(MainChoiceOf(infos), infos.CanReroll, infos.CanSell);
  // Kept for Open and CloseAnimate. ShowContinueAlone leaves them as they are, so an error uses
  // those of the last reward.
  _animateOnOpen = infos.IsAnimateOnOpen;
  _animateOnClose = infos.IsAnimateOnClose;
}

void PopupCardKeepFooter::ShowContinueAlone() {
  // The last Build may have hidden the whole footer, and without this the player would have no way
  // on.
  Owner()->SetActive(true);
  _specialText->Owner()->SetActive(false);
  SetupButtons(ContinueChoice(), false, false);
}

// A side button that is alone stands in the middle; without a green one, they take its place.
void PopupCardKeepFooter::SetupButtons(const std::optional<MainChoice>& main, bool canReroll, bool canSell) {
  constexpr float kWidth = 496, kHeight = 112;
  _mainButton.button->Owner()->SetActive(main.has_value());
  if (main) {
    // Without a main choice the old value stays, which does no harm to the next reward because the
    // button that reads it is hidden.
    _mainChoice = main->choice;
    _mainButton.label->ChangeDynamicKeyAndLoad(main->label);
  }
  _rerollButton.button->Owner()->SetActive(canReroll);
  _sellButton.button->Owner()->SetActive(canSell);
  // Of a width of 1080, a lone button takes 292 to 788, which is the middle. Two take 32 to 528
  // and 552 to 1048, with 24 between them.
  float y = main ? kSideRow : kMainRow;
  engine::SetPlace(_rerollButton.button->Owner(),
                   {canSell ? 32.f : 292.f, y, kWidth, kHeight, engine::Bottom});
  engine::SetPlace(_sellButton.button->Owner(),
                   {canReroll ? 552.f : 292.f, y, kWidth, kHeight, engine::Bottom});
}

void PopupCardKeepFooter::Open(float delay) {
  _arrival->Come(delay, _animateOnOpen);
}

void PopupCardKeepFooter::CloseAnimate() {
  _arrival->Go(_animateOnClose);
}

// Must run once before Build, which writes into the labels and buttons made here.
void PopupCardKeepFooter::AddParts() {
  _arrival = loot::MakeArrival(this);
  _specialText =
      DynamicText(skin::Paragraph(_arrival.get(), {}, {engine::Font::Bold, 44, palette::kIvory, 56}));
  auto add = [this](const char* name, engine::Place place, skin::Kind kind, std::function<Choice()> choice) {
    skin::PushButton made = skin::MakeButton(_arrival.get(), place, kind);
    made->Owner()->SetName(name);
    // The choice is asked for at the press, not when the button is made. So the main button can
    // carry a different choice for each reward.
    made->_clicked.Add(this, [this, choice] { OnChoice(choice()); });
    return ChoiceButton{made.button, DynamicText(made.text)};
  };
  // Brass is for what costs: selling must not look like it.
  _rerollButton = add("reroll", {32, kSideRow, 496, 112}, skin::Kind::Brass, [] { return Choice::Reroll; });
  // Both side places are provisional, as SetupButtons sets them anew for each reward.
  _sellButton = add("sell", {552, kSideRow, 496, 112}, skin::Kind::Felt, [] { return Choice::Sell; });
  _mainButton = add("take", {150, kMainRow, 780, 140, engine::Bottom}, skin::Kind::Green,
                    [this] { return _mainChoice; });
}

// ---- the whole

void PopupCardKeep::Build(const InfosPopupCardKeep& infos) {
  _defaultBlackBackground->SetActive(infos.ShouldShowDefaultBlackBackground);
  // Turned on again because BuildEmpty may have turned it off, and done before the prize is built
  // into it.
  _popupCardKeepContainers->Owner()->SetActive(true);
  _popupCardKeepContainers->Build(infos);
  _popupCardKeepFooter->Build(infos);
  // Coins matter only where a reroll can be bought. The amount is read once for each build and
  // doesn't follow later changes.
  _purse->SetActive(infos.CanReroll);
  auto account = system::Get<AshvarKradel::Player::LocalPlayerAccountService>();
  _coins->SetText(std::to_string(account->Player.SoftCurrency()));
}

void PopupCardKeep::BuildEmpty() {
  _popupCardKeepContainers->Owner()->SetActive(false);
  _popupCardKeepFooter->ShowContinueAlone();
  _purse->SetActive(false);
}

// The prize has a moment to itself.
void PopupCardKeep::Open() {
  PopupBase::Open();
  // With no prize to wait for, the footer comes at once.
  if (!_popupCardKeepContainers->Owner()->IsActive()) return _popupCardKeepFooter->Open();
  _popupCardKeepContainers->Open();
  // If the prize needs 1.2 seconds to appear, the buttons come after 1.6.
  _popupCardKeepFooter->Open(_popupCardKeepContainers->SecondsUntilPrize() + 0.4f);
}

PopupCardKeep* MakePopupCardKeep(engine::Parent screen) {
  auto* popup = engine::Make<PopupCardKeep>(screen);
  engine::SceneObject* canvas = engine::Group(popup);
  popup->_canvasSceneObject = canvas;
  popup->_defaultBlackBackground = skin::Surface(canvas, {}, look::Dim)->Owner();
  // Stays off until a reward's infos ask for it.
  popup->_defaultBlackBackground->SetActive(false);
  popup->_popupCardKeepContainers =
      engine::Make<PopupCardKeepContainers>(canvas, {0, 280, 1080, 1080, engine::Middle});
  popup->_popupCardKeepContainers->AddParts();
  popup->_popupCardKeepFooter = engine::Make<PopupCardKeepFooter>(canvas);
  popup->_popupCardKeepFooter->AddParts();
  popup->_purse = engine::Group(canvas, {832, 48, 216, 64, engine::Right}, "purse");
  popup->_coins = skin::MakeCurrencyPill(popup->_purse.get(), {0, 0, 216}, symbol::Coin).amount;
  return popup;
}

}  // namespace zolvek::ui::popupCardKeep
