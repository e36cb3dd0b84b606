#pragma once
#include "engine/names.hpp"
#include "engine/routine/event.hpp"
#include "engine/ui/build.hpp"
#include "system/screens/controllers/base_ui.hpp"

namespace AshvarKradel {
struct FlagLibrary;
}

// A row of flags, one for each language that the servers offer.
namespace zolvek::ui::optionInfos::languages {

struct LanguagesInfo {
  std::string UserCurrentLanguage;
  std::vector<std::string> Languages;
  std::vector<std::shared_ptr<engine::Sprite>> LogoLanguages;  // in the same order; null where there is none
};

class LanguageInfoRetriever {
 public:
  explicit LanguageInfoRetriever(AshvarKradel::FlagLibrary& flagsAtlas) : _flagsAtlas(&flagsAtlas) {}
  LanguagesInfo& Fill(LanguagesInfo& infosToFill) const;  // as it was when the servers name no languages

 private:
  AshvarKradel::FlagLibrary* _flagsAtlas;
};

class LanguagesList;

class LanguageFlag : public engine::Component {
 public:
  // set in the template
  engine::Ref<engine::Image> _icon;
  engine::Ref<engine::SceneObject> _userActualLanguageBackground;

  void Build(LanguagesList* languagesList, int index, bool isUserPreference,
             std::shared_ptr<engine::Sprite> icon);
  void Selected();
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Woverloaded-virtual"  // a button's action, not the pointer's callback
  void OnClick() {
    Selected();
  }
#pragma GCC diagnostic pop
  void SelectLanguage();
  void UnselectLanguage();
  void ShowBackground() {
    _userActualLanguageBackground->SetActive(true);
  }
  void HideBackground() {
    _userActualLanguageBackground->SetActive(false);
  }
  bool IsUserLanguagePreference() const {
    return _isUserPreference;
  }

 private:
  bool _isUserPreference = false;
  engine::Ref<LanguagesList> _languagesList;
  int _index = 0;
};

class LanguagesList : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> _parentOfLanguagesFlags;  // set in the scene
  engine::Event<const std::string& /*languageCode*/> ClicOnAFlag;

  void Build(LanguagesInfo languagesInfos);
  void Selected(int index);

 private:
  void InstantiateFlags();

  std::vector<engine::Ref<LanguageFlag>> _instanceFlags;
  LanguagesInfo _languagesInfos;
};

// Fills the list with what the servers offer.
class LanguagesListAdaptater : public adaptater::AdaptaterBase {
 public:
  engine::Ref<LanguagesList> _languagesList;  // set in the scene

  void Build();
  void Adapt() override;

 private:
  LanguagesInfo _languagesInfo;
  std::optional<LanguageInfoRetriever> _retriever;
};

LanguagesListAdaptater* MakeLanguagesList(engine::Parent parent, const engine::Place& place);

}  // namespace zolvek::ui::optionInfos::languages
