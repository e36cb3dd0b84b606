#include "collection/page/popup_filter.hpp"

#include "data/cards/i_card_service.hpp"
#include "data/texts/text_service.hpp"
#include "engine/layout/layout_group.hpp"
#include "skin/controls/button.hpp"
#include "skin/controls/scroller.hpp"
#include "skin/controls/tabs.hpp"
#include "skin/palette.hpp"
#include "system/images/async_sprite.hpp"
#include "system/registry/registry.hpp"
#include "system/sounds/click.hpp"
#include "ui/cards/parts/card_layers.hpp"
#include "ui/cards/parts/scale_to_fit.hpp"
#include "ui/cards/seals/seal_infos_retriever.hpp"
#include "ui/lists/rows.hpp"

namespace zolvek::ui::collection::card {

using engine::Parent;

static constexpr skin::Words kKindNames[] = {{"_FILTER_GUILD", "Guilde"}, {"_FILTER_CLASS", "Classe"},
                                             {"_FILTER_RACE", "Race"},    {"_FILTER_LEVEL", "Niveau"},
                                             {"_SEAL", "Sceau"},          {"_FILTER_TYPE", "Type"}};
static constexpr const char* kTypeSigns[] = {"✦", "EX", "SV", "EV"};

static std::string NameOfKind(FilterKind kind) {
  const skin::Words& name = kKindNames[size_t(kind)];
  return ServerKey{name.key, name.french}.GetTextFromKey();
}

static std::string NameIn(const auto& aggregates, int32_t id) {
  auto found = aggregates.find(id);
  if (found == aggregates.end()) return {};
  return system::Get<AshvarKradel::Texts::ITextService>()->GetText(found->second.NameId, found->second.Slug);
}

static std::string NameOf(FilterOption option) {
  auto cards = system::Get<AshvarKradel::Contents::ICardService>();
  auto& seals = buffRetriever::SealInfosRetriever::Instance()->SealLocalSettings();
  switch (option.Kind) {
    case FilterKind::Level:
      return NameOfKind(option.Kind) + " " + std::to_string(option.Id);
    case FilterKind::Seal:
      return seals.GetSealServerKey(AshvarKradel::SealState(option.Id)).GetTextFromKey();
    case FilterKind::CardType:
      return option.Id ? kTypeSigns[option.Id] : ServerKey{"_FILTER_NORMAL", "Normale"}.GetTextFromKey();
    case FilterKind::Guild:
      return NameIn(cards->CardGuilds(), option.Id);
    case FilterKind::Class:
      return NameIn(cards->CardClasses(), option.Id);
    default:
      return NameIn(cards->CardRaces(), option.Id);
  }
}

// ---- the bar

void FilterButton::ChooseFilterOption(FilterOption option) {
  bool wasChosen = IsOptionChoosen(option);
  std::erase_if(_listFilterOption, [&](FilterOption other) { return other.Kind == option.Kind; });
  if (!wasChosen) _listFilterOption.push_back(option);
  Build();
  OnFiltersChanged();
}

std::optional<FilterOption> FilterButton::GetChoosenFilterOption(FilterKind kind) const {
  auto chosen = std::ranges::find(_listFilterOption, kind, &FilterOption::Kind);
  return chosen == _listFilterOption.end() ? std::nullopt : std::optional(*chosen);
}

void FilterButton::Build() {
  constexpr float kGap = 16, kMargins = 72, kCross = 36;
  float x = kGap;
  auto addChip = [&](const std::string& name, bool isOn, std::function<void()> onTap) {
    skin::Chip chip = skin::MakeChip(_chips->_content.get(), {}, {}, isOn);
    chip.text->SetText(name);
    float width = chip.text->PreferredWidth() + kMargins + (isOn ? kCross : 0);
    engine::SetPlace(chip.face->Owner(), {x, 14, width, 72});
    chip.button->_clicked.Add(this, std::move(onTap));
    x += width + kGap;
    return chip.face->Owner();
  };

  engine::Construction construction;
  extension::runtime::ExtTransform::ClearChilds(_chips->_content.get());
  for (FilterOption option : _listFilterOption)
    addChip(NameOf(option), true, [this, option] {
      ChooseFilterOption(option);
    })->SetName("filter " + std::to_string(option.Id));
  for (FilterKind kind : {FilterKind::Guild, FilterKind::Class})
    if (_listFilterOption.size() < 2 && !GetChoosenFilterOption(kind))
      addChip(NameOfKind(kind), false, [this, kind] {
        OnKindWanted(kind);
      })->SetName(kKindNames[size_t(kind)].key);
  skin::SetContentLength(_chips.get(), x);
}

FilterButton* MakeFilterButton(Parent parent, const engine::Place& place) {
  auto* bar = engine::Make<FilterButton>(parent, place, "chips");
  bar->_chips = skin::MakeScrollView(bar, {}, 0, skin::Axis::Horizontal);
  return bar;
}

// ---- one option

class FilterOptionView : public engine::Component {
 public:
  // set in the template
  engine::Ref<engine::SceneObject> _outlineBackground;
  engine::Ref<engine::Image> _drawn;
  engine::Ref<AsyncSprite> _sprite;
  engine::Ref<engine::Text> _sign, _name;

