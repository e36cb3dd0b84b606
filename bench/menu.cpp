// The menu and the collection with 2,500 cards. The plain work: the same with 60.
#include "bench/large_catalogue.hpp"
#include "bench/metered_player.hpp"
#include "collection/page/card_lists.hpp"
#include "collection/page/collection_page_ui_controller.hpp"
#include "data/player/account/refresh_currency_balances_operation.hpp"
#include "data/player/local_player_account_service.hpp"
#include "networking/gateway/ledger.hpp"
#include "system/registry/registry.hpp"
#include "system/scene/i_scene_switcher_system.hpp"
#include "system/scene/preparing/prepared_component.hpp"
#include "system/scene/registration.hpp"

using namespace zolvek::system::scene;

namespace {

struct Nothing : PreparedComponent {
  void OnReady() override {}
};

// At home, with every card owned.
struct Collector : Surroundings, MeteredPlayer {
  explicit Collector(int64_t cards) : MeteredPlayer(server) {
    GrowCatalogue(server, size_t(cards));
    server.StartPlayersAs(R"({"name": "Mirelle", "level": 9})");
    Registration::Current().Scenes(
        elsewhere, 0,
        {{SceneAt("bench/elsewhere"), [](auto& scene) { AddPrepared<Nothing>(scene, "nothing"); }}});
    zolvek::app::StartClient();
    GoHome();
    Wait(3);
  }

  void SwitchTo(ContextScenes& context) {
    meter.Take();
    zolvek::system::Get<ISceneSwitcherSystem>()->SwitchToContext(context);
  }
  // From the tap until all has come to rest.
  double LongestFrameAfter(const char* control) {
    meter.Take();
    Tap(control);
    Wait(0.6);
    return Longest(meter.Take());
  }

  ContextScenes& elsewhere = engine::AssetLibrary::Current().Shared<ContextScenes>("elsewhere");
};

void KeepLeast(benchmark::State& state, const char* figure, double value) {
  double& least = state.counters.try_emplace(figure, value).first->second.value;
  least = std::min(least, value);
}

template <class Work>
void HoldToOneFrame(benchmark::State& state, const char* figure, Work&& work) {
  auto isQuick = [&] { return state.counters[figure] < kLongestFrame; };
  RepeatUntil(isQuick, work);
  FailUnless(isQuick(), state, "a frame is too long");
}

// As after each match. The longest frame is of all that follows too: the other screens, the reply.
void FromTheSwitchToTheHomePage(benchmark::State& state) {
  Collector player(state.range(0));
  auto goAndReturn = [&] {
    player.SwitchTo(player.elsewhere);
    player.Wait(0.5);
    player.SwitchTo(MainMenuContext());
    while (!player.hand.CanTap("_HOME_FIGHT")) player.WaitImpatiently(0.01);
    std::vector<Frame> frames = player.meter.Take();
    player.Wait(1.5);
    KeepLeast(state, "ms", Total(frames));
    KeepLeast(state, "frames", double(frames.size()));
    KeepLeast(state, "longest frame in ms", std::max(Longest(frames), Longest(player.meter.Take())));
  };
  for (auto _ : state) goAndReturn();
  HoldToOneFrame(state, "longest frame in ms", goAndReturn);
}
BENCHMARK(FromTheSwitchToTheHomePage)->Arg(60)->Arg(2500)->Iterations(5)->Unit(benchmark::kMillisecond);

// An answer is lost while the server changes one of the cards.
void CatchingUp(benchmark::State& state) {
  Collector player(state.range(0));
  auto account = zolvek::system::Get<AshvarKradel::Player::LocalPlayerAccountService>();
  auto ledger = zolvek::system::Get<AshvarKradel::Networking::gateway::Ledger>();
  auto catchUp = [&] {
    player.server.Do([&](server::World& world) {
      engine::Value card =
          (*world.players.OfId(account->Player.Id))["cartes_player"].AsTable().begin()->second;
      card.AsTable().Set("nb_dice_bonus", card["nb_dice_bonus"].AsInt() + 1);
    });
    player.server.faults.Next(server::Fault::Cut, "Player_cashCheck");
    player.meter.Take();
    account->RefreshCurrencyBalances();
    while (!ledger->IsBehind()) player.Wait(0.01);
    while (ledger->IsBehind()) player.Wait(0.01);
    player.Wait(2);
    KeepLeast(state, "longest frame in ms", Longest(player.meter.Take()));
  };
  for (auto _ : state) catchUp();
  HoldToOneFrame(state, "longest frame in ms", catchUp);
}
BENCHMARK(CatchingUp)->Arg(60)->Arg(2500)->Iterations(5)->Unit(benchmark::kMillisecond);

// The first time, when the grid has to be built.
void OpeningAndFilteringTheCollection(benchmark::State& state) {
  auto openAndFilter = [&] {
    Collector player(state.range(0));
    KeepLeast(state, "opening in ms", player.LongestFrameAfter("cards tab"));
    player.LongestFrameAfter("_COLLECTION_FILTERS");
    double filtering = 0;
    for (const char* option : {"filters/option 2", "filters/option 2", "_FILTER_SEE_CARDS"})
      filtering = std::max(filtering, player.LongestFrameAfter(option));
    KeepLeast(state, "filtering in ms", filtering);
  };
  for (auto _ : state) openAndFilter();
  HoldToOneFrame(state, "opening in ms", openAndFilter);
  HoldToOneFrame(state, "filtering in ms", openAndFilter);
}
BENCHMARK(OpeningAndFilteringTheCollection)->Arg(60)->Arg(2500)->Iterations(3)->Unit(benchmark::kMillisecond);

// Down ten lines and up again.
void ScrollingTheCollection(benchmark::State& state) {
  constexpr int kFrames = 160;
  Collector player(state.range(0));
  player.LongestFrameAfter("cards tab");
  auto& page = zolvek::system::Get<zolvek::controller::CollectionPageUIController>()->View();
  for (auto _ : state) {
    double time = 0;
    for (int frame = 0; frame < kFrames; ++frame) {
      float line = float(kFrames / 2 - std::abs(frame - kFrames / 2)) / 8;
      time += MillisecondsFor([&] { page._collectionCardList->_carousel->ScrollToElementAt(line); });
      player.WaitImpatiently(0.01);
    }
    KeepLeast(state, "ms a frame", (time + Total(player.meter.Take())) / kFrames);
  }
}
BENCHMARK(ScrollingTheCollection)->Arg(60)->Arg(2500)->Iterations(5)->Unit(benchmark::kMillisecond);

}  // namespace

int main(int count, char** arguments) {
  return RunBenches(count, arguments);
}
