/*
 * Finds the Japanese words that go with a category of reward or cost, and packs a category and a
 * master id into one 32-bit number and back. The words come from fixed choices, except that the
 * counter of an item depends on its master row. Packing and unpacking share shiftDigit, so a
 * change to it makes numbers packed before unreadable.
 */
#include "game/core/rules/KindParamExt.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/framework/kro/Debug.h"

namespace game::KindParamExt {
namespace {

using KindParam::Category;

constexpr int shiftDigit = 28;
constexpr std::array OTHER_TICKETS{55, 71}; // counted like tickets, though the gacha doesn't take them

std::string ItemCounter(int itemId)
{
    if (itemId == -1) {
        Debug::LogWarning("アイテムの単位を取得する時はマスターIDを指定して下さい");
        return "";
    }
    const ItemListData* item = Tables().GetItemListDataTable().Find(itemId);
    if (!item) {
        Debug::LogWarning("対象のアイテムが見つかりませんでした");
        return "";
    }
    return item->typeUse == ItemUseType::GACHA_TICKET || std::ranges::count(OTHER_TICKETS, itemId) ? "枚" : "個";
}

} // namespace

std::string NotationName(Category category)
{
    constexpr std::array NAMES{"-", "ユニット", "神獣", "武器", "装飾品", "素材", "アイテム", "ゴールド", "ダイヤ",
        "スタンプ", "即時消費アイテム", "魔石", ""};
    // The words stand in the order of the category numbers, so a new category needs its word at
    // the matching position.
    return NAMES.at(ToInt(category));
}

std::string NumName(Category category, int mId)
{
    switch (category) {
    case Category::Unit:
    case Category::Summon: return "体";
    case Category::Weapon:
    case Category::Accessory:
    case Category::Material:
    case Category::Diamond:
    case Category::Stamp:
    case Category::MagicStone: return "個";
    case Category::Gold: return "枚";
    case Category::Item: return ItemCounter(mId);
    default: return "";
    }
}

uint32_t PackMasterID(int itemID, Category category)
{
    // The id has to lie between 0 and 268435455, or its upper bits run into those of the category.
    // Category 3 with id 5 gives 0x30000005.
    return static_cast<uint32_t>(itemID) | static_cast<uint32_t>(category) << shiftDigit;
}

Unpacked UnpackMasterID(uint32_t masterID)
{
    return {static_cast<int>(masterID & ((1u << shiftDigit) - 1)), static_cast<Category>(masterID >> shiftDigit)};
}

} // namespace game::KindParamExt
