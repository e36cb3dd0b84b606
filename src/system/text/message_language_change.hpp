#pragma once
#include "system/names.hpp"

// The texts of another language are there. All texts on the screen follow it.
struct MessageLanguageChange {
  const AshvarKradel::Texts::IClientTextService* Sender;
};
