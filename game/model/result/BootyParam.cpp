/*
 * Ranks a battle's rewards and puts the drop list and its pop-ups in order. Set derives a drop's
 * rarity and sort id, GetPriority weighs its reason against its chest, and SetWindowResultDrop
 * copies the results into a pop-up. Both sorts compare tuples in which the smaller value comes
 * first.
 */
#include "game/model/result/BootyParam.h"

#include "game/core/rules/ParamExt.h"
#include "game/core/rules/RewardRarity.h"

namespace game {
namespace {

using KindParam::Category;

// Items go by descending id. No row has a negative one.
int SortIdOf(const ResultDropParam& drop)
{
    // Items 5 and 8 become -5 and -8, so 8 comes first. Raising negatives to 0 beforehand also
    // keeps the negation from overflowing.
    return drop.typeDrop == Category::Item ? -std::max(drop.dropId, 0) : drop.dropId;
}

} // namespace

int ResultSpecialDropTypeExt::SortPriority(ResultSpecialDropType type)
{
    using enum ResultSpecialDropType;
    switch (type) {
    case HOST: return 10;
    case MVP: return 20;
    case TOUGH: return 25;
    case TREASURE_HUNTER: return 30;
    case PERFECT: return 40;
    case TOP_RANK: return 50;
    case FIRST: return 60;
    case BOOST: return 70;
    case FEST: return 80;
    case RAID_JOIN: return 90;
    case BEST3: return 100;
    case RAID_CONTRIBUTION: return 110;
    // NORMAL lands here as well, behind all the listed reasons.
    default: return 9999;
    }
}

void ResultDropParam::Set(
    int dropId, Category typeDrop, int stock, ResultSpecialDropType typeSpecial, TreasureColor treasureColor)
{
    this->dropId = dropId;
    this->typeDrop = typeDrop;
    this->stock = stock;
    this->typeSpecial = typeSpecial;
    this->treasureColor = treasureColor;
    rarity = GetRewardRarity(typeDrop, dropId);
    // Reads dropId and typeDrop from this object, so it must follow their assignment.
    sortId = SortIdOf(*this);
}

int ResultDropParam::GetPriority() const
{
    return std::min(ResultSpecialDropTypeExt::SortPriority(typeSpecial), TreasureColorExt::SortPriority(treasureColor));
}

void BootyParam::WindowParam::SetWindowResultDrop(WindowType typeWindow, int index, const ResultDropParam& drop)
{
    *this = {typeWindow, index, drop.dropId, drop.rarity, drop.typeDrop, drop.GetPriority()};
}

std::vector<ResultDropParam> SortDropList(std::vector<ResultDropParam> listSort)
{
    // Derived again, so drops filled in without Set are ordered correctly too.
    for (ResultDropParam& drop : listSort)
        drop.sortId = SortIdOf(drop);
    std::ranges::stable_sort(listSort, {}, [](const ResultDropParam& drop) {
        // Rarity is negated to put the rarer first. As false sorts before true, !isNew puts a new
        // drop ahead of an otherwise equal one.
        return std::tuple(drop.GetPriority(), drop.typeDrop, -ToInt(drop.rarity), drop.sortId, !drop.isNew);
    });
    return listSort;
}

std::vector<BootyParam::WindowParam> SortBootyWindow(std::vector<BootyParam::WindowParam> listWindow)
{
    std::ranges::stable_sort(listWindow, {}, [](const BootyParam::WindowParam& window) {
        return std::tuple(window.priority, window.typeDrop, -ToInt(window.rarity), window.dropId);
    });
    return listWindow;
}

} // namespace game
