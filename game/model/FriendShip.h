// How another player stands to this one.
#pragma once

namespace game {

enum class FriendShip { OTHERS, FRIEND, GROUP, FRIEND_AND_GROUP };

enum class Relevance { MYSELF, FRIEND, OTHERS, APPLYING };

} // namespace game
