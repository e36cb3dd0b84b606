#pragma once
#include "inhouse/commands/model_table.hpp"
#include "inhouse/commands/models.hpp"
#include "inhouse/manager.hpp"

namespace VEXL {

struct UMenu : UChildModel {
  std::vector<UCommand> commands;
  std::vector<int32_t> commandIds;  // of registered commands; they count only without the others
};

// A tree of menu points, and the level of it that is open.
class MenuManager : public Manager<MenuManager> {
 public:
  using Points = engine::OrderedMap<int32_t, UMenu>;
  engine::Event<int32_t>
      OnChangeMenu;  // with the open level; for a whole new menu, with its number of points
  engine::Event<int32_t> OnChangeIndex;  // with the new level
  engine::Event<int32_t> OnPoint;        // with the id of the one that is run

  Points& Menu() const { return *_menu; }
  void SetMenu(SharedTable<int32_t, UMenu> menu);
  void AddPoint(int32_t pointIndex, UMenu menu);
  void AddPoints(SharedTable<int32_t, UMenu> newPoints, bool replace);
  void RemovePoint(int32_t pointId);

  int32_t MenuIndex() const { return _menuIndex; }
  void SetMenuIndex(int32_t index);
  Points GetCurrentMenu() const { return GetMenu(_menuIndex); }
  Points GetMenu(int32_t parentId) const;

  engine::ValueList Run(UMenu mp);  // the results of its commands

 private:
  SharedTable<int32_t, UMenu> _menu = NoModels<UMenu>();
  int32_t _menuIndex = 0;
};

}  // namespace VEXL
