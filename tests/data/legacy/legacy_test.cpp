#include "data/legacy/gd_defines.hpp"
#include "data/legacy/localization_datas.hpp"

using engine::Value;

namespace {

TEST(DatasFromServer, LoadsTablesAndListsOnly) {
  DatasFromServer data;
  data.LoadExternal(Value::List({"a", "b"}));
  EXPECT_EQ(data.GetState(), DatasFromServerState::Loaded);
  EXPECT_EQ(data.GetAllDatas()["1"], Value("b"));
  data.LoadExternal("a");
  EXPECT_EQ(data.GetState(), DatasFromServerState::Unloaded);
  EXPECT_EQ(data.GetAllDatas().Size(), 0u);
}

TEST(DatasFromServer, ListsSlugsById) {
  AggregatsData data;
  data.LoadExternal(
      Value::List({Value::Table({{"id", 10.0}, {"slug", "b"}}), Value::Table({{"id", "9"}, {"slug", "a"}})}));
  EXPECT_EQ(data.getAllSlugs(), (std::vector<std::string>{"a", "b"}));
}

TEST(GDDefines, AreReadAsTheirKindOrRefused) {
  GDDefines::instance().LoadExternal(
      Value::Table({{"F", 2.5}, {"I", 7}, {"B", true}, {"S", "1,2"}, {"L", Value::List({4, 5})}}));
  EXPECT_EQ(GDDefines::GetInt("F"), 2);
  EXPECT_EQ(GDDefines::GetFloat("B"), 1);
  EXPECT_EQ(GDDefines::GetListFromString("S"), (std::vector<int32_t>{1, 2}));
  EXPECT_EQ(GDDefines::GetArray("L").Size(), 2u);
  auto failure = [](auto get, const char* key) -> std::string {
    try {
      get(key);
    } catch (const std::exception& error) {
      return error.what();
    }
    return "none";
  };
  EXPECT_EQ(failure(GDDefines::GetArray, "I"),
            "GDDefine : GetArray() : Unsupported conversion, key=I , define_type=number , define_value=7");
  EXPECT_EQ(failure(GDDefines::GetBool, "X"), "Define not found : [X]");
  EXPECT_EQ(failure(GDDefines::GetInt, "X"), "GDDefine : GetInt() : define not found, key=X");
}

TEST(GDDefines, StandInTexts) {
  GDDefines::instance().LoadExternal(Value::Table({{"MAX", 5}, {"LIST", Value::List({4, 6})}}));
  for (auto [text, expected] : {std::pair("#GD_MAX# of #GD_MAX#", "5 of 5"),
                                {"#GD_LIST[1]#", "6"},
                                {"#GD_LIST[2]# #GD_NONE#", "#GD_LIST[2]# #GD_NONE#"},
                                {"#PERCENTAGE_0.25#% #PERCENTAGE_30#%", "25% 30%"},
                                {"#RAISE_CONVERT_3_4#", "75"},
                                {"#RAISE_CONVERT_3_0#", "#RAISE_CONVERT_3_0#"}})
    EXPECT_EQ(GDDefines::replaceText(text), expected);
  std::string endless = "#GD_" + std::string(100'000, 'A') + "#";
  EXPECT_EQ(GDDefines::replaceText(endless), endless);
}

TEST(LocalizationDatas, NameRegionsAndOrderThem) {
  LocalizationDatas data;
  data.LoadExternal(Value::List({Value::Table({{"code", "FR"}, {"name", "France"}, {"continentCode", "EU"}}),
                                 Value::Table({{"code", "EU"}, {"name", "Europe"}}),
                                 Value::Table({{"code", "W"}, {"name", "World"}, {"continentCode", "W"}})}));
  EXPECT_EQ(data.getNameFromCode("undefined"), "World");
  EXPECT_EQ(data.getNameFromCode("fr"), "France");
  EXPECT_EQ(data.getNameFromCode("xx"), "xx");
  std::string order;
  for (auto& region : data.getAllRegions()) order += region.code + " ";
  EXPECT_EQ(order, "W EU FR ");
}

}  // namespace
