/*
 * Fills a panel with one button for each outside account and reports which was clicked. An
 * AccountLink remembers its list and its index; a click goes from the button to the link and on to
 * the list, which turns the index back into a name and hands it to LinkPlatform. The name is thus
 * both the text on the button and the key for the choice.
 */
#include "menu/account/account_links.hpp"

#include "extension/runtime/objects/ext_transform.hpp"
#include "menu/account/account_page.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/symbols.hpp"

namespace zolvek::ui::accounts {

void AccountLink::Build(AccountLinkList* list, int index, const std::string& name, char32_t icon) {
  _accountLinkList = list;
  _index = index;
  _accountLinkName->SetText(name);
  _accountLinkIcon->SetSymbol(icon);
  Owner()->SetName(name);
}

void AccountLink::Selected() {
  _accountLinkList->Selected(_index);
}

static AccountLink* BuildLink(engine::Parent list, engine::Place place) {
  skin::PushButton button = skin::MakeButton(list, place, skin::Kind::Felt, {}, symbol::Add);
  auto* link = engine::Add<AccountLink>(button.button);
  // at(0) throws if there is no icon, so the button is made with a symbol from the start; Build
  // then puts in the right one.
  link->_accountLinkIcon = button->Owner()->GetAll<skin::Icon>(true).at(0);
  link->_accountLinkName = button.text;
  button->_clicked.Add(link, &AccountLink::Selected);
  return link;
}

void AccountLinkList::Build(std::vector<std::string> links, std::vector<char32_t> sprites) {
  _accountsInfo = {std::move(links), std::move(sprites)};
  InstantiateLinks();
}

void AccountLinkList::InstantiateLinks() {
  // Without this, building the list again would add a second set of buttons to the first.
  extension::runtime::ExtTransform::ClearChilds(_parentOfAccountLinks.get());
  int count = int(_accountsInfo.AccountLinks.size());
  // There have to be at least as many symbols as names, since at(i) throws past the end. With two
  // links, i is 0 and then 1, each taking its part of a line split in two.
  for (int i = 0; i < count; ++i)
    engine::Instantiate(BuildLink, _parentOfAccountLinks.get(), skin::Form::PartOfLine(i, count))
        ->Build(this, i, _accountsInfo.AccountLinks[i], _accountsInfo.AccountLinkSprites.at(i));
}

void AccountLinkList::Selected(int index) {
  const std::string& name = _accountsInfo.AccountLinks.at(index);
  engine::LogInfo("Account link " + std::to_string(index) + " selected ! Link go to  " + name);
  _optionMenu->LinkPlatform(name);
}

}  // namespace zolvek::ui::accounts
