#include "ui/shared/languages/languages_list.hpp"

#include "data/localizations/localization_service.hpp"
#include "data/variables/i_remote_variable_service.hpp"
#include "engine/controls/button.hpp"
#include "engine/ui/image.hpp"
#include "extension/runtime/objects/ext_transform.hpp"
#include "skin/blocks/label.hpp"
#include "skin/look.hpp"
#include "system/registry/registry.hpp"
#include "system/text/i_client_text_service.hpp"

namespace zolvek::ui::optionInfos::languages {

LanguagesInfo& LanguageInfoRetriever::Fill(LanguagesInfo& infosToFill) const {
  auto offered =
      system::Get<AshvarKradel::Data::IRemoteVariableService>()->TryGet<engine::ValueList>("LANGUES");
  if (!offered) return infosToFill;
  infosToFill = {system::Get<AshvarKradel::Texts::IClientTextService>()->GetClientLanguage()};
  for (const engine::Value& entry : *offered) {
    const std::string *language = entry["langToLoad"].Text(), *flag = entry["code"].Text();
    if (!language || !flag) continue;
    infosToFill.Languages.push_back(*language);
    infosToFill.LogoLanguages.push_back(_flagsAtlas->GetFlagFromCode(*flag));
  }
  return infosToFill;
}

// ---- one flag

void LanguageFlag::Build(LanguagesList* languagesList, int index, bool isUserPreference,
                         std::shared_ptr<engine::Sprite> icon) {
  _languagesList = languagesList;
  _index = index;
  _icon->SetEnabled(icon != nullptr);  // else it would be a plain box
  _icon->SetSprite(std::move(icon));
  if (isUserPreference)
    SelectLanguage();
  else
    UnselectLanguage();
}

void LanguageFlag::SelectLanguage() {
  _isUserPreference = true;
  ShowBackground();
}

void LanguageFlag::UnselectLanguage() {
  _isUserPreference = false;
  HideBackground();
}

void LanguageFlag::Selected() {
  _languagesList->Selected(_index);
}

// The flags share their row evenly: this one reaches from one part of it to another.
static LanguageFlag* BuildFlag(engine::Parent row, float from, float to) {
  auto* touch = engine::Make<engine::Graphic>(row);
  touch->Owner()->SetAnchors({from, 0}, {to, 1});
  auto* flag = engine::Add<LanguageFlag>(touch);
  engine::Add<engine::Button>(touch)->_clicked.Add(flag, &LanguageFlag::OnClick);

  auto centred = [&](engine::Vector2 size) {
    engine::SceneObject* object = touch->Owner()->AddChild();
    object->SetSizeDelta(size);
    return object;
  };
  flag->_userActualLanguageBackground = skin::Surface(centred({108, 92}), {}, look::Chosen)->Owner();
  flag->_icon = centred({80, 76})->Add<engine::Image>();
  return flag;
}

// ---- the row

void LanguagesList::Build(LanguagesInfo languagesInfos) {
  _languagesInfos = std::move(languagesInfos);
  InstantiateFlags();
}

void LanguagesList::InstantiateFlags() {
  extension::runtime::ExtTransform::ClearChilds(_parentOfLanguagesFlags.get());
  _instanceFlags.clear();
  const auto& languages = _languagesInfos.Languages;
  int count = int(languages.size());
  int own = int(std::ranges::find(languages, _languagesInfos.UserCurrentLanguage) - languages.begin());
  for (int i = 0; i < count; ++i) {
    LanguageFlag* flag = engine::Instantiate(BuildFlag, _parentOfLanguagesFlags.get(),
                                             float(i) / float(count), float(i + 1) / float(count));
    flag->Owner()->SetName("flag " + languages[i]);
    flag->Build(this, i, i == own, _languagesInfos.LogoLanguages[i]);
    _instanceFlags.push_back(flag);
  }
}

void LanguagesList::Selected(int index) {
  for (auto& flag : _instanceFlags) flag->UnselectLanguage();
  if (index < 0 || index >= int(_instanceFlags.size())) return;
  _instanceFlags[index]->SelectLanguage();
  std::string language = _languagesInfos.Languages[index];  // whoever hears of it may fill the list anew
  ClicOnAFlag(language);
}

void LanguagesListAdaptater::Build() {
  _retriever.emplace(engine::AssetLibrary::Current().Shared<AshvarKradel::FlagLibrary>());
}

void LanguagesListAdaptater::Adapt() {
  _languagesList->Build(_retriever.value().Fill(_languagesInfo));
}

LanguagesListAdaptater* MakeLanguagesList(engine::Parent parent, const engine::Place& place) {
  auto* list = engine::Make<LanguagesList>(parent, place);
  list->_parentOfLanguagesFlags = list->Owner();
  auto* adaptater = engine::Add<LanguagesListAdaptater>(list);
  adaptater->_languagesList = list;
  return adaptater;
}

}  // namespace zolvek::ui::optionInfos::languages
