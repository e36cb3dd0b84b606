#include "networking/gateway/log_requests.hpp"

#include "support/online.hpp"

using namespace AshvarKradel;

namespace {

TEST(LogRequests, AreTakenByTheServer) {
  Online client;
  client.Start();
  auto analytics = std::make_shared<Analytics::GetAnalyticsRequest>();
  ASSERT_TRUE(client.Send(analytics));
  EXPECT_TRUE(analytics->Response().Success) << "also before the log-in";

  auto logIn = client.login->AuthenticateByToken();
  ASSERT_TRUE(client.Finish(*logIn));
  auto login = std::make_shared<Logging::LogLoginRequest>("mobile", "phone", engine::ValueTable(), "1");
  auto page = std::make_shared<Logging::LogPageRequest>("home");
  ASSERT_TRUE(client.Send(login) && client.Send(page));
  EXPECT_TRUE(login->Response().Success && page->Response().Success);
}

}  // namespace
