/*
 * Plays the result animation, in which the icons of the items used sit on arms around a picture of
 * the body. CoSet must come first: it reads the items from the cookie and resets the animator and
 * flare. Then CoPlay runs both animations in turn, or SkipToEnd goes straight to the second.
 */
#include "game/equipment/forge/EquipResultEffect.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/ui/framework/Main.h"

namespace game {

REGISTER(EquipResultEffect)

namespace {

constexpr auto GATHER = "Gather", SHINE = "Shine";

// An id of 0 counts as no item whatever its category. Such items and other categories give no
// address, and CoSet leaves them out.
std::optional<PictureAddress> IconOf(const ItemInfo& item)
{
    using KindParam::Category;
    switch (item.id == 0 ? Category::None : item.category) {
    case Category::Weapon: return PictureAddress::GetWeaponIconURL(item.id);
    case Category::Accessory: return PictureAddress::GetAccessoryIconURL(item.id);
    case Category::Material: return PictureAddress::GetMaterialIconURL(item.id);
    case Category::Item: return PictureAddress::GetItemIconURL(item.id);
    default: return std::nullopt;
    }
}

} // namespace

Task EquipResultEffect::CoSet(PictureAddress body)
{
    std::vector<PictureAddress> icons;
    for (const ItemInfo& item : Main::EditCookie<Cookie>().dataList) {
        if (const std::optional<PictureAddress> icon = IconOf(item))
            icons.push_back(*icon);
    }
    anim->Rebind();
    Hide(flare);
    for (size_t i = 0; i < arms.size(); ++i) {
        // Arms without an icon are hidden, and icons beyond the number of arms are not shown.
        arms[i]->SetActive(i < icons.size());
        if (i >= icons.size())
            continue;
        // Spreads the icons evenly: three stand at 0, -120 and -240 degrees. The divisor is the
        // number of icons, not of arms. The float factor comes first, so the unsigned index is
        // never negated.
        arms[i]->SetAngle(-360.0f * i / icons.size());
        ShowPicture(arms[i]->At<Image>("Item"), icons[i]);
    }
    co_await CoShowPicture(bodyImage, body);
}

Task EquipResultEffect::CoPlay()
{
    co_await anim->CoPlay(GATHER);
    // The flare appears between the two animations, once the first has ended.
    Show(flare);
    co_await anim->CoPlay(SHINE);
}

void EquipResultEffect::SkipToEnd()
{
    // CoPlay may already have shown the flare.
    Hide(flare);
    anim->Play(SHINE, 0, 1);
}

} // namespace game
