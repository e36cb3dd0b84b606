#include "networking/http/fields.hpp"

#include <gtest/gtest.h>

#include "engine/format/json.hpp"

using namespace AshvarKradel;
using engine::Value;
using engine::ValueTable;

namespace {

ValueTable TableOf(const std::string& json) {
  return engine::ParseJson(json, engine::JsonNumbers::Exact)->AsTable();
}

template <class Read>
std::string ErrorOf(Read read) {
  try {
    read();
  } catch (const std::exception& error) {
    return error.what();
  }
  return "";
}

struct Skill {
  int32_t Id = 0, NameId = 0, Damage = 7;
  std::vector<int32_t> Dice;
  void Read(const ValueTable& table) {
    ReadStrictly(
        table,
        {{"id", Id}, {"name", NameId, As::DecimalText}, {"damage", Damage, As::Optional}, {"dice", Dice}});
  }
};

TEST(OrderedMap, KeepsTheOrderInWhichKeysCameFirst) {
  using Map = engine::OrderedMap<int, std::string>;
  Map names{{40, "a"}, {12, "b"}, {25, "c"}};
  std::string& kept = names[25];
  names[40] = "d";
  Map copy = names;
  EXPECT_EQ(names.erase(12), 1u);
  names[12] = "e";
  EXPECT_EQ(names, (Map{{40, "d"}, {25, "c"}, {12, "e"}}));
  EXPECT_EQ(names.Find(25), &kept);
  EXPECT_EQ(names.Find(1), nullptr);
  EXPECT_EQ(copy.at(12), "b");
}

TEST(Fields, AreReadLooselyOfEveryKind) {
  enum class Result { Victory, Defeat, Draw } result{};
  engine::OrderedMap<int32_t, float> shares;
  engine::DateTime began, ended, never = engine::DateTime::Max();
  std::optional<int32_t> rank, absent = 1;
  std::optional<std::vector<int32_t>> deck = std::vector{1};
  std::vector<std::shared_ptr<Skill>> skills;
  std::string raw;
  ReadFields(TableOf(R"({"result": "2", "shares": {"40": 0.5, "12": "0.25"}, "began": "2024-03-01 18:30:00",
                         "ended": 1709317860, "rank": 3, "deck": false, "raw": "x",
                         "skills": [0, {"id": 1, "name": "105", "dice": []}]})"),
             {{"result", result},
              {"shares", shares},
              {"began", began},
              {"ended", ended},
              {"never", never},
              {"rank", rank},
              {"absent", absent},
              {"deck", deck},
              {"skills", skills, Strays::Skipped},
              {"raw", [&](const Value& value) { raw = value.AsText(); }}});
  EXPECT_EQ(result, Result::Draw);
  EXPECT_EQ(shares, (engine::OrderedMap<int32_t, float>{{40, 0.5f}, {12, 0.25f}}));
  EXPECT_EQ((ended - began).TotalSeconds(), 60);
  EXPECT_EQ(never, engine::DateTime::Min());
  EXPECT_EQ(rank, 3);
  EXPECT_FALSE(absent || deck);
  ASSERT_EQ(skills.size(), 1u);
  EXPECT_EQ(skills[0]->NameId, 105);
  EXPECT_EQ(skills[0]->Damage, 7);
  EXPECT_EQ(raw, "x");

  for (std::string date : {"2024-02-30 10:00:00", "2024-03-01", "2024-03-01 25:00:00", "0000-00-00 00:00:00"})
    EXPECT_EQ(ErrorOf([&] { ReadFields({{"at", date}}, {{"at", began}}); }), "at: no date: " + date);
}

TEST(Fields, ThatAreReadStrictlyNameTheKeyThatIsWrong) {
  for (auto [skill, error] :
       {std::pair{R"({"id": 1, "name": "5", "dice": [1]})", ""},
        {R"({"name": "5", "dice": []})", "skills: id: missing"},
        {R"({"id": "1", "name": "5", "dice": []})", "skills: id: expected int, got text"},
        {R"({"id": 1, "name": 5, "dice": []})", "skills: name: expected text, got int"},
        {R"({"id": 1, "name": "5", "damage": 1.5, "dice": []})", "skills: damage: expected int, got double"},
        {R"({"id": 1, "name": "5", "dice": {}})", "skills: dice: expected list, got table"}}) {
    std::vector<Skill> skills;
    ValueTable card = TableOf(std::string(R"({"skills": [)") + skill + "]}");
    EXPECT_EQ(ErrorOf([&] { ReadStrictly(card, {{"skills", skills}}); }), error);
  }

  int32_t time = 0, bonus = 4;
  auto read = [&](const char* json) {
    ReadPresent(TableOf(json), {{"time", time}, {"args", {{"bonus", bonus}}}});
  };
  read(R"({"time": 300, "args": {}})");
  read(R"({"time": null, "args": {"bonus": null}})");
  EXPECT_EQ(std::pair(time, bonus), std::pair(300, 4));
  EXPECT_EQ(ErrorOf([&] { read(R"({"args": {"bonus": true}})"); }), "args: bonus: expected int, got bool");
}

}  // namespace
