#include "app/drawing_order.hpp"

#include "engine/object/scene.hpp"

namespace zolvek::app {

void SetDrawingOrder() {
  engine::scenes::SetDrawingOrder(
      {// the grounds
       "system/launch", "system/system", "login/background", "menu/background", "fight/context",
       // the road to the menu
       "boot/loading", "login/choice", "login/play now", "login/register", "login/authentication",
       "login/game data", "login/connection problem",
       // the five tabs
       "menu/startup", "menu/shop", "menu/collection", "menu/home", "menu/survival", "menu/clan",
       // pages over a tab, between header and footer
       "clan/search", "clan/creation", "clan/presentation", "clan/chat", "shop/contents", "menu/options",
       "shop/emotes",
       // a match and what follows it
       "match/result", "shop/chest", "fight/table",
       // the frame
       "menu/footer", "menu/header", "version/overlay",
       // pages that cover the frame
       "match/training", "menu/settings", "menu/account", "menu/form", "menu/community", "collection/detail",
       "league/divisions", "league/ranking", "league/master", "history/games", "history/preview",
       "history/carousel", "social/mail", "clan/quests", "social/friends", "social/add", "social/challenges",
       "social/recruit", "menu/profile", "clan/of player", "social/notice", "menu/hero name",
       "fight/own emote", "fight/other emote",
       // popups
       "menu/rate", "social/statistics", "shop/booster", "shop/keys", "league/move", "shop/loot",
       "modes/daily", "menu/level up", "modes/trophies", "card/zoom", "card/buy", "collection/seal",
       "shop/coins", "shop/fragments", "shop/reveal", "match/loading", "fight/emote menu", "fight/card",
       "menu/invalid version",
       // over all of them
       "menu/flying coins", "popup/approve", "popup/wait", "tutorial/speech", "tutorial/hand"});
}

}  // namespace zolvek::app
