// What the lists of other players share. Their template is "Prefab/Main/Social/UserList".
#pragma once

#include "game/model/SharedList.h"
#include "game/model/social/UserParams.h"

namespace game {

class MainManager;
class RecordList;
struct UserSort;

using UserBanners = std::vector<UserBannerParam>;

UserBanners BannersOf(const SharedList<UserNetParam>& users);
UserBanners BannersOf(const SharedList<UserBannerParam>& users);
UserBanners SortedUsers(const UserBanners& users, const UserSort& sort);

void BindUsers(RecordList& list, MainManager& manager, const UserBanners& users, Callback<UserBannerParam> onClick,
    Callback<UserBannerParam> onPress = {});
// With the sound of a tap.
void OpenProfile(MainManager& manager, int64_t userId, bool isApplicable = true);

} // namespace game
