/*
 * Checks the registries that connect plugins, exposed objects and gateways by name. Plugins pass
 * through PluginManager to the handler registered for their type, BaseManager lists members of
 * described objects under "target.member" keys, and Gateway looks transports up by kind. The
 * plugin and target registries are shared by the whole process, so the tests take out what they
 * put in.
 */
#include <gtest/gtest.h>

#include "engine/object/object.hpp"
#include "networking/vexl/gateway/gateway.hpp"
#include "networking/vexl/managers/base_manager.hpp"
#include "networking/vexl/managers/plugin_manager.hpp"
#include "networking/vexl/vexl_exceptions.hpp"

using namespace VEXL;

namespace {

// Records its callbacks as letters, so that one string shows both how often and in which order the
// manager called them.
struct FilePlugin : engine::Object, IVexlPlugin {
  std::string PluginType() const override { return UPluginType::File; }
  void Activate() override { calls += 'a'; }
  void Added() override { calls += '+'; }
  void Remove() override { calls += '-'; }
  std::string calls;
};

TEST(PluginManager, HandsPluginsToTheHandlerOfTheirType) {
  EXPECT_EQ(
      PluginManager::GetVexlPluginTypes(),
      (std::vector<std::string>{"UPlugin", "USerialize", "ULanguage", "UGateway", "UFile", "UQuality"}));
  FilePlugin plugin;
  // No handler is registered for this type yet. Activate has already run when the exception comes,
  // hence the single 'a', but the plugin is not kept.
  EXPECT_THROW(PluginManager::AddPlugin(plugin), PluginManagerException);
  EXPECT_EQ(plugin.calls, "a");
  EXPECT_FALSE(PluginManager::PluginExists(plugin));

  int handled = 0;
  // Counts additions and removals together and returns true each time.
  auto handle = [&](IVexlPlugin&) { return ++handled > 0; };
  PluginManager::RegisterPluginHandler(UPluginType::File, handle, handle);
  PluginManager::AddPlugin(*std::make_unique<FilePlugin>());  // it ends at once
  EXPECT_FALSE(PluginManager::PluginExists(plugin));
  PluginManager::AddPlugin(plugin);
  // Adding the same plugin twice runs Activate and Added again, yet one removal is enough and a
  // second one does nothing. That gives "a" from the failed try, "a+" twice and a single "-".
  PluginManager::AddPlugin(plugin);
  EXPECT_TRUE(PluginManager::PluginExists(plugin));
  PluginManager::RemovePlugin(plugin);
  PluginManager::RemovePlugin(plugin);
  EXPECT_FALSE(PluginManager::PluginExists(plugin));
  EXPECT_EQ(plugin.calls, "aa+a+-");
  // Three additions, the short-lived plugin included, and one removal make 4.
  EXPECT_EQ(handled, 4);
  // The handler refers to the local counter, so it must not stay registered after this test
  // returns.
  PluginManager::UnRegisterPluginHandler(UPluginType::File);
}

// Covers the cases of access: an allowed field and property, a field without permission, and an
// allowed property with no setter. The cast gives the null setter a type.
struct Settings : engine::Object, IDescribed {
  int volume = 1, secret = 2;
  int Speed() const { return speed; }
  void SetSpeed(int value) { speed = value; }
  int speed = 3;
  const ClassInfo& Class() const override {
    static const ClassInfo info =
        Describe<Settings>("Test.Settings")
            .Field("volume", &Settings::volume, {.AccessAllow = true})
            .Field("secret", &Settings::secret)
            .Property("speed", &Settings::Speed, &Settings::SetSpeed, {.AccessAllow = true})
            .Property("now", &Settings::Speed, static_cast<void (Settings::*)(int)>(nullptr),
                      {.AccessAllow = true});
    return info;
  }
};

// Returns the keys in the order of the container, which is alphabetical: "game.secret" comes first
// below although it is added last.
std::vector<std::string> Members() {
  std::vector<std::string> names;
  for (auto& [name, member] : BaseManager().Members) names.push_back(name);
  return names;
}

TEST(BaseManager, ReachesOnlyWhatAClassAllows) {
  using Names = std::vector<std::string>;
  Settings first, second;
  BaseManager().AddTarget("game", first);
  // "secret" lacks permission and "now" cannot be set, so neither is listed.
  EXPECT_EQ(Members(), (Names{"game.speed", "game.volume"}));
  BaseManager().Members["game.speed"]->set(*BaseManager().Targets["game"], 9);
  EXPECT_EQ(first.speed, 9);

  BaseManager().AddMember("game", second, "secret");
  // A name the class does not describe is passed over without an exception, whereas "secret" can
  // be added by naming it, but only once.
  BaseManager().AddMember("game", second, "unheard");
  EXPECT_EQ(Members(), (Names{"game.secret", "game.speed", "game.volume"}));
  EXPECT_THROW(BaseManager().AddMember("game", second, "secret"), VexlExceptions);
  // A second target under a used name replaces the first and rebuilds the list, which drops the
  // "secret" added by hand.
  BaseManager().AddTarget("game", second);
  EXPECT_EQ(Members(), (Names{"game.speed", "game.volume"}));
  EXPECT_EQ(BaseManager().Targets["game"], &second);
  BaseManager().RemoveMember("game", "speed");
  // Removing the target also takes its remaining member, "game.volume", with it.
  BaseManager().RemoveTarget("game");
  EXPECT_EQ(Members(), Names{});
  EXPECT_TRUE(BaseManager().Targets.empty());
}

TEST(Gateway, FindsTransportsByTheNameOfTheirKind) {
  // A plain try block is used because the text of the error is checked too; FAIL reports the case
  // where nothing is thrown.
  try {
    Gateway::GetSender(GatewayType::Socket);
    FAIL();
  } catch (const GatewayException& error) {
    EXPECT_STREQ(error.what(), "The key : Socket not find.");
  }
}

}  // namespace
