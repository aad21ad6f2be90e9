// A union battle without its lobby: the server has a started room, in which sample players fill the other slots.
#pragma once

#include "tests/support/BattleScene.h"

namespace server {
struct UnionBattle;
}

namespace game {

constexpr int DODON = 40010;

// The player takes `slot` of `size`; 0 is the host's. All that precedes the change of scene.
void HandOverUnionBattle(server::Server& server, int slot = 0, int size = 4, const Sortie& sortie = {.level = 20});

// Reads or changes the server's record of the newest battle.
void EditUnionBattle(server::Server& server, const std::function<void(server::UnionBattle&)>& edit);

class UnionScene : public BattleScene {
public:
    void Join(int slot = 0, int size = 4); // returns when the fight has begun
    void AwaitExchanges(int count = 2); // after two, the server's answer to all that is so now has come
    server::UnionBattle Served();
};

} // namespace game
