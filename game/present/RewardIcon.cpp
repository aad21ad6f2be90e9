/*
 * Offers one parameter to two pooled icons, a character's and an item's, and shows whichever
 * accepts it; a stamp hides both and uses its own picture. The pool is remembered on each update,
 * so that the icons can go back to it on destruction.
 */
#include "game/present/RewardIcon.h"

#include "engine/ui/Image.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/Rewards.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"

namespace game {

REGISTER(RewardIcon)

void RewardIcon::UpdateIcon(MainPoolManager& pool, KindParam::Category category, int id, const IconParam* param)
{
    using enum KindParam::Category;
    // An item used at once looks like the item it was. `plain` owns the made parameter and must
    // outlive both icon updates below.
    const auto plain = param ? nullptr : Utils::GetSimpleIconParam(category == AutoItem ? Item : category, id);
    const IconParam* shown = category == Stamp ? nullptr : param ? param : plain.get();
    lender = pool;

    CharaIcon& chara = pool.Keep(iconChara, Host());
    chara.ChangeShowUpUI(false);
    SetActive(iconChara, shown && chara.UpdateAnyIcon(*shown));

    ItemIcon& item = pool.Keep(iconItem, Host());
    SetActive(iconItem, shown && item.UpdateAnyIcon(*shown));
    item.ChangeNumObj(false);
    item.ChangeStatusNumObj(false);

    const auto stamp = category == Stamp ? PictureAddress::GetIconURL(Stamp, id) : std::nullopt;
    // Other kinds clear the picture, or a recycled row would keep an earlier stamp.
    if (stamp)
        ShowPicture(*imageStamp, *stamp, {.keepsBundle = true});
    else
        ClearPicture(*imageStamp);
}

CharaIcon* RewardIcon::Chara() const
{
    return iconChara && iconChara->Host().IsActive() ? iconChara.Get() : nullptr;
}

void RewardIcon::OnDestroy()
{
    if (lender)
        lender->ReleaseFrom(Host());
}

} // namespace game
