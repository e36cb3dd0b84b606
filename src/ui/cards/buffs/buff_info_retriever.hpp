#pragma once
#include "extension/utils/singletons.hpp"
#include "ui/cards/buffs/buff_visual_data.hpp"
#include "ui/cards/catalogue/card_info.hpp"

class AsyncPicture;

namespace zolvek::ui::buffRetriever {

// Alterations and their icons, from the game's data. What that doesn't know gives nothing.
class BuffInfoRetriever : public utils::SingletonMono<BuffInfoRetriever> {
 public:
  std::vector<BuffInfo> _buffInfos;  // set in the scene

  std::optional<cardRetriever::AlterationInfo> GetAlteration(int32_t scriptEffect, int32_t amount) const;
  std::optional<cardRetriever::AlterationInfo> GetAlterationFromSeal(AshvarKradel::SealState seal) const;
  // That alteration for a card that is being given the seal: always a bonus. Null for a seal without one.
  card::BuffPointer GetBonusOfSeal(AshvarKradel::SealState seal) const;
  void SetAlterationImage(int32_t scriptEffect, AsyncPicture& asyncImage, const std::string& category,
                          const std::string& format) const;

  bool IsIdExisting(const std::string& id) const { return GetBuff(id); }
  const BuffInfo* GetBuff(const std::string& id) const;
};

}  // namespace zolvek::ui::buffRetriever
