#pragma once

namespace AshvarKradel::Texts {
struct IClientTextService;
}

// The texts of another language are there. All texts on the screen follow it.
struct MessageLanguageChange {
  const AshvarKradel::Texts::IClientTextService* Sender;
};
