#pragma once

namespace AshvarKradel::Networking::Http {

// Forgets all cookies, those that are sent and those that are stored: the servers no longer know who calls.
void DropSession();

}  // namespace AshvarKradel::Networking::Http
