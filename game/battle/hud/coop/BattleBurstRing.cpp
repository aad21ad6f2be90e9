/*
 * Shows the sockets of a summon burst and how many summons have joined. SetObject empties the ring
 * for a number of players, then Set fills one socket and SetCount switches the signs. Neither of
 * these two calls the other, so filling a socket leaves the count as it was.
 */
#include "game/battle/hud/coop/BattleBurstRing.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace game {

REGISTER(BattleBurstRing)

constexpr int EMPTY_CRYSTAL = 6, OTHER_CRYSTAL = 7;

int BattleBurstRing::GetCrystalSpriteIndex(ElementParam::Element element)
{
    const int index = static_cast<int>(element);
    // Elements 0 to 5 keep their number and others get 7. As 6 never comes out, a filled socket
    // can't look empty.
    return index >= 0 && index < EMPTY_CRYSTAL ? index : OTHER_CRYSTAL;
}

void BattleBurstRing::SetObject(int userCount)
{
    Host().SetActive(userCount > 1);
    for (int place = 0; place < std::ssize(icons); ++place) {
        SetActive(icons[place], place < userCount);
        icons[place]->sprite = crystalSprite.at(EMPTY_CRYSTAL);
        icons[place]->Host().scale = Vec3{1};
        Hide(icons[place]->Host().At("Glow"));
    }
    SetCount(0);
}

void BattleBurstRing::SetCount(int count)
{
    // One summon shows the ready sign, two up to the number of sockets show the burst, and 0 hides
    // both.
    SetActive(ready, count == 1);
    SetActive(burst, count >= 2 && count <= std::ssize(icons));
    burstCount->text = fmt::format("BURST ×{}", count);
}

void BattleBurstRing::Set(int place, ElementParam::Element element, bool self)
{
    if (place < 0 || place >= std::ssize(icons))
        return;
    Image& icon = *icons[place];
    icon.sprite = crystalSprite.at(GetCrystalSpriteIndex(element));
    icon.Host().scale = Vec3{self ? bigScale : 1};
    Show(icon.Host());
    Show(icon.Host().At("Glow"));
}

} // namespace game
