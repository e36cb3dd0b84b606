#include "shop/emote_menu/emoticon_ui_controller.hpp"

#include "contracts/shop/scenes.hpp"
#include "contracts/shop/services/i_emote_service.hpp"
#include "skin/tiles/shop_tile.hpp"
#include "system/images/async_sprite.hpp"
#include "system/screens/framed_call.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/text/text_parser.hpp"
#include "ui/lists/make_list.hpp"
#include "ui/lists/rows.hpp"
#include "ui/shared/balance.hpp"

namespace zolvek::ui::emoticon {

using namespace AshvarKradel::currency;
using AshvarKradel::Emotes::IEmoteService;

// ---- the list

void Emoticon::Build(const EmoticonView& view) {
  const ServerKey forVorn{"_ACHAT_COINS", "Achat {0} [vorn]"}, forCoins{"_ACHAT_CASH", "Achat {0} [cash]"};
  _view = view;
  Owner()->SetName("emote " + std::to_string(view.Index));
  _landscape->SetMood(view.Index);
  _emoticonIcon->SetImage("emotes", view.IconUrl, view.IconVersion);
  _buyButtonTextParser->ChangeDynamicKeyAndLoad(view.Price.IsHardPrice ? forVorn : forCoins,
                                                {std::to_string(view.Price.Price)});
  _buyButton->SetActive(!view.HasBeenBought);
  _enableButton->SetActive(view.HasBeenBought && !view.IsEnable);
  _disableButton->SetActive(view.HasBeenBought && view.IsEnable);
}

void Emoticon::BuyEmoticon() {
  const ServerKey forVorn{"_CONFIRM_ACHAT_EMOTE_COINS",
                          "Confirmez vous l'achat de cet Emoticon pour {0} [vorn] ?"},
      forCoins{"_CONFIRM_ACHAT_EMOTE_CASH", "Confirmez vous l'achat de cet Emoticon pour {0} [cash] ?"};
  auto* controller = _emoticonController.get();
  popup::Ask(_view.Price.IsHardPrice ? forVorn : forCoins,
             {controller, [controller, id = _view.Index] { controller->BuyEmote(id); }},
             {std::to_string(_view.Price.Price)});
}

void Emoticon::EnableEmoticon() {
  _emoticonController->SwitchEmote(_view.Index, true);
}

void Emoticon::DisableEmoticon() {
  _emoticonController->SwitchEmote(_view.Index, false);
}

void EmoticonDisplayer::Replenish(const EmoticonLine& line) {
  FillCells(_emoticons, line, [](Emoticon& emoticon, const EmoticonView& view) { emoticon.Build(view); });
}

void EmoticonMenu::Build(const std::vector<EmoticonView>& views) {
  _carousel->SetElementsToDisplay(InLinesOf(ELEMENTS_BY_LINE, views));
}

void EmoticonMenu::Open() {
  BaseCanvas::Open();
  _carousel->SetupCarousel();
}

// ---- buying and switching

void EmoticonUIController::BuildUi() {
  auto& views = Parameter<controller::EmoticonsSceneParameter>().EmoticonViews;
  views.clear();
  for (auto& emote : system::Get<IEmoteService>()->Emotes())
    if (emote->Currency.empty() || emote->Currency == Currency::HARD_CURRENCY_NAME ||
        emote->Currency == Currency::SOFT_CURRENCY_NAME)
      views.push_back(EmoticonView::Of(*emote));
  View().Build(views);
}

void EmoticonUIController::BuyEmote(int32_t id) {
  auto emotes = system::Get<IEmoteService>();
  if (!emotes->EmotesFromId().contains(id)) return;
  EmoticonPrice price = EmoticonView::Of(*emotes->EmotesFromId().at(id)).Price;
  if (CanAfford({price.IsHardPrice ? Currencies::HARD : Currencies::SOFT, price.Price}))
    ShowWhenDone(emotes->Buy(id));
}

void EmoticonUIController::SwitchEmote(int32_t id, bool active) {
  ShowWhenDone(system::Get<IEmoteService>()->SetActive(id, active));
}

// A failure changes nothing, and says nothing.
void EmoticonUIController::ShowWhenDone(std::shared_ptr<AshvarKradel::operation::IOperation> change) {
  auto show = [this](auto&) {
    BuildUi();
    View()._carousel->Refresh();
  };
  CallServer(this, std::move(change), {.then = show, .otherwise = show});
}

// ---- the scene

static Emoticon* MakeEmoticon(engine::Parent row, float x) {
  constexpr engine::Place kButton{28, 284, -28, 92};
  auto* panel = skin::Surface(row, {x, 8, 496, 404}, look::Panel);
  auto* emoticon = engine::Add<Emoticon>(panel);
  emoticon->_landscape = engine::Make<skin::Landscape>(panel, {14, 14, -14, 246});
  emoticon->_emoticonIcon = MakeAsyncSprite(panel, {138, 27, 220, 220});
  auto add = [&](skin::Kind kind, const skin::Words& words, void (Emoticon::*action)()) {
    skin::PushButton made = skin::MakeButton(panel, kButton, kind, words);
    made->_clicked.Add(emoticon, action);
    return made;
  };
  skin::PushButton buy = add(skin::Kind::Brass, {}, &Emoticon::BuyEmoticon);
  emoticon->_buyButton = buy->Owner();
  emoticon->_buyButton->SetName("price");
  emoticon->_buyButtonTextParser = DynamicText(buy.text);
  emoticon->_enableButton =
      add(skin::Kind::Paper, {"_EMOTE_ENABLE", "Activer"}, &Emoticon::EnableEmoticon)->Owner();
  emoticon->_disableButton =
      add(skin::Kind::Felt, {"_EMOTE_DISABLE", "Désactiver"}, &Emoticon::DisableEmoticon)->Owner();
  return emoticon;
}

void BuildEmoteShopScene(engine::SceneBuilder& scene) {
  auto page = AddInnerPage<EmoticonUIController>(scene, ::zolvek::controller::EmoteShopScene(),
                                                 {"_OPTIONS_EMOTES", "Émoticônes"});
  page.view->_carousel = carousel::MakeList<EmoticonCarousel>(
      page.body, {0, 324, 0, -168}, [controller = page.controller](engine::Parent list) {
        auto* row = engine::Make<EmoticonDisplayer>(list, {0, 0, 0, 428});
        for (float x : {32.f, 552.f})
          row->_emoticons.emplace_back(MakeEmoticon(row, x))->_emoticonController = controller;
        return row;
      });
  page.view->_carousel->_spacing = 0;
}

}  // namespace zolvek::ui::emoticon
