// Rebuilds the game model from a login's reply. What the master tables don't know is left out.
#pragma once

#include "game/model/SharedList.h"

namespace game {
struct ReceiveMainLogin;
struct StockAccessoryInfo;
struct StockWeaponInfo;
} // namespace game

namespace game::Utils {

// False if the reply cannot be taken in otherwise; the model is then only partly filled.
bool SetLoginData(const ReceiveMainLogin& login);

// For a reply that lists the equipment alone. Nothing is taken away.
void AddEquipment(const SharedList<StockWeaponInfo>& weapons, const SharedList<StockAccessoryInfo>& accessories);

} // namespace game::Utils