  void Build(FilterOption option, FilterButton* bar) {
    _option = option;
    _bar = bar;
    Owner()->SetName("option " + std::to_string(option.Id));
    _name->SetText(NameOf(option));
    ShowIcon();
  }
  void UpdateFilterOption() {
    bool isChosen = _bar->IsOptionChoosen(_option);
    _outlineBackground->SetActive(isChosen);
    _name->SetColor(isChosen ? palette::kBrass : palette::kMist);
  }
  void Choose() {
    system::sounds::PlayClick();
    _bar->ChooseFilterOption(_option);
  }

 private:
  void ShowIcon() {
    std::string id = std::to_string(_option.Id);
    switch (_option.Kind) {
      case FilterKind::Level:
        return ShowSign(sprites::LevelBadge(0), id);
      case FilterKind::CardType:
        return ShowSign(sprites::Plate(0), kTypeSigns[_option.Id]);
      case FilterKind::Seal:
        _drawn->SetSprite(sprites::Seal(_option.Id));
        return _sprite->SetImage("maquette", id + ".png");
      default:
        _drawn->SetSprite(sprites::Group(skin::card::Group(_option.Kind), _option.Id));
        return _sprite->SetImage("aggregats", id + ".png");
    }
  }
  void ShowSign(sprites::Picture ground, const std::string& sign) {
    _drawn->SetSprite(std::move(ground));
    _sign->SetText(sign);
  }

  FilterOption _option;
  engine::Ref<FilterButton> _bar;
};

static constexpr engine::Vector2 kOptionSize{192, 224};

static FilterOptionView* BuildFilterOption(Parent list) {
  using ui::card::Around;
  auto* option = engine::Make<FilterOptionView>(list, {0, 0, kOptionSize.x, kOptionSize.y});
  engine::Add<engine::Graphic>(option);
  engine::SceneObject* cell = ui::card::AddScaleToFit(option, kOptionSize)->_content.get();
  option->_outlineBackground = skin::Surface(cell, {4, 4, -4, -8}, look::Chosen)->Owner();
  option->_drawn = ui::card::Layer(cell, Around(96, 78, 126));
  option->_sprite = MakeAsyncSprite(cell, Around(96, 78, 140));
  option->_sign = ui::card::Figure(cell, Around(96, 78, 126), 56);
  option->_name = skin::Paragraph(cell, {8, 144, -8, 68}, type::Caption);
  engine::Add<engine::Button>(option)->_clicked.Add(option, &FilterOptionView::Choose);
  return option;
}

// ---- the sheet

// Few options are drawn larger, so that they fill the sheet; many scroll.
static void ArrangeOptions(engine::ScrollView* view, size_t count) {
  constexpr size_t kFewestByLine = 3, kMostByLine = 5;
  auto cellOf = [](size_t byLine) { return kOptionSize * (float(kMostByLine) / float(byLine)); };
  auto lengthOf = [&](size_t byLine) { return cellOf(byLine).y * float((count + byLine - 1) / byLine); };
  float room = view->Owner()->Size().y;
  size_t byLine = kFewestByLine;
  while (byLine < kMostByLine && lengthOf(byLine) > room) ++byLine;
  auto* grid = view->_content->Get<engine::GridLayout>();
  grid->SetCell(cellOf(byLine));
  grid->SetColumns(int(byLine));
  skin::SetContentLength(view, std::max(room, lengthOf(byLine)));
}

void PopupFilter::Build() {
  FilterOptions options = BuildOptionList(FilterKind(_kinds->Selected()));
  _instanceFilterOptions = FillRows(
      _parentOfListFilterOption->_content, options, BuildFilterOption,
      [this](FilterOptionView& view, FilterOption option) { view.Build(option, _filterButton.get()); });
  ArrangeOptions(_parentOfListFilterOption.get(), options.size());
  UpdateFilterOptions();
}

void PopupFilter::ShowKind(FilterKind kind) {
  _kinds->Select(int(kind));
  if (IsOpen())
    Build();
  else
    Open();
}

void PopupFilter::UpdateFilterOptions() {
  for (auto& option : _instanceFilterOptions) option->UpdateFilterOption();
}

PopupFilter* MakePopupFilter(Parent parent, const engine::Place& place, engine::SceneObject* grid,
                             FilterButton* bar) {
  auto* popup = engine::Make<PopupFilter>(parent, place, "filters");
  engine::SceneObject* felt = popup->AddFelt(grid);
  popup->_filterButton = bar;
  bar->OnFiltersChanged.Add(popup, &PopupFilter::UpdateFilterOptions);

  auto& names = kKindNames;
  popup->_kinds =
      skin::MakeTabs(felt, {24, 24, -24, 88}, {names[0], names[1], names[2], names[3], names[4], names[5]});
  popup->_kinds->_selected.Add(popup, [popup](int) { popup->Build(); });

  popup->_parentOfListFilterOption = skin::MakeScrollView(felt, {28, 126, -28, -176});
  engine::Add<engine::GridLayout>(popup->_parentOfListFilterOption->_content.get())
      ->SetAlignment({0.5f, 0.5f});

  skin::MakeButton(felt, {118, 810, 780, 140, engine::Bottom}, skin::Kind::Green,
                   {"_FILTER_SEE_CARDS", "Voir les cartes"})
      ->_clicked.Add(popup, [popup] {
        system::sounds::PlayClick();
        popup->Close();
      });
  return popup;
}

}  // namespace zolvek::ui::collection::card
