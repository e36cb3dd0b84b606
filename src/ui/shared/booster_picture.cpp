#include "ui/shared/booster_picture.hpp"

#include "contracts/shop/services/i_booster_service.hpp"
#include "skin/blocks/label.hpp"
#include "skin/palette.hpp"
#include "skin/tiles/shop_tile.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"

namespace zolvek::ui {

void ShowBoosterPicture(AsyncSprite& picture, int32_t boosterId, int32_t version) {
  picture.SetImage("boosters", std::to_string(boosterId), version);
}

void ShowBoosterPicture(AsyncSprite& picture, int32_t boosterId) {
  auto boosters = system::Find<AshvarKradel::Contents::IBoosterService>();
  ShowBoosterPicture(picture, boosterId, boosters ? boosters->RetrieveBoosterVersion(boosterId) : 1);
}

void BoosterWindow::Show(int32_t boosterId, int32_t version) const {
  landscape->SetMood(boosterId);
  ShowBoosterPicture(*picture, boosterId, version);
}

static void DrawWindow(engine::Painter& painter, engine::Rect r, engine::State) {
  painter.Shadow({0, 8, r.width, r.height}, 32, 16, engine::Rgb(0x7A5A22, 42));
  painter.Box(r, 32, palette::kBrassLow, palette::kBrassDark);
}

BoosterWindow MakeBoosterWindow(engine::Parent paper, float y) {
  skin::Shape* window = skin::Surface(paper, {56, y, -56, 548}, DrawWindow);
  auto* landscape = engine::Make<skin::Landscape>(window, {14, 14, -14, -14});
  engine::SceneObject* square = engine::Group(window, {164, 40, 480, 480});
  return {landscape, square, MakeAsyncSprite(square)};
}

}  // namespace zolvek::ui
