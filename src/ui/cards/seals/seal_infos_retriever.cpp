#include "ui/cards/seals/seal_infos_retriever.hpp"

#include <algorithm>

#include "ui/cards/buffs/buff_info_retriever.hpp"

namespace zolvek::ui::buffRetriever {

const datas::SealLocalSettings& SealInfosRetriever::SealLocalSettings() const {
  return engine::AssetLibrary::Current().Shared<datas::SealLocalSettings>();
}

const SealInfos* SealInfosRetriever::GetSealInfos(AshvarKradel::SealState state) const {
  auto found = std::ranges::find(_sealInfos, state, &SealInfos::SealState);
  return found == _sealInfos.end() ? nullptr : &*found;
}

std::vector<SealInfos> SealInfosRetriever::GetAllSealsInfosExceptBasic() const {
  if (_sealInfos.empty()) return {};
  return {_sealInfos.begin() + 1, _sealInfos.end()};
}

const BuffInfo* SealInfosRetriever::GetBuffOfSeal(AshvarKradel::SealState state) const {
  const SealInfos* seal = GetSealInfos(state);
  return seal ? BuffInfoRetriever::Instance()->GetBuff(seal->BuffId) : nullptr;
}

}  // namespace zolvek::ui::buffRetriever
