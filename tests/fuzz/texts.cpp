#include <cmath>

#include "engine/base/caught_exceptions.hpp"
#include "engine/format/xml.hpp"
#include "engine/object/engine.hpp"
#include "engine/ui/build.hpp"
#include "engine/ui/text.hpp"
#include "networking/realtime/get_game_server_informations_request.hpp"
#include "seeds.hpp"
#include "system/registry/registry.hpp"
#include "system/text/text_parser.hpp"
#include "system/text/verbatim.hpp"

using namespace AshvarKradel::Networking;

extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
  [[maybe_unused]] static auto* engine =
      new engine::Engine;  // stays: its objects would outlive what they use
  engine::NewSceneObject("services")->Add<zolvek::system::DependencyInjectorSingleton>();
  PlantSeeds(*count, *arguments,
             {"<?xml version='1.0'?><a><strings><t key='k'>x &amp; y</t></strings></a>",
              "<SmartFoxClient><ip>a</ip><port>1</port><smartConnect>true</smartConnect></SmartFoxClient>",
              "<b>{X}</b> [cash] [VALUE*2+(1-3)/4] <color=#ff0000><size=40>é漢🙂</size></color>\n<sprite "
              "name=a>"});
  engine::PrintLog(false);
  return 0;
}

static void ReadAsPage(const std::string& text) {
  if (auto page = Http::HttpXmlResponseHandler::Handle(text))
    engine::TryToRead("page", [&] { GetGameServerInformationsResponseData address(*page); });
}

// As a translation, as a number in one, and as a player's name: what comes of it can be laid out.
static void Show(const std::string& text) {
  static engine::Text* label = engine::Make<engine::Text>(engine::NewSceneObject("page"));
  static TextParser* parser = DynamicText(label);
  for (const TextVariables& variables :
       {TextVariables{"3", "-2147483648"}, {Verbatim(text.substr(0, 20))}, {}}) {
    parser->ChangeToHardParsedText(text, variables);
    parser->ChangeDynamicTextWithoutKey(text, variables);
    auto layout = engine::LayOutText(label->GetText(), {}, {300, true, engine::Align::Center});
    if (!std::isfinite(layout.width) || !std::isfinite(layout.height)) __builtin_trap();
  }
}

extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  ReadAsPage({data, size});
  Show({data, std::min<size_t>(size, 300)});
  return 0;
}
