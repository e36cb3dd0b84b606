#include "contracts/clans/scenes.hpp"
#include "skin/palette.hpp"
#include "social/clans/presentation/clan_ui_presentation_controller.hpp"
#include "system/images/async_sprite.hpp"
#include "system/screens/frames/frames.hpp"
#include "system/screens/show.hpp"
#include "system/text/text_parser.hpp"
#include "ui/lists/make_list.hpp"

namespace zolvek::controller {

using engine::Align;
using engine::Parent;
using skin::Kind;
using Presentation = ClanUIPresentationController;

static engine::Text* AddFigure(Parent panel, int column, const char* name, const skin::Words& caption) {
  engine::Shape* well = skin::Surface(panel, {32 + 242 * float(column), 340, 226, 64}, look::Well);
  well->Owner()->SetName(name);
  skin::Label(panel, {32 + 242 * float(column), 408, 226, 36}, type::Countdown, caption, Align::Center);
  engine::Text* figure = skin::Label(well, {14, 0, -14, 0}, type::Amount, {}, Align::Center);
  figure->SetSmallest(0.7f);
  return figure;
}

static void AddHeader(Parent body, ui::clan::ClanPresentationUI* view) {
  engine::Shape* panel = skin::Surface(body, {32, 324, -32, 464}, look::Panel);
  view->_panorama = engine::Make<skin::Panorama>(panel, {10, 10, -10, 196});
  view->_flag = ui::clan::MakeFlag(panel, {40, 56, 112, 104});
  view->_name = skin::Label(panel, {180, 52, -210, 72}, type::PageTitle);
  view->_name->SetSmallest(0.6f);
  view->_location = skin::Label(panel, {182, 124, -210, 40}, {engine::Font::Bold, 30, palette::kIvory});
  view->_description = skin::Paragraph(panel, {32, 216, -32, 116},
                                       {engine::Font::Medium, 31, palette::kIvory, 38}, {}, Align::Left);
  view->_description->SetSmallest(0.6f);  // servers may take longer ones than the form, and several lines
  for (auto& words : {view->_name, view->_description}) words->SetPlain(true);
  view->_membersCount = AddFigure(panel, 0, "members", {"_CLAN_MEMBERS", "Membres"});
  view->_score = AddFigure(panel, 1, "score", {"_CLAN_SCORE", "Score"});
  view->_eloRequired = AddFigure(panel, 2, "required", {"_CLAN_MINIMUM", "Points requis"});
  view->_type = DynamicText(AddFigure(panel, 3, "access", {"_CLAN_TYPE", "Accès"}));
}

static ui::clan::ClanMemberDisplayer* BuildMemberRow(Parent list, Presentation* presentation) {
  using ui::clan::ClanMemberDisplayer;
  engine::SceneObject* line = engine::Group(list, {32, 0, -32, skin::kRankingRowHeight});
  auto* row = line->Add<ClanMemberDisplayer>();
  row->_row = skin::MakeRankingRow(line);
  for (engine::Text* text : {row->_row.name, row->_row.second}) {  // where a ranking has the place
    text->Owner()->SetOffsetMin({144, text->Owner()->OffsetMin().y});
    text->SetPlain(true);
  }
  row->_avatar = engine::Add<AsyncSprite>(row->_row.picture);
  row->_onMemberSelected.Add(presentation, &Presentation::SelectMember);
  engine::Add<engine::Button>(row->_row.box)->_clicked.Add(row, &ClanMemberDisplayer::SelectMember);
  return row;
}

static void AddButtons(Parent body, Presentation* presentation) {
  constexpr engine::Place kMain{150, 1576, 780, 140, engine::Center | engine::Bottom};
  auto join = skin::MakeButton(body, kMain, Kind::Green, {"_CLAN_JOIN", "Rejoindre"});
  join->_clicked.Add(presentation, &Presentation::JoinClan);
  presentation->_joinButton = join->Owner();

  engine::SceneObject* own = engine::Group(body);
  presentation->_buttonsFlowClan = own;
  auto inRow = [&](int place, Kind kind, char32_t symbol, const skin::Words& words, auto action) {
    auto button = skin::MakeButton(own, {32 + 346 * float(place), 810, 324, 84}, kind, words, symbol);
    button->_clicked.Add(presentation, action);
    return button->Owner();
  };
  inRow(0, Kind::Felt, symbol::Quests, {"_HOME_QUESTS", "Quêtes"}, &Presentation::OpenQuestMenu);
  presentation->_editButton =
      inRow(1, Kind::Felt, symbol::Edit, {"_CLAN_EDIT", "Modifier"}, &Presentation::OpenClanEditPopup);
  inRow(2, Kind::Red, 0, {"_CLAN_LEAVE", "Quitter"}, &Presentation::AskToValidateLeaveClan);
  skin::MakeButton(own, kMain, Kind::Green, {"_CLAN_CHAT", "Discussion"}, symbol::Chat)
      ->_clicked.Add(presentation, &Presentation::ExitClanDisplay);
}

static void AddRequestPopup(Parent body, Presentation* presentation) {
  auto popup = ui::clan::MakeMessagePopup(body, symbol::Mail, {"_CLAN_REQUEST", "Ta demande"});
  presentation->_joinRequestMessagePopup = popup.frame;
  presentation->_inputChat = popup.input;
  popup.send->_clicked.Add(presentation, &Presentation::ShowPopupSendInviteToClan);
}

static void AddEditPopup(Parent body, Presentation* presentation) {
  auto [paper, frame] = ui::MakeInnerPopup(body, {1100, symbol::Edit});
  frame->_title->SetPlain(true);
  frame->_title->SetSmallest(0.6f);
  skin::Surface(paper, {56, 209, -56, 3}, look::TitleRule);
  engine::Shape* felt = skin::Surface(paper, {56, 248, -56, ui::clan::ClanForm::kHeight + 52}, look::Row);
  presentation->_ClanEditPopupParent = {frame, frame->_title, ui::clan::MakeClanForm(felt, {24, 24, -24})};
  skin::MakeButton(paper, {56, 908, 808, 136}, Kind::Green, {"_CLAN_SAVE", "Enregistrer"})
      ->_clicked.Add(presentation, &Presentation::SendEditInfo);
}

static void Fill(const ui::FramedScreen<Presentation, ui::clan::ClanPresentationUI>& screen) {
  auto [presentation, view, body, frame] = screen;
  presentation->_frame = frame;
  AddHeader(body, view);
  view->_members = ui::carousel::MakeList<ui::clan::ClanMembersCarousel>(
      body, {0, 900, 0, -358},
      [presentation = presentation](Parent list) { return BuildMemberRow(list, presentation); });
  view->_members->_spacing = 14;
  AddButtons(body, presentation);
  AddRequestPopup(body, presentation);
  AddEditPopup(body, presentation);
  presentation->_ClanMemberController = MakeClanMemberPopup(body);
}

void BuildClanPresentationScene(engine::SceneBuilder& scene) {
  auto screen = ui::AddInnerPage<Presentation>(scene, ClanPresentationScene(), {"_TAB_CLAN", "Clan"});
  Fill(screen);
  Presentation* presentation = screen.controller;
  presentation->_isTab = true;
  presentation->_shown = &ui::Parameter<ui::clan::ClanUISceneParameter>();
  screen.frame->_onLeave = screen.frame->_onBackKey = {presentation, &Presentation::ExitClanDisplay};
  screen.frame->_closesWithTabs = false;
  auto *itself = &ClanPresentationScene(), *search = &ClanSearchScene(), *chat = &ClanChatScene();
  presentation->_goBackToSearch = {{}, {search}, {itself}};
  presentation->_rebuildSearch = {{search}, {search}, {itself}};
  presentation->_playerClansCloser = {{chat}, {chat}, {itself}};
  presentation->_questController = ui::controller::SceneController::ToShow(ClanQuestsScene());
  skin::MakeRoundButton(screen.body, {884, 356, 104, 104, engine::Right}, symbol::League,
                        {"_HOME_RANKING", "Classement"})
      ->_clicked.Add(presentation, &Presentation::OpenClanRankings);
}

// The same without the tab around it, so it has the room of header and footer too.
void BuildClanOfPlayerScene(engine::SceneBuilder& scene) {
  constexpr float kHeader = 140, kFooter = 168;
  auto screen = ui::AddPage<Presentation>(scene, ClanOfPlayerScene(), {"_TAB_CLAN", "Clan"});
  Fill(screen);
  screen.body->SetOffsets({0, -kFooter}, {0, kHeader});
  screen.controller->_shown =
      &ui::Parameter<ui::clan::ClanUISceneParameter>(ui::clan::ClanUISceneParameter::OF_PLAYER);
  screen.controller->_onJoined = {screen.controller, &Presentation::OpenOwnClan};
}

}  // namespace zolvek::controller
