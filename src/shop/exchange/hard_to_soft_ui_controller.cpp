#include "shop/exchange/hard_to_soft_ui_controller.hpp"

#include "contracts/shop/scenes.hpp"
#include "contracts/shop/services/i_shop_service.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/ui/image.hpp"
#include "skin/blocks/ribbon.hpp"
#include "skin/controls/button.hpp"
#include "skin/sprites/treasures.hpp"
#include "system/screens/framed_call.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "system/text/text_parser.hpp"
#include "ui/lists/make_list.hpp"
#include "ui/shared/balance.hpp"

static const zolvek::ui::controller::HardToProductServerSceneParameter& Tiers() {
  return zolvek::ui::Parameter<zolvek::ui::controller::HardToProductServerSceneParameter>();
}

namespace zolvek::ui::hardToSoft {

void HardToProductDisplayer::Replenish(const HardToProductInfo& view) {
  _view = view;
  int rows = std::min(view.ProductId, 3) + 1;
  Owner()->SetName("tier " + std::to_string(view.ProductId + 1));
  _productImage->SetSprite(
      sprites::Pile(Tiers().IsSeal ? sprites::Seal(Tiers().Seal) : sprites::Coin(), rows * (rows + 1) / 2));
  float scale = 0.49f + 0.11f * float(std::min(rows, 3));  // the highest pile ends under the ribbon
  _productImage->Owner()->SetLocalScale({scale, scale, 1});
  _softAmount->SetText(std::to_string(view.Amount));
  _hardCost->ChangeToHardParsedText(std::to_string(view.HardCost) + " [vorn]");
  _ribonBestOffer->SetActive(view.IsBestOffer);
}

void HardToProductDisplayer::BuyProduct() {
  system::sounds::PlayClick();
  auto* controller = _hardToSoftUIController.get();
  popup::Ask({"_ACHAT_VORN_CONFIRM", "Obtenir {X} pour {Y} [vorn] ?"},
             {controller, [controller, tier = _view] { controller->ValidateBuyItem(tier); }},
             {std::to_string(_view.Amount), std::to_string(_view.HardCost)});
}

void HardToProductCanvas::Build(std::vector<HardToProductInfo> tiers) {
  _carousel->SetElementsToDisplay(std::move(tiers));
  _carousel->SetupCarousel();
}

}  // namespace zolvek::ui::hardToSoft

namespace zolvek::controller {

using namespace ui::hardToSoft;

void HardToSoftUIController::BuildUi() {
  View().Build(Tiers().HardToProductInfo);
}

void HardToSoftUIController::ValidateBuyItem(HardToProductInfo view) {
  using AshvarKradel::operation::IOperation;
  if (!ui::CanAfford({AshvarKradel::currency::Currencies::HARD, view.HardCost})) return;
  auto& player = system::Get<AshvarKradel::Player::LocalPlayerAccountService>()->Player;
  auto shop = system::Get<AshvarKradel::Shop::IShopService>();
  std::shared_ptr<IOperation> purchase;
  if (_product == ProductType::SOFT) purchase = shop->BuySoftCurrency(view.ProductId);
  if (_product == ProductType::SEAL) purchase = shop->BuySealFragments(Tiers().Seal, view.ProductId);
  auto tell = [this, &player, left = player.HardCurrency() - view.HardCost](IOperation& ended) {
    ShowOperationFeedback(ended.Success() || player.HardCurrency() == left);  // the answer may have been lost
  };
  ui::CallServer(this, purchase, {.then = tell, .otherwise = tell});
}

void HardToSoftUIController::ShowOperationFeedback(bool success) {
  ui::popup::Tell(success ? ServerKey{"_SUCCESS", "Success convert!"}
                          : ServerKey{"_ERREUR_GENERALE", "Une erreur est survenue"},
                  {}, {this, &HardToSoftUIController::CloseAction}, {"_OK", "Ok"});
}

void HardToSoftUIController::CloseAction() {
  ui::HideScene(*_scene);
}

static HardToProductDisplayer* BuildTierRow(engine::Parent list, HardToSoftUIController* controller) {
  auto* row = engine::Make<HardToProductDisplayer>(list, {0, 0, 0, 250});
  auto* panel = skin::Surface(row, {48, 20, -48, 226}, look::Row);
  row->_hardToSoftUIController = controller;
  row->_productImage = engine::Make<engine::Image>(panel, {32, 30, 192, 192});
  row->_softAmount = skin::Label(panel, {260, 0, 270, 0}, type::League);
  skin::PushButton buy = skin::MakeButton(panel, {540, 62, 252, 104}, skin::Kind::Brass);
  buy->Owner()->SetName("price");
  buy->_clicked.Add(row, &HardToProductDisplayer::BuyProduct);
  row->_hardCost = DynamicText(buy.text);
  row->_ribonBestOffer = skin::MakeRibbon(panel, {-10, -14, 290}, {"_BEST_OFFER", "Meilleure offre"}).whole;
  return row;
}

static void BuildExchange(engine::SceneBuilder& scene, system::scene::TypedScene& which, ProductType product,
                          const skin::Words& title) {
  auto popup = ui::AddPopup<HardToSoftUIController>(scene, which,
                                                    {.height = 1080, .medal = symbol::Shop, .title = title});
  popup.controller->_product = product;
  popup.view->_carousel = ui::carousel::MakeList<HardToProductCarousel>(
      popup.body, {8, 230, -8, -40},
      [controller = popup.controller](engine::Parent list) { return BuildTierRow(list, controller); });
  popup.view->_carousel->_spacing = 10;
}

void BuildCoinsExchangeScene(engine::SceneBuilder& scene) {
  BuildExchange(scene, CoinsExchangeScene(), ProductType::SOFT, {"_EXCHANGE_COINS", "Plus de pièces"});
}

void BuildFragmentsExchangeScene(engine::SceneBuilder& scene) {
  BuildExchange(scene, FragmentsExchangeScene(), ProductType::SEAL,
                {"_EXCHANGE_FRAGMENTS", "Plus de fragments"});
}

}  // namespace zolvek::controller
