#include "data/localizations/localization_service.hpp"

#include "data/contents/data_service.hpp"
#include "data/contents/get_data_response_data.hpp"
#include "data/contents/replies.hpp"
#include "engine/object/engine.hpp"
#include "engine/render/texture.hpp"
#include "system/registry/registry.hpp"

using namespace AshvarKradel;

namespace {

TEST(Countries, AreNamedShownAndOrderedByTheirCodes) {
  engine::Engine engine;
  engine::SceneObject* holder = engine::NewSceneObject("services");
  holder->Add<zolvek::system::DependencyInjectorSingleton>();
  auto* countries = holder->Add<Localizations::LocalizationService>();  // also before the data service
  auto* data = holder->Add<Data::DataService>();
  for (IService* service : holder->GetAll<IService>()) service->OnInitialize();
  for (IService* service : holder->GetAll<IService>()) service->OnStart();
  EXPECT_EQ(countries->GetLocalizationNameFromCode("undefined"), "UNDEFINED");

  data->OnDataReceived(Contents::GetDataResponseData(StartUpReply().AsTable()));
  EXPECT_EQ(countries->GetLocalizationNameFromCode("fr"), "France");
  EXPECT_EQ(countries->GetLocalizationNameFromCode("undefined"), "World");
  EXPECT_EQ(countries->GetLocalizationNameFromCode("xx"), "UNDEFINED");
  std::string order;
  for (auto& country : countries->GetAllOrderedLocalizations()) order += country.Code + " ";
  EXPECT_EQ(order, "W EU FR ");

  auto flag = countries->GetIcon("FR");
  engine::Color32 left = flag->texture->GetPixels().At(20, 40);
  EXPECT_GT(left.b, left.r);  // blue
  EXPECT_EQ(countries->GetIcon("fr"), flag);
  EXPECT_EQ(countries->GetIcon("")->name, "w");
  EXPECT_EQ(countries->GetIcon("xx"), nullptr);

  data->OnDataReceived(Contents::GetDataResponseData());
  EXPECT_TRUE(countries->LocalizationsByCode().empty());
}

}  // namespace
