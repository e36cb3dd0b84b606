#include <gtest/gtest.h>
#include <unistd.h>

#include <cstdio>

#include "engine/storage/files.hpp"

TEST(ServerProgram, OnlyOneAtATimeKeepsAFileOfPlayers) {
  engine::files::ScratchFolder folder;
  const std::string said = folder.Path() + "/said";
  const std::string start =
      SERVER_PROGRAM " --port 0 --until-input-ends --players " + folder.Path() + "/new/players.json";
  auto startsAndEnds = [&] { return std::system((start + " </dev/null >/dev/null 2>&1").c_str()) == 0; };

  FILE* first = popen((start + " >" + said).c_str(), "we");
  for (int i = 0; i < 3000 && engine::files::Read(said).value_or("").empty(); ++i) usleep(10'000);
  EXPECT_FALSE(startsAndEnds());
  EXPECT_EQ(pclose(first), 0);
  EXPECT_TRUE(startsAndEnds());
}
