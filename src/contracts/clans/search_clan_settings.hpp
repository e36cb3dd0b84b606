#pragma once
#include "data/localizations/localization_service.hpp"
#include "extension/curves/ranges.hpp"

namespace AshvarKradel::clan {

int32_t MostMembers();  // that the server allows in one clan

// What a search asks for. It knows whether that has changed since it was last marked as sent.
class SearchClanSettings {
 public:
  using IntRange = zolvek::extension::runtime::range::IntRange;

  const std::string& ClanNamePart() const { return _clanNamePart; }
  bool IsSearchingOpenedClanForPlayerOnly() const { return _isSearchingOpenedClanForPlayerOnly; }
  IntRange MemberCountRange() const { return _memberRange; }
  int32_t Score() const { return _score; }  // of the clan, at least
  const Localizations::Localization& Origin() const { return _origin; }

  void SetClanNamePart(const std::string& part) { Change(_clanNamePart, part); }
  void SetIsSearchingOpenedClanForPlayerOnly(bool only) { Change(_isSearchingOpenedClanForPlayerOnly, only); }
  void SetMinimumMemberCount(int32_t count) { Change(_memberRange.Min, count); }
  void SetMaximumMemberCount(int32_t count) { Change(_memberRange.Max, count); }
  void SetScore(int32_t score) { Change(_score, score); }
  void SetOrigin(const Localizations::Localization& origin);

  bool HasChanged() const { return _isDirty; }
  void SetAsNotDirty() { _isDirty = false; }
  void Reset();

 private:
  template <class T>
  void Change(T& field, const T& value) {
    _isDirty |= field != value;
    field = value;
  }

  std::string _clanNamePart;
  bool _isSearchingOpenedClanForPlayerOnly = true;
  IntRange _memberRange{1, 30};
  int32_t _score = 0;
  Localizations::Localization _origin = Localizations::Localization::NONE;
  bool _isDirty = true;
};

}  // namespace AshvarKradel::clan
