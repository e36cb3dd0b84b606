/*
 * Keeps a running sum per term and lays it out again after each addition. A column exists as soon
 * as either of the two linked bills has an amount for it, so an addition to one bill redraws both
 * and their figures stay under each other. The link to the other bill must be set on both sides
 * before the first addition, as the layout reads its amounts.
 */
#include "game/table/clash/damage_bill.hpp"

#include <algorithm>

#include "skin/blocks/label.hpp"
#include "skin/palette.hpp"
#include "system/text/text_parser.hpp"
#include "system/text/verbatim.hpp"

namespace zolvek::ui::fight {

static constexpr float kColumnsFrom = 216, kColumnsTo = 876, kWidestColumn = 150;
static constexpr float kMoreForSkills = 36;  // theirs is the longest name

void DamageBill::Build(const std::string& name) {
  _amounts = {};
  _title->ChangeDynamicKeyAndLoad("_FIGHT_BILL_TITLE", "{0} subit", {Verbatim(name)});
  Owner()->SetActive(false);
}

void DamageBill::Add(Term term, int64_t amount) {
  _amounts[size_t(term)] += amount;
  // An amount of 0 also brings up the bill, with a total but no column for that term.
  Owner()->SetActive(true);
  ShowSum();
  // A new column here shifts those of the other bill. Only the layout is called there, so the two
  // don't call each other in circles.
  _other->ShowSum();
}

void DamageBill::ShowSum() {
  float columns = 0;
  for (size_t term = 0; term < _amounts.size(); ++term) columns += HasColumn(term);
  float more = HasColumn(size_t(Term::Skills)) ? kMoreForSkills : 0;
  // Skills and strength alone would get (660 - 36) / 2 = 312 each and are held to 150: skills runs
  // from 540 to 726, strength on to 876. All seven get about 89 and start at 216. The 1 avoids a
  // division by zero.
  float usual = std::min(kWidestColumn, (kColumnsTo - kColumnsFrom - more) / std::max(columns, 1.f));
  float x = kColumnsTo - columns * usual - more;
  SetPlace(_title->GetTextComponent()->Owner(), {36, 8, x - 44, -8});
  int64_t total = 0;
  for (size_t term = 0; term < _amounts.size(); ++term) {
    int64_t amount = _amounts[term];
    engine::SceneObject* column = _figures[term]->Owner()->Parent();
    // Where only the other bill has this term, the column is hidden but its width is still passed
    // over, which leaves a gap.
    column->SetActive(amount != 0);
    if (!HasColumn(term)) continue;
    float width = usual + (Term(term) == Term::Skills ? more : 0);
    SetPlace(column, {std::exchange(x, x + width), 0, width, 0});
    // The sign is written apart from the figure because it is a true minus, not the hyphen that
    // to_string gives.
    _figures[term]->SetText((amount < 0 ? "−" : "+") + std::to_string(std::abs(amount)));
    _figures[term]->SetColor(amount < 0 ? palette::kGreen : palette::kIvory);
    total += amount;
  }
  _total->SetText("= " + std::to_string(total));
}

static engine::Text* MakeBillColumn(engine::Parent bill, const skin::Words& name) {
  engine::SceneObject* column = engine::Group(bill);
  skin::Label(column, {3, 54, -3, 34}, type::Smallest, name, engine::Align::Center)->SetSmallest(0.65f);
  engine::Text* figure = skin::Label(column, {0, 6, 0, 52}, type::Name, {}, engine::Align::Center);
  figure->Owner()->SetName("figure");
  return figure;
}

DamageBill* MakeDamageBill(engine::Parent parent, const engine::Place& place, std::string_view name) {
  // The order must be that of Term, since the figures are looked up by its values.
  static constexpr skin::Words kTerms[] = {
      {"_FIGHT_BILL_SKILLS", "Compétences"}, {"_FIGHT_BILL_STRENGTH", "Force"},
      {"_FIGHT_BILL_DICE", "Dés [noir]"},    {"_FIGHT_BILL_EFFECTS", "Effets"},
      {"_FIGHT_BILL_DODGE", "Esquive"},      {"_FIGHT_BILL_SHIELD", "Bouclier"},
      {"_FIGHT_BILL_HEALING", "Soin"}};
  auto* bill = engine::Add<DamageBill>(skin::Surface(parent, place, look::Well));
  bill->Owner()->SetName(std::string(name));
  engine::Text* title = skin::Paragraph(bill, {}, {engine::Font::Bold, 30, palette::kMist, 36});
  title->SetAlign(engine::Align::Left);
  title->SetSmallest(0.7f);
  bill->_title = DynamicText(title);
  for (const skin::Words& term : kTerms) bill->_figures.emplace_back(MakeBillColumn(bill, term));
  bill->_total =
      skin::Label(bill, {kColumnsTo + 8, 0, -24, 0}, {engine::Font::Black, 48, palette::kErrorText});
  bill->_total->SetSmallest(0.5f);
  bill->_total->Owner()->SetName("total");
  return bill;
}

}  // namespace zolvek::ui::fight
