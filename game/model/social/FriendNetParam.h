// How a friend request, or the answer to one, went.
#pragma once

#include "game/Prelude.h"

namespace game {

namespace FriendNetParam {

ENUM(Response, SUCCESS, SELF_APPLY_MAX, OPPONENT_APPLY_MAX, SELF_FRIEND_MAX, OPPONENT_FRIEND_MAX, SELF_APPLIED,
    OPPONENT_APPLIED, ALREADY_ALLOW, ALREADY_DENY, NOT_APPLY, NOT_FRIEND, NOT_FOUND, MAX)

} // namespace FriendNetParam

namespace FriendNetParamExt {

// The dialog's text, where {0} stands for the other player's name. An unknown code has a general one.
std::string DialogDesc(FriendNetParam::Response response);

} // namespace FriendNetParamExt

} // namespace game
