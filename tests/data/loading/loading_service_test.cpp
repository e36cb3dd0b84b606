#include "data/loading/loading_service.hpp"

#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "data/player/local_player_account_service.hpp"
#include "engine/object/engine.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;

namespace {

TEST(LoadingScreens, ThoseForThePlayersLeagueTakeTurns) {
  engine::Engine engine;
  engine::SceneObject* holder = engine::NewSceneObject("services");
  holder->Add<zolvek::system::DependencyInjectorSingleton>();
  auto* data = holder->Add<Data::DataService>();
  auto* account = holder->Add<Player::LocalPlayerAccountService>();
  auto* loading = holder->Add<Loading::LoadingService>();
  for (IService* service : holder->GetAll<IService>()) service->OnInitialize();
  for (IService* service : holder->GetAll<IService>()) service->OnStart();
  account->Player.League = 4;
  auto next = [&](int count) {
    std::string names;
    for (int i = 0; i < count; ++i) names += loading->NextLoadingScreen().AsyncUrl.FileName + " ";
    return names;
  };
  auto receive = [&](std::vector<Contents::LoadingScreenData> screens) {
    Contents::GetDataResponseData startUpData;
    startUpData.LoadingScreens = screens;
    data->OnDataReceived(startUpData);
  };
  EXPECT_EQ(next(1), " ");

  receive({{"c.png", 3, "=="}, {"a.png", 1}, {"b.png", 2, "?", 9}});
  EXPECT_EQ(next(3), "a.png b.png a.png ");
  receive({{"a.png", 1, ">=", 4}, {"b.png", 2, "<=", 4}, {"c.png", 3, "==", 4}});
  EXPECT_EQ(next(4), "b.png c.png a.png b.png ");
  receive({{"a.png", 1, ">=", 5}, {"b.png", 2, "<=", 3}, {"c.png", 3, "==", 5}});
  EXPECT_EQ(next(2), "  ");

  receive({{"intro.été.png", 1}});
  EXPECT_EQ(loading->NextLoadingScreen().TipTextKey, "_TUTORIAL_TEXT_INTRO.ÉTÉ");
  EXPECT_EQ(loading->NextLoadingScreen().AsyncUrl.ToString(), "/loadingCombat/intro.été.png");
}

}  // namespace
