#include "server/world/feature.hpp"

namespace server {

// Each stands in the file of its name.
void AddGoods(Features&), AddPlayerStates(Features&), AddResidents(Features&), AddAccount(Features&),
    AddCatalogue(Features&), AddCollection(Features&), AddShop(Features&), AddMatch(Features&),
    AddModes(Features&), AddFriends(Features&), AddClans(Features&), AddMenu(Features&),
    AddTutorial(Features&);

// Shares and listeners are called in this order.
const Features& AllFeatures() {
  static const Features all = [] {
    Features features;
    for (auto* add : {AddGoods, AddPlayerStates, AddResidents, AddAccount, AddCatalogue, AddCollection,
                      AddShop, AddMatch, AddModes, AddFriends, AddClans, AddMenu, AddTutorial})
      add(features);
    return features;
  }();
  return all;
}

}  // namespace server
