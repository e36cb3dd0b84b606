#pragma once
#include <map>
#include <memory>
#include <optional>

#include "data/player/local_player.hpp"
#include "data/player/price.hpp"
#include "data/player/seal_stock.hpp"
#include "data/service.hpp"
#include "engine/names.hpp"
#include "system/names.hpp"

namespace AshvarKradel::Contents {
struct LocalPlayerData;
struct PlayerCurrenciesData;
}  // namespace AshvarKradel::Contents
namespace AshvarKradel::Networking::gateway {
struct IVEXLGatewayRequestManager;
}
namespace AshvarKradel::operation {
struct IOperation;
}

namespace AshvarKradel::Player {

class ChangeNicknameOperation;
class ErrorLog;
struct IChangeAvatarOperation;
struct ILevelUpOperation;
struct IRefreshCurrencyBalancesOperation;
struct IRefreshEnergyOperation;

using SealsStock = std::map<SealState, SealStock>;

struct IPlayerSealsRetriever {
  virtual ~IPlayerSealsRetriever() = default;
  virtual const SealsStock& SealsStockPerType() const = 0;
  virtual const SealStock& GetPlayerSealsPerSealId(SealState sealId) = 0;
};

// The account of the player who is logged in: what is known of it, and the calls that change it.
class LocalPlayerAccountService : public Service<LocalPlayerAccountService>, public IPlayerSealsRetriever {
 public:
  LocalPlayer Player;
  bool IsAdmin = false;
  std::string RootUrl;  // before the addresses of players' own pictures

  engine::Event<const std::string& /*newNickname*/> OnNicknameChanged;
  engine::Event<const image::UrlDescriptorAsyncSprite&> OnAvatarChanged;
  engine::Event<> OnXpChanged, OnEnergyRefreshed, OnSealsAmountChanged, OnVolumeChangedFromServer;
  // For those who have written keys or experience into the record themselves.
  void InvokeOnEnergyRefreshed() { OnEnergyRefreshed(); }
  void InvokeOnXpChanged() { OnXpChanged(); }

  // ---- calls to the server, under way when they are returned. Their types stand in account/.
  std::shared_ptr<IRefreshCurrencyBalancesOperation> RefreshCurrencyBalances();
  std::shared_ptr<IRefreshEnergyOperation> RefreshEnergy();
  std::shared_ptr<operation::IOperation> BuyEnergy();
  std::shared_ptr<IChangeAvatarOperation> ChangeAvatar(std::shared_ptr<const engine::Texture> avatarTexture);
  std::shared_ptr<operation::IOperation> RemoveAvatar();
  std::shared_ptr<ChangeNicknameOperation> ChangeNickname(const std::string& newNickname,
                                                          const std::string& godfather);
  std::shared_ptr<ILevelUpOperation> LevelUp();
  void SetSoundMuted(bool muted);
  std::shared_ptr<operation::IOperation> ChangeVolumeMusic(float volume);  // in percent
  std::shared_ptr<operation::IOperation> ChangeVolumeFx(float volume);
  void UpdateAvailableSeals();

  // ---- currencies. The server decides; these follow what it has accepted.
  void EarnCurrencies(const std::vector<Price>& gains);
  void PayCosts(const std::vector<Price>& costs);
  bool CanPay(const std::vector<Price>& costs);
  int32_t GetPriceOfGroupCardInGemmes(int32_t groupId) const;  // of its highest level; -1 when it has none

  // ---- seals
  const SealsStock& SealsStockPerType() const override { return _sealsStockPerType; }
  const SealStock& GetPlayerSealsPerSealId(SealState sealId) override;
  void ChangeLocalSealsTo(const std::vector<SealStockData>& playerSeals);
  void RemoveOneSealApplication(SealState seal);

  // ---- pictures. References to them come with every player: "avatar://custom/Bob.png".
  image::UrlDescriptorAsyncSprite GetAvatarRootURL(const std::string& urlAvatarFormated) const;
  void DispatchChangedAvatarEvent() { OnAvatarChanged(Player.Avatar); }

  // ---- the errors of this run, for the support
  void CopyToClipboard() const;
  void ClearLogs();
  void SendLogByMail();
  void SendLogsAsFileByMail() const;

  void OnInitialize() override;
  void OnStop() override;
  void OnDestroy() override { OnStop(); }

 private:
  void OnDataReceived(const Contents::GetDataResponseData& responseData) override;
  void OnPlayerDataReceived(const Contents::GetDataResponseData& data) override;
  void OnMainMenuDataReceived(Data::RetrieveMainMenuPlayerDataResponseData& responseData) override;
  void ForgetPlayer() override;
  void UpdateCurrencies(const std::vector<Contents::CurrencyData>& currencies);
  void UpdateCurrenciesCount(const std::vector<Contents::PlayerCurrenciesData>& playerCurrencies);
  void UpdateLocalPlayerData(const Contents::LocalPlayerData& data);
  void AgreeOnVolumes();
  CurrencyDescriptor* DescriptorOf(int32_t currencyId);  // null when the game has no such currency
  AccountBalance& BalanceOf(CurrencyDescriptor& currency);
  void Change(const Price& price, int sign);
  template <class Operation, class Request>
  std::shared_ptr<Operation> Send(std::shared_ptr<Request> request);

  Uses<zolvek::system::sounds::SoundPlayerSystem> _soundPlayer;
  Uses<Networking::gateway::IVEXLGatewayRequestManager> _vexlGatewayRequestManager;
  Uses<Networking::gateway::Ledger> _ledger;
  std::shared_ptr<ErrorLog> _logTrace;
  int _logListener = 0;
  std::optional<std::map<int32_t, int32_t>> _ownedCardLevel3PricePerGroupId;
  SealsStock _sealsStockPerType;
  std::map<int32_t, CurrencyDescriptor> _currenciesPerIds;
};

}  // namespace AshvarKradel::Player
