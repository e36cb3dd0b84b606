#pragma once
#include "extension/utils/singletons.hpp"
#include "ui/cards/seals/seal_local_settings.hpp"

namespace zolvek::ui::buffRetriever {

struct BuffInfo;

struct SealInfos {
  AshvarKradel::SealState SealState = AshvarKradel::SealState::BASIC;
  int32_t BuffAmountDefault = 0;
  std::string BuffId;
  int32_t SealsAmount = 0;
};

// The seals that a player can choose from.
class SealInfosRetriever : public utils::SingletonMono<SealInfosRetriever> {
 public:
  std::vector<SealInfos> _sealInfos;  // set in the scene, BASIC first

  const datas::SealLocalSettings& SealLocalSettings() const;
  bool IsIdExisting(AshvarKradel::SealState state) const { return GetSealInfos(state); }
  const SealInfos* GetSealInfos(AshvarKradel::SealState state) const;
  const std::vector<SealInfos>& GetAllSealsInfos() const { return _sealInfos; }
  std::vector<SealInfos> GetAllSealsInfosExceptBasic() const;
  const BuffInfo* GetBuffOfSeal(AshvarKradel::SealState state) const;
};

}  // namespace zolvek::ui::buffRetriever
