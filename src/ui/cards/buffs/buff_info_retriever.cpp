/*
 * Looks up the game's capacity scripts and turns them into alterations and buffs for the card
 * views. A seal is first mapped to its script and value, then goes down the same path as a plain
 * script id. A missing card service, an unknown id or a seal without a buff ends the lookup with
 * an empty result, so callers must check it.
 */
#include "ui/cards/buffs/buff_info_retriever.hpp"

#include <algorithm>

#include "data/cards/i_card_service.hpp"
#include "data/texts/text_service.hpp"
#include "system/images/async_picture.hpp"
#include "system/registry/registry.hpp"
#include "ui/cards/seals/seal_state_helper.hpp"

namespace zolvek::ui::buffRetriever {

using AshvarKradel::SealState;
using AshvarKradel::Contents::ICardService;
using cardRetriever::AlterationInfo;

static const AshvarKradel::CardCapacityScript* FindScript(int32_t id) {
  auto cards = system::Find<ICardService>();
  // No service and an unknown id look the same to the callers: null.
  if (!cards) return nullptr;
  auto found = cards->CardCapacityScripts().find(id);
  return found == cards->CardCapacityScripts().end() ? nullptr : &found->second;
}

std::optional<AlterationInfo> BuffInfoRetriever::GetAlteration(int32_t scriptEffect, int32_t amount) const {
  auto* script = FindScript(scriptEffect);
  if (!script) return {};
  auto texts = system::Get<AshvarKradel::Texts::ITextService>();
  auto text = [&](int32_t key) { return texts->GetText(key, std::to_string(key)); };
  // The fields are filled by position, so this order must follow the struct. The script's name
  // becomes the little description and its description the big one.
  return AlterationInfo{script->Id,
                        amount,
                        script->Version,
                        text(script->NameId),
                        text(script->DescriptionId),
                        script->NegativeValueIsBonus,
                        script->Slug};
}

std::optional<AlterationInfo> BuffInfoRetriever::GetAlterationFromSeal(SealState seal) const {
  auto cards = system::Find<ICardService>();
  if (!cards || !SealStateHelper::IsSealWithBuff(seal)) return {};
  // Seals are stored under the number of their enum value.
  auto found = cards->CardSeals().find(int32_t(seal));
  if (found == cards->CardSeals().end()) return {};
  return GetAlteration(found->second.ScriptEffect, found->second.ScriptValue);
}

card::BuffPointer BuffInfoRetriever::GetBonusOfSeal(SealState seal) const {
  auto alteration = GetAlterationFromSeal(seal);
  if (!alteration) return nullptr;
  auto buff = std::make_shared<card::BuffVisualData>(*alteration);
  // Overrides the type that the constructor worked out. A value of -2 whose negative isn't a bonus
  // would otherwise come out as MALUS, and the slug "absorb" as SHIELD.
  buff->BuffType = card::BuffVisualData::Type::BONUS;
  return buff;
}

void BuffInfoRetriever::SetAlterationImage(int32_t scriptEffect, AsyncPicture& asyncImage,
                                           const std::string& category, const std::string& format) const {
  // The file is named after the script, so id 12 with format "png" asks for "12.png", along with
  // the version of the script. For an unknown script the image is left as it was.
  if (auto* script = FindScript(scriptEffect))
    asyncImage.SetImage(category, std::to_string(scriptEffect) + "." + format, script->Version);
}

const BuffInfo* BuffInfoRetriever::GetBuff(const std::string& id) const {
  auto found = std::ranges::find(_buffInfos, id, &BuffInfo::Id);
  // Points into _buffInfos, so it holds only until that list changes.
  return found == _buffInfos.end() ? nullptr : &*found;
}

}  // namespace zolvek::ui::buffRetriever
