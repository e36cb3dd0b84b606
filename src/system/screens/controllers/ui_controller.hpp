#pragma once
#include "system/registry/registry.hpp"
#include "system/screens/controllers/base_ui_controller.hpp"

namespace zolvek::ui::controller {

// Opens and closes its view and needs nothing else. Links need no undoing: events forget a controller that
// ends.
class SimpleUIController : public BaseUIController {
 public:
  void BuildController() override;
  void BuildUi() override {}
  void Open() override;
  void Close() override;

 protected:
  void AddLinks() override {}
  void RemoveLinks() override {}
};

// What a screen's controller derives from. It is registered under its own class while its scene is there:
//   class ShopUIController : public UIController<ShopUIController, Shop> {
//     void BuildUi() override { View().Build(system::Get<IShopService>()->Offers()); }
//   };
template <class Self, class Canvas = BaseCanvas, class Base = SimpleUIController>
class UIController : public Base {
 public:
  using ViewType = Canvas;
  Canvas& View() const { return static_cast<Canvas&>(*this->_baseCanvas); }

 protected:
  void Map() override { system::Register<Self>(static_cast<Self*>(this)); }
  void UnMap() override { system::Unregister<Self>(static_cast<Self*>(this)); }
};

}  // namespace zolvek::ui::controller
