#pragma once
#include "skin/words.hpp"

// The hints of fields that several pages have.
namespace zolvek::ui::optionInfos {

inline constexpr skin::Words kNicknameHint{"_FIELD_NICKNAME", "Pseudo"};
inline constexpr skin::Words kNicknameOrMailHint{"_FIELD_NICKNAME_OR_MAIL", "Pseudo ou adresse e-mail"};
inline constexpr skin::Words kPasswordHint{"_FIELD_PASSWORD", "Mot de passe"};
inline constexpr skin::Words kMailHint{"_FIELD_MAIL", "Adresse e-mail"};

}  // namespace zolvek::ui::optionInfos
