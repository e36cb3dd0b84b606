#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>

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

  const std::string lock = folder.Path() + "/new/players.json.lock", letter = folder.Path() + "/letter";
  engine::files::Write(letter, "dear");
  engine::files::Delete(lock);
  std::filesystem::create_symlink(letter, lock);
  EXPECT_TRUE(startsAndEnds());
  EXPECT_EQ(engine::files::Read(letter), "dear");
}

TEST(ServerProgram, TellsHowItIsStarted) {
  auto exitCode = [](const std::string& options) {
    return WEXITSTATUS(std::system((SERVER_PROGRAM " " + options).c_str()));
  };
  EXPECT_EQ(exitCode("--help 2>&1 >/dev/null | grep -q ."), 1) << "help that is asked for is no error";
  EXPECT_EQ(exitCode("--help >/dev/null"), 0);
  for (const char* mistake : {"--port 99999", "--port -1", "--port", "--prot 1"})
    EXPECT_EQ(exitCode(std::string(mistake) + " 2>/dev/null"), 2) << mistake;
}
