/*
 * Pictures the options, the settings, the profiles and the shared popups of the menu. Most pages
 * are reached by taps, while strangers' profiles and popups are opened by calling the interface
 * directly. Where several pages are shown in a loop, each is closed before the next button is
 * tapped, because the buttons are on the page beneath.
 */
#include <cmath>

#include "app/visits/tour.hpp"
#include "contracts/menu/profile.hpp"
#include "engine/render/texture.hpp"
#include "engine/storage/files.hpp"
#include "system/screens/popups.hpp"

namespace zolvek::app {

static void SeeOptions(Visitor& visitor) {
  visitor.Tap("_HOME_SETTINGS");
  visitor.Save("options");
  for (auto [button, picture] : {std::pair{"_LINK_ACCOUNT", "account-links"},
                                 {"_OPTIONS_COMMUNITY", "options-community"},
                                 {"_OPTIONS_RATE", "options-rate"}}) {
    visitor.Tap(button);
    visitor.Save(picture);
    visitor.PressBackKey();
  }
}

static void PutPhotoInGallery() {
  // Draws a pale disc of radius 70 around (200, 170) on a gradient. Pixels are added row by row,
  // so y must be the outer loop. At the last row, y = 299, red is 100 + 149 = 249 and green 50 +
  // 99 = 149, so both fit in a byte.
  engine::Pixels sunset{400, 300};
  for (int y = 0; y < sunset.height; ++y)
    for (int x = 0; x < sunset.width; ++x)
      sunset.data.push_back(std::hypot(x - 200, y - 170) < 70
                                ? engine::Color32{255, 236, 190, 255}
                                : engine::Color32{uint8_t(100 + y / 2), uint8_t(50 + y / 3), 110, 255});
  engine::files::Write(engine::files::PersistentFolder() + "/gallery/sunset.png", engine::EncodePng(sunset));
}

static void SeeSettings(Visitor& visitor) {
  visitor.Tap("_HOME_SETTINGS");
  visitor.Tap("_OPTIONS_SETTINGS");
  visitor.Save("settings");
  // The photo has to be in the gallery before the avatar button looks for one.
  PutPhotoInGallery();
  visitor.Tap("_AVATAR_CHANGE");
  visitor.Slide("music/slider", 0.7f);
  visitor.WaitFor("_VALIDATE");
  visitor.Save("settings-photo");
  for (auto [button, picture] : {std::pair{"_MY_NICKNAME", "account-nickname"},
                                 {"_MY_PASSWORD", "account-password"},
                                 {"_MY_MAIL", "account-mail"}}) {
    visitor.Tap(button);
    visitor.Save(picture);
    visitor.Tap("back");
  }
}

static void SeeProfile(Visitor& visitor, const std::string& picture) {
  visitor.Save(picture);
  visitor.ScrollTo("_PROFILE_SEASONS");
  // The scroll brings the seasons into view, and the drag goes on from there towards the end of
  // the profile.
  visitor.Drag("menu/profile/panels", {0, -600});
  visitor.Save(picture + "-end");
  // Closes the profile, so that SeeProfiles can open the next one.
  visitor.PressBackKey();
}

static void SeeProfiles(Visitor& visitor) {
  visitor.Tap("menu/header/profile");
  SeeProfile(visitor, "profile-own");
  ui::OpenProfile({127, "Lysandre"});
  SeeProfile(visitor, "profile-stranger");
  ui::OpenProfile({103, "Capucine"});
  visitor.Tap("_PROFILE_CLAN");
  visitor.Save("profile-clan");
}

static void SeeSharedPopups(Visitor& visitor) {
  using namespace ui::popup;
  Ask({"_CONFIRM_INVITE_AMI", "Veux-tu ajouter {0} à ta liste d’amis ?"}, {}, {"Lysandre"});
  // Taken right after the question is asked, to catch the popup opening; the still picture comes
  // after.
  visitor.SaveStrip("popup-opens", 0.25);
  visitor.Save("popup-question");
  TellNoAnswerFromServer();
  visitor.Save("popup-no-answer");
  Tell({"_TUTORIAL_TEXT_GUILDES", ""});
  visitor.Save("popup-long");
}

static void SeeWaits(Visitor& visitor) {
  using namespace ui::popup;
  Wait wait = ShowWait({"_CONNECTING", "Connexion…"});
  visitor.Save("popup-wait");
  // The second wait is opened before the assignment replaces the first one. Keeping the result in
  // a variable holds it through the picture.
  wait = ShowWait();
  visitor.Save("popup-wait-silent");
}

void VisitMenu(Tour& tour) {
  tour.FromHome("menu/options", SeeOptions);
  tour.FromHome("menu/settings", SeeSettings);
  tour.FromHome("menu/profiles", SeeProfiles, R"({"name": "Mirelle", "level": 7, "league": 12,
      "cards": [143, 173, 202, 233], "deck": [143, 111, 233, 202, 173], "set": {
      "wonGamesCount": 41, "lostGamesCount": 23, "nbTrophee": 4, "card_statistics": {
        "143": {"nb_kills": 58}, "173": {"max_degats": 21}, "233": {"cumul_degats": 640}}}})");
  tour.FromHome("menu/popups", SeeSharedPopups);
  tour.FromHome("menu/waits", SeeWaits);
}

}  // namespace zolvek::app
