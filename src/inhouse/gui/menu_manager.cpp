#include "inhouse/gui/menu_manager.hpp"

#include "inhouse/commands/command_manager.hpp"

namespace VEXL {

void MenuManager::SetMenu(SharedTable<int32_t, UMenu> menu) {
  _menu = std::move(menu);
  OnChangeMenu(int32_t(_menu->size()));
}

void MenuManager::AddPoint(int32_t pointIndex, UMenu menu) {
  _menu->insert_or_assign(pointIndex, std::move(menu));
  OnChangeMenu(_menuIndex);
}

void MenuManager::AddPoints(SharedTable<int32_t, UMenu> newPoints, bool replace) {
  AddModels(_menu, std::move(newPoints), replace);
  OnChangeMenu(_menuIndex);
}

void MenuManager::RemovePoint(int32_t pointId) {
  if (_menu->erase(pointId)) OnChangeMenu(_menuIndex);
}

void MenuManager::SetMenuIndex(int32_t index) {
  if (std::exchange(_menuIndex, index) != index) OnChangeIndex(index);
}

MenuManager::Points MenuManager::GetMenu(int32_t parentId) const {
  Points children;
  for (auto& [index, point] : *_menu)
    if (point.parent == parentId) children[index] = point;
  return children;
}

engine::ValueList MenuManager::Run(UMenu mp) {
  OnPoint(mp.id);
  auto& commands = CommandManager::Instance();
  return mp.commands.empty() ? commands.Execute(mp.commandIds) : commands.Execute(mp.commands);
}

}  // namespace VEXL
