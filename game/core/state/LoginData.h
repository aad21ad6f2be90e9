// Rebuilds the game model from a login's reply.
#pragma once

namespace game {
struct ReceiveMainLogin;
}

namespace game::Utils {

// False if the reply names a unit or weapon that the master tables don't know; the model is then only partly filled.
bool SetLoginData(const ReceiveMainLogin& login);

} // namespace game::Utils
