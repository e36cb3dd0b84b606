/*
 * Saves two objects under one name and checks that removal by name takes the one added last.
 */
#include "system/save/saver_system.hpp"

namespace {

struct Counter : engine::Object, zolvek::system::save::ISavable {
  int saved = 0;
  std::vector<uint8_t> SaveData() override { return {uint8_t(++saved)}; }
  void LoadData(const std::vector<uint8_t>&) override {}
};

TEST(SaverSystem, TheNewestOfANameGoesFirst) {
  zolvek::system::save::SaverSystem saver;
  Counter older, newer;
  saver.AddSavable("deck", &older);
  saver.AddSavable("deck", &newer);
  saver.SaveAll();
  EXPECT_TRUE(saver.RemoveSavable("deck"));
  saver.SaveAll();
  // Both were saved in the first round; the second reached older alone, after newer was removed.
  EXPECT_EQ(older.saved, 2);
  EXPECT_EQ(newer.saved, 1);
  EXPECT_TRUE(saver.RemoveSavable("deck"));
  EXPECT_FALSE(saver.RemoveSavable("deck"));
}

}  // namespace
