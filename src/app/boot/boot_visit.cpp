#include "app/boot/boot_visit.hpp"

#include "app/features.hpp"
#include "app/pictures.hpp"
#include "engine/net/http.hpp"
#include "engine/object/scene.hpp"
#include "login/authentication_controller.hpp"
#include "system/config/config_site.hpp"

namespace zolvek::app {

// The local server can be told what goes wrong.
static void LetServerRefuse(Visitor& visitor, const std::string& call) {
  auto& site = engine::AssetLibrary::Current().Shared<kradel::config::ConfigSiteWrapper>().Profile;
  auto told = engine::http::Send({.url = site.url_root + "control?next=refuse&call=" + call});
  visitor.WaitFor("the server", [&] { return told->IsDone(); });
}

void VisitBoot(Visitor& visitor) {
  LetServerRefuse(visitor, "Load_getAnalytics");
  StartClient();
  visitor.WaitFor("the question", [&] { return visitor.CanTap("Retry"); });
  visitor.Play(0.4f);
  visitor.Save("boot-no-answer");
  visitor.Tap("Retry");
  visitor.Play(2);
  visitor.Save("boot-loading");
  visitor.WaitFor("the log-in", [] { return !engine::scenes::FindAll<AuthenticationController>().empty(); });
  visitor.Play(0.5f);
  visitor.Save("login-background");
}

}  // namespace zolvek::app
