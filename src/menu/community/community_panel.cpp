/*
 * Fills a grid with one round button per community link and opens the matching page of the web
 * site when one is tapped. The scene builder writes the links into the scene parameter, the
 * controller passes them to the view, and the list makes the buttons from them. A button knows
 * only its index and reports it to the list, which looks up the address.
 */
#include "menu/community/community_panel.hpp"

#include <ranges>

#include "contracts/menu/scenes.hpp"
#include "engine/layout/layout_group.hpp"
#include "engine/platform/platform.hpp"
#include "skin/blocks/icon.hpp"
#include "skin/controls/form.hpp"
#include "system/config/config_site.hpp"
#include "system/config/game_profile_setup.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/sounds/click.hpp"
#include "ui/lists/rows.hpp"

namespace zolvek::ui::community {

// Shared by the button, the grid and the form line, whose height of 250 gives room for one row of
// cells.
static constexpr engine::Vector2 kLinkCell{300, 250};

void SocialLink::Build(SocialLinksList* list, int index, const skin::Words& socialName, char32_t socialIcon) {
  _socialLinksList = list;
  _index = index;
  _socialIcon->SetSymbol(socialIcon);
  skin::Show(_socialName.get(), socialName);
}

void SocialLink::Selected() {
  system::sounds::PlayClick();
  _socialLinksList->Selected(_index);
}

void SocialLink::OnClick() {
  engine::LogInfo("Go to web site " + _socialName->GetText());
}

// The label's x of -70 undoes the button's offset of 70, so the text is centred over the whole
// cell of 300 and not over the button of 160.
static SocialLink* BuildSocialLink(engine::Parent grid) {
  auto* link = engine::Make<SocialLink>(grid, {0, 0, kLinkCell.x, kLinkCell.y});
  skin::IconButton button = skin::MakeRoundButton(link, {70, 10, 160, 160}, symbol::Info);
  // Takes the first icon found under the button; at() throws if there is none.
  link->_socialIcon = button->Owner()->GetAll<skin::Icon>(true).at(0);
  link->_socialName =
      skin::Label(button.button, {-70, 176, kLinkCell.x, 48}, type::Tab, {}, engine::Align::Center);
  button->_clicked.Add(link, &SocialLink::Selected);
  return link;
}

void SocialLinksList::Build(CommunityInfo info) {
  _communityInfo = std::move(info);
  InstantiateLinks();
}

void SocialLinksList::InstantiateLinks() {
  // The number of links sets the number of rows. Names and symbols are read with at(), so a
  // shorter list throws.
  FillRows(_parentOfSocialLinks, std::views::iota(0, int(_communityInfo.SocialLinks.size())), BuildSocialLink,
           [this](SocialLink& link, int i) {
             link.Build(this, i, _communityInfo.SocialNames.at(i), _communityInfo.SocialSprites.at(i));
           });
}

void SocialLinksList::Selected(int index) {
  const std::string& link = _communityInfo.SocialLinks.at(index);
  engine::LogInfo("Social link " + std::to_string(index) + " selected ! Link go to  " + link);
  // Nothing is put between root and link: "community/forum" is appended as it stands, so the root
  // has to end with the slash.
  engine::Platform::Current().OpenAddress(system::Get<GameProfileSetup>()->Profile().url_root_website + link);
}

}  // namespace zolvek::ui::community

namespace zolvek::controller {

void BuildCommunityScene(engine::SceneBuilder& scene) {
  using namespace ui::community;
  auto [controller, view, body, frame] = ui::AddPage<CommunityPanelUIController>(
      scene, CommunityScene(), {"_OPTIONS_COMMUNITY", "Communauté"}, look::HomeSky);
  controller->_parameter = &ui::Parameter<CommunitySceneParameter>();
  // The three lists are matched by position, so a new link needs an entry in each.
  controller->_parameter->CommunityInfo = {
      {"community/forum", "community/news", "community/guide"},
      {symbol::Chat, symbol::Calendar, symbol::History},
      {{"_COMMUNITY_FORUM", "Forum"}, {"_COMMUNITY_NEWS", "Actualités"}, {"_COMMUNITY_GUIDE", "Guide"}}};

  skin::Surface(body, {0, 20, 1080, 800, engine::Center | engine::Middle}, look::GameName)
      ->SetTakesTaps(false);
  skin::Form form(body);
  form.AddText(
      {"_COMMUNITY_TEXT", "Retrouve les autres joueurs, les nouveautés et des conseils pour tes decks."});
  auto* list = engine::Make<SocialLinksList>(form.Panel(), form.Line(kLinkCell.y));
  auto* grid = engine::Add<engine::GridLayout>(list);
  grid->SetCell(kLinkCell);
  grid->SetAlignment({0.5f, 0});
  // The list's own object also carries the grid, so rows added under it are laid out in cells.
  list->_parentOfSocialLinks = list->Owner();
  view->_socialLinksList = list;
}

}  // namespace zolvek::controller
