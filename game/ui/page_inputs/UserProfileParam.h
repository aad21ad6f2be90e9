// Whose profile the profile page is to show.
#pragma once

#include "game/model/BasePageParam.h"

namespace game {

class Main;

struct UserProfileParam : BasePageParam {
    int64_t userId = 0; // 0 is the player
    bool isApplicable = true; // offers a friend request and an invitation to a guild
};

// Goes to the profile page. If that is on the screen already, it gets a shared_ptr<UserProfileParam> as a command.
void ShowOwnProfile(Main& main, FadeType fadeType);

} // namespace game
