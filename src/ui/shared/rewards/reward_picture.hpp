#pragma once
#include "contracts/shop/entry.hpp"
#include "engine/ui/build.hpp"
#include "engine/ui/shape.hpp"
#include "skin/sprites/sprites.hpp"
#include "system/names.hpp"

namespace zolvek::ui::card {
class CardPicture;
}

namespace zolvek::ui {

// The picture of a reward entry, of whichever kind.
class RewardPicture : public engine::Component, private AshvarKradel::Contents::IEntryVisitor {
 public:
  // set in the template
  engine::Ref<AsyncSprite> _image;
  const char* _cardCategory = "shibi";  // on the picture server

  void Show(const AshvarKradel::Contents::Entry& entry);

 private:
  void Visit(const AshvarKradel::Contents::BoosterEntry& booster) override;
  void Visit(const AshvarKradel::Contents::CardEntry& card) override;
  void Visit(const AshvarKradel::Contents::CurrencyEntry& currency) override;
  void Visit(const AshvarKradel::Contents::ExtraDiceEntry& extraDice) override;
  void Visit(const AshvarKradel::Contents::ItemEntry& item) override;
  void Visit(const AshvarKradel::Contents::SealEntry& seal) override;
  void Visit(const AshvarKradel::Contents::ContentPackEntry& pack) override;
  void ShowRemote(const char* category, int32_t id);
  void ShowDrawn(sprites::Picture picture);

  engine::Ref<engine::SceneObject> _portrait;  // while it shows a card
};

RewardPicture* MakeRewardPicture(engine::Parent parent, const engine::Place& square);

std::string QuantityOf(const AshvarKradel::Contents::Entry& entry);  // "3x"

void DrawRewardTile(engine::Painter&, engine::Rect, engine::State);  // on felt and on paper

}  // namespace zolvek::ui
