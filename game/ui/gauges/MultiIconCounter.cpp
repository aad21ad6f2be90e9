/*
 * Builds rows of icons and shows numbers by changing their sprites and switching their units on or
 * off. MakeIcons fills the list that the other methods index. The counters make their icons once,
 * when first needed, while the page dots can be rebuilt for another number.
 */
#include "game/ui/gauges/MultiIconCounter.h"

#include "engine/scene/Object.h"

namespace game {

REGISTER(MultiIconCounter)
REGISTER(MultiIconAddCounter)
REGISTER(MultiPageInfoIcon)

namespace {

Image& AddPicture(Object& parent, int index, std::shared_ptr<Sprite> sprite)
{
    Image& image = NewObject(std::to_string(index), &parent).Add<Image>();
    image.sprite = std::move(sprite);
    image.SetNativeSize();
    return image;
}

} // namespace

void MultiIconBase::MakeIcons(const std::shared_ptr<Sprite>& sprite)
{
    for (const Ref<Image>& icon : std::exchange(icons, {})) {
        Hide(UnitOf(*icon));
        Destroy(UnitOf(*icon));
    }
    for (int index = 0; index < maxIconNum; ++index) {
        Object& parent = spriteFrame ? AddPicture(Host(), index, spriteFrame).Host() : Host();
        icons.push_back(AddPicture(parent, index, sprite));
    }
}

Object& MultiIconBase::UnitOf(const Image& icon) const
{
    // With a frame, the icon is the frame's child, so switching the parent shows or hides both
    // together.
    return spriteFrame ? *icon.Host().Parent() : icon.Host();
}

void MultiIconCounter::Init()
{
    if (!icons.empty())
        return;
    MakeIcons(flagInvisible ? spriteTrue : spriteFalse);
    for (const Ref<Image>& icon : icons)
        UnitOf(*icon).SetActive(!flagInvisible);
}

void MultiIconCounter::SetNumber(int cnt, int limit)
{
    // A number may be set before OnStart has run, and the loop below needs the icons.
    Init();
    // Here the caller's limit is ignored: a count of 3 with a limit of 5 shows 3 icons.
    if (flagInvisible)
        limit = cnt;
    else if (limit == ALL)
        limit = maxIconNum;
    for (int index = 0; index < std::ssize(icons); ++index) {
        UnitOf(*icons[index]).SetActive(index < limit);
        icons[index]->sprite = index < cnt ? spriteTrue : spriteFalse;
    }
}

void MultiIconAddCounter::SetAddNumber(int cntON, int cntAdd, int limit)
{
    const int total = cntON + cntAdd;
    SetNumber(total, limit);
    // Repaints part of what SetNumber has just marked as counted. With 2 and 2 added, icons 0 to 3
    // get spriteTrue first, then 2 and 3 get spriteAdd.
    for (int index = std::max(cntON, 0); index < total && index < std::ssize(icons); ++index)
        icons[index]->sprite = spriteAdd;
}

void MultiPageInfoIcon::Init(int maxNum)
{
    maxIconNum = maxNum;
    MakeIcons(spriteFalse);
}

void MultiPageInfoIcon::SetNumber(int index)
{
    if (icons.empty())
        Init(maxIconNum);
    for (int dot = 0; dot < std::ssize(icons); ++dot)
        icons[dot]->sprite = dot == index ? spriteTrue : spriteFalse;
}

} // namespace game
