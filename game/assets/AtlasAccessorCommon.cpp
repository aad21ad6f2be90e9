// The sprites of the common atlas, by the names that tools/pack gives them.
#include "game/assets/AtlasAccessor.h"

#include "engine/graphics/Sprite.h"
#include "engine/scene/Object.h"
#include "game/core/model/ParamExt.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/BattlePowerRankData.h"
#include "game/framework/kro/Debug.h"

namespace game {
namespace {

using ElementParam::Element;
using RarityParam::Rarity;

constexpr std::array UP_UI_IMAGE_NAME = {"ui_icon_lv_01", "ui_icon_hp_01", "ui_icon_attack_01", "ui_icon_speed_01",
    "ui_icon_skill_01", "ui_icon_battlepoint_01", "ui_icon_rare_01"};
constexpr std::array ICON_FRONT_INFO_NAME = {"", "ui_icon_equip_03c", "ui_icon_equip_03b", "ui_icon_equip_03d",
    "ui_icon_equip_03e", "ui_icon_equip_03f", "ui_icon_equip_03d", "", "ui_icon_equip_03g", "ui_icon_equip_03g",
    "ui_icon_equip_03g", "ui_icon_equip_03g", "ui_icon_ally_03a", "ui_icon_ally_03b", "ui_icon_equip_03k"};
constexpr std::string_view SKILL_ICON_LETTERS = "abc";
constexpr std::string_view ELEMENT_LETTERS = "abcdefg";
constexpr int TOP_BATTLE_POWER_RANK = 12;

// By rarity, from N to UR.
constexpr std::string_view UNIT_FRAME_LETTERS = "abcdh";
constexpr std::array RARE_NUMBERS = {1, 2, 3, 4, 9};
constexpr std::array RARE_RACE_NUMBERS = {5, 6, 7, 8, 10};

std::string RareName(const std::array<int, 5>& numbers, Rarity rare)
{
    const bool isListed = rare >= Rarity::N && rare <= Rarity::UR;
    return fmt::format("ui_std_icon_rare_{:02}", isListed ? numbers[ToInt(rare)] : 0);
}

std::string UnitFrameName(Rarity rare, std::string_view layer)
{
    return fmt::format("ui_icon_ally_01{}{}", UNIT_FRAME_LETTERS.at(ToInt(rare)), layer);
}

int ElementNumber(Element element)
{
    return ToInt(element) + 1;
}

} // namespace

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasUPUI(AtlasUPUIType type)
{
    return Remembered(UP_UI_IMAGE_NAME.at(ToInt(type)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasIconFrontInfo(IconFrontInfo type)
{
    return Remembered(ICON_FRONT_INFO_NAME.at(ToInt(type)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasRare(Rarity rare)
{
    return Remembered(RareName(RARE_NUMBERS, rare));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasRareRace(Rarity rare)
{
    return Remembered(RareName(RARE_RACE_NUMBERS, rare));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasElement(Element element, UnitParam::Job job)
{
    return Remembered(
        fmt::format("ui_std_icon_arm_{}_{:02}", ELEMENT_LETTERS.at(ToInt(element)), ParamExt::PathId(job)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasElement(Element element, bool isBoss)
{
    return Remembered(fmt::format("ui_std_icon_attribution_{:02}{}", ElementNumber(element), isBoss ? 'c' : 'b'));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasElementLink(Element element)
{
    return Remembered(fmt::format("ui_std_btn_classtab_{:02}b", element == Element::NONE ? 0 : ElementNumber(element)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasItemFrame(Rarity rare)
{
    return Remembered(fmt::format("ui_icon_equip_02{:c}", 'a' + ToInt(rare)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasAccessoryIcon()
{
    return Remembered("ui_std_icon_arm_g_07");
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasIconFrontFrame(Rarity rare)
{
    return Remembered(UnitFrameName(rare, "b"));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasIconBackFrame(Rarity rare)
{
    return Remembered(UnitFrameName(rare, ""));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasIconElementFrame(Rarity rare)
{
    return Remembered(UnitFrameName(rare, "c"));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasIconSkill(int id)
{
    return Remembered(fmt::format("ui_icon_skill_03{}", SKILL_ICON_LETTERS.at(id - 1)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasLinkUIRarity(int id)
{
    return Remembered(id == 0 ? "ui_std_btn_classtab_00b" : fmt::format("ui_std_btn_classtab_{:02}e", id - 1));
}

std::shared_ptr<Sprite> AtlasAccessor::GetBattlePowerRankIcon(BattlePowerRank rank)
{
    return Remembered(fmt::format("ui_icon_profile_{}", TOP_BATTLE_POWER_RANK + ToInt(rank)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetBattlePowerRankIcon(int64_t total)
{
    for (const BattlePowerRank rank : ValuesOf<BattlePowerRank>()) {
        if (Tables().GetBattlePowerRankDataTable().At(rank).nedd_power <= total)
            return GetBattlePowerRankIcon(rank);
    }
    Debug::LogError("該当アイコンなし");
    return nullptr;
}

std::shared_ptr<Sprite> AtlasAccessor::SearchAtlas(std::string_view name) const
{
    if (spriteCommonData.empty()) {
        Debug::LogError("アトラスの検索中にエラー発生", Host().Path());
        return nullptr;
    }
    for (const std::shared_ptr<Sprite>& sprite : spriteCommonData) {
        if (sprite && sprite->name == name)
            return sprite;
    }
    Debug::LogWarning("アトラス内に画像が見つかりませんでした", name);
    return nullptr;
}

std::shared_ptr<Sprite> AtlasAccessor::Remembered(const std::string& name)
{
    const auto [entry, isNew] = searched.try_emplace(name);
    if (isNew)
        entry->second = SearchAtlas(name);
    return entry->second;
}

} // namespace game
