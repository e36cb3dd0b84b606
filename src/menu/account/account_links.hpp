#pragma once
#include "skin/names.hpp"
#include "system/screens/form_page.hpp"

namespace zolvek::controller {
class OptionMenuAccountUIController;
}

// The outside accounts that the player's own can be linked to, one button each.
namespace zolvek::ui::accounts {

struct AccountsInfo {
  std::vector<std::string> AccountLinks;
  std::vector<char32_t> AccountLinkSprites;  // their symbols, in the same order
};

class AccountLinkList;

class AccountLink : public engine::Component {
 public:
  // set in the template
  engine::Ref<skin::Icon> _accountLinkIcon;
  engine::Ref<engine::Text> _accountLinkName;

  void Build(AccountLinkList* list, int index, const std::string& name, char32_t icon);
  void Selected();

 private:
  engine::Ref<AccountLinkList> _accountLinkList;
  int _index = 0;
};

class AccountLinkList : public engine::Component {
 public:
  // set in the scene
  engine::Ref<engine::SceneObject> _parentOfAccountLinks;
  engine::Ref<zolvek::controller::OptionMenuAccountUIController> _optionMenu;

  void Build(std::vector<std::string> links, std::vector<char32_t> sprites);
  void InstantiateLinks();
  void Selected(int index);

 private:
  AccountsInfo _accountsInfo;
};

class AccountsCanvas final : public FormPage {
 public:
  engine::Ref<AccountLinkList> _accountLinkList;  // set in the scene

  void Build(std::vector<std::string> links, std::vector<char32_t> sprites) {
    _accountLinkList->Build(std::move(links), std::move(sprites));
  }
  void ClicOnLink() { engine::LogInfo("Clic on link !"); }
};

// For a scene that names the links itself.
class AccountsLinksAdaptater : public adaptater::AdaptaterBase {
 public:
  // set in the scene
  engine::Ref<AccountsCanvas> _accountsCanvas;
  AccountsInfo _accountsInfo;

  void Adapt() override {
    _accountsCanvas->Build(_accountsInfo.AccountLinks, _accountsInfo.AccountLinkSprites);
  }
};

}  // namespace zolvek::ui::accounts
