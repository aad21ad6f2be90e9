/*
 * Turns user records into banner rows, orders them and ties them to a list on screen. A page binds
 * its own vector with BindUsers, fills it from BannersOf and SortedUsers, then refreshes the list;
 * OpenProfile serves as the handler for a tap.
 */
#include "game/social/common/UserLists.h"

#include "game/data/kinds/SubPage.h"
#include "game/model/BasePageParam.h"
#include "game/social/UserBanner.h"
#include "game/social/common/RecordList.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/page_inputs/UserProfileParam.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/SocialSorts.h"

namespace game {

UserBanners BannersOf(const SharedList<UserNetParam>& users)
{
    UserBanners banners;
    for (const auto& user : users)
        banners.emplace_back().Set(*user);
    return banners;
}

UserBanners BannersOf(const SharedList<UserBannerParam>& users)
{
    UserBanners banners;
    for (const auto& user : users)
        banners.push_back(*user);
    return banners;
}

// Sorts light rows that point into `users`, then copies the banners out in the new order, so the
// result stands on its own and `users` stays as it was.
UserBanners SortedUsers(const UserBanners& users, const UserSort& sort)
{
    ListSort::Rows<UserSort> rows;
    for (const UserBannerParam& user : users)
        rows.push_back({&user, static_cast<uint64_t>(user.userId), user.lastLogin, user.rank, user.power});

    UserBanners sorted;
    // The cast must name exactly the pointer type stored above, const included, or any_cast
    // throws.
    for (const UserSort::SortParam& row : ListSort::SortUser(rows, sort))
        sorted.push_back(*std::any_cast<const UserBannerParam*>(row.obj));
    return sorted;
}

void BindUsers(RecordList& list, MainManager& manager, const UserBanners& users, Callback<UserBannerParam> onClick,
    Callback<UserBannerParam> onPress)
{
    const auto draw = [&manager](
                          UserBanner& banner, const UserBannerParam& user) { banner.UpdateBanner(user, manager); };
    // Pages bind while the vector is still empty and fill it later, so `users` has to be a lasting
    // member, not a temporary.
    list.Bind<UserBanner>(users, draw, std::move(onClick), std::move(onPress));
}

void OpenProfile(MainManager& manager, int64_t userId, bool isApplicable)
{
    PlaySound("OK2");
    const auto param = std::make_shared<UserProfileParam>();
    param->userId = userId;
    param->isApplicable = isApplicable;
    manager.main->SetPage(SubPage::UserProfile, param, FadeType::Page);
}

} // namespace game
