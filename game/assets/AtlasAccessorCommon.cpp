// The sprites of the common atlas, by the names that tools/pack gives them.
#include "game/assets/AtlasAccessor.h"

#include "engine/graphics/Sprite.h"
#include "engine/scene/Object.h"
#include "game/core/rules/ParamExt.h"
#include "game/data/kinds/KindNames.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/BattlePowerRankData.h"
#include "game/framework/kro/Debug.h"

namespace game {
namespace {

using ElementParam::Element;
using RarityParam::Rarity;

// The placeholder {:02} pads to two digits, so path id 3 gives "ui_std_icon_attribution_03c" here.
// The names must match the sprites of the atlas letter for letter, as SearchAtlas compares them
// whole.
constexpr std::string_view ELEMENT_BOSS_PATH = "ui_std_icon_attribution_{:02}c";
constexpr std::string_view ELEMENT_LINK_PATH = "ui_std_btn_classtab_{:02}b";
constexpr std::string_view ELEMENT_PATH = "ui_std_icon_attribution_{:02}b";
constexpr std::string_view ICON_BACK_FRAME_PATH = "ui_icon_ally_01{}";
constexpr std::string_view ICON_BATTLE_POWER_RANK = "ui_icon_profile_{}";
constexpr std::string_view ICON_ELEMENT_BTN = "ui_std_btn_classtab_{:02}b";
constexpr std::string_view ICON_ELEMENT_FRAME_PATH = "ui_icon_ally_01{}c";
constexpr std::string_view ICON_FRONT_FRAME_PATH = "ui_icon_ally_01{}b";
constexpr std::string_view ICON_LINK_RARITY = "ui_std_btn_classtab_{:02}e";
constexpr std::string_view ICON_SKILL_PATH = "ui_icon_skill_03{}";
// The {:c} is needed because the letter is computed as an int, which would otherwise be printed as
// a number.
constexpr std::string_view ITEM_FRAME_PATH = "ui_icon_equip_02{:c}";
constexpr std::string_view JOB_AND_ELEMENT_PATH = "ui_std_icon_arm_{}_{:02}";
constexpr std::string_view RARE_PATH = "ui_std_icon_rare_{:02}";

// One name for each AtlasUPUIType, in the order of that enumeration, which serves as the index. A
// new value needs its name at the same place.
constexpr std::array UPUIImageName = {"ui_icon_lv_01", "ui_icon_hp_01", "ui_icon_attack_01", "ui_icon_speed_01",
    "ui_icon_skill_01", "ui_icon_battlepoint_01", "ui_icon_rare_01"};
// Indexed by IconFrontInfo in the same way. The names end with CAN_NOT_CHANGE, so MAX has none and
// makes the lookup raise.
constexpr std::array IconFrontInfoName = {"", "ui_icon_equip_03c", "ui_icon_equip_03b", "ui_icon_equip_03d",
    "ui_icon_equip_03e", "ui_icon_equip_03f", "ui_icon_equip_03d", "", "ui_icon_equip_03g", "ui_icon_equip_03g",
    "ui_icon_equip_03g", "ui_icon_equip_03g", "ui_icon_ally_03a", "ui_icon_ally_03b", "ui_icon_equip_03k"};
constexpr std::string_view SkillIconPathPart = "abc";
constexpr int TopBattlePowerRank = 12;

// By rarity, from N to UR.
constexpr std::string_view RarityPathPart = "abcdh";
constexpr std::array RARE_NUMBERS = {1, 2, 3, 4, 9};
constexpr std::array RARE_RACE_NUMBERS = {5, 6, 7, 8, 10};

std::string RareName(const std::array<int, 5>& numbers, Rarity rare)
{
    // The range is tested because operator[] does not check its index. A rarity outside N to UR
    // gives "ui_std_icon_rare_00" and does not raise, while UR takes the last number, which is 9
    // in the first table and 10 in the other.
    const bool isListed = rare >= Rarity::N && rare <= Rarity::UR;
    return fmt::format(RARE_PATH, isListed ? numbers[ToInt(rare)] : 0);
}

std::string UnitFrameName(std::string_view path, Rarity rare)
{
    // The pattern arrives as an argument, so fmt cannot check it while compiling and needs
    // fmt::runtime. Here a rarity past the table raises through at. For UR the back frame is
    // "ui_icon_ally_01h".
    return fmt::format(fmt::runtime(path), RarityPathPart.at(ToInt(rare)));
}

} // namespace

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasUPUI(AtlasUPUIType type)
{
    return Remembered(UPUIImageName.at(ToInt(type)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasIconFrontInfo(IconFrontInfo type)
{
    return Remembered(IconFrontInfoName.at(ToInt(type)));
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
    return Remembered(fmt::format(JOB_AND_ELEMENT_PATH, ElementParamExt::PathPart(element), ParamExt::PathId(job)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasElement(Element element, bool isBoss)
{
    return Remembered(
        fmt::format(fmt::runtime(isBoss ? ELEMENT_BOSS_PATH : ELEMENT_PATH), ElementParamExt::PathId(element)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasElementLink(Element element)
{
    // NONE gets number 0 directly, without asking PathId.
    return Remembered(fmt::format(ELEMENT_LINK_PATH, element == Element::NONE ? 0 : ElementParamExt::PathId(element)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasItemFrame(Rarity rare)
{
    // Item frames count on through the alphabet and do not use RarityPathPart, so the two letter
    // schemes must not be merged: the fifth rarity is "e" here but "h" for unit frames.
    return Remembered(fmt::format(ITEM_FRAME_PATH, 'a' + ToInt(rare)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasAccessoryIcon()
{
    return Remembered("ui_std_icon_arm_g_07");
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasIconFrontFrame(Rarity rare)
{
    return Remembered(UnitFrameName(ICON_FRONT_FRAME_PATH, rare));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasIconBackFrame(Rarity rare)
{
    return Remembered(UnitFrameName(ICON_BACK_FRAME_PATH, rare));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasIconElementFrame(Rarity rare)
{
    return Remembered(UnitFrameName(ICON_ELEMENT_FRAME_PATH, rare));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasIconSkill(int id)
{
    // Skill ids start at 1: id 1 gives "a" and id 3 gives "c". Id 0 becomes a huge index and
    // raises, as does 4.
    return Remembered(fmt::format(ICON_SKILL_PATH, SkillIconPathPart.at(id - 1)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetAtlasLinkUIRarity(int id)
{
    // Id 0 has a button of its own, "ui_std_btn_classtab_00b". The others shift down by one, so id
    // 1 gives "ui_std_btn_classtab_00e".
    return Remembered(id == 0 ? fmt::format(ICON_ELEMENT_BTN, 0) : fmt::format(ICON_LINK_RARITY, id - 1));
}

std::shared_ptr<Sprite> AtlasAccessor::GetBattlePowerRankIcon(BattlePowerRank rank)
{
    return Remembered(fmt::format(ICON_BATTLE_POWER_RANK, TopBattlePowerRank + ToInt(rank)));
}

std::shared_ptr<Sprite> AtlasAccessor::GetBattlePowerRankIcon(int64_t total)
{
    for (const BattlePowerRank rank : ValuesOf<BattlePowerRank>()) {
        // The first rank whose threshold is reached wins, so the enumeration has to run from the
        // highest threshold to the lowest. With thresholds 300, 200 and 100, a total of 250 gets
        // the second rank.
        if (Tables().GetBattlePowerRankDataTable().At(rank).nedd_power <= total)
            return GetBattlePowerRankIcon(rank);
    }
    Debug::LogError("該当アイコンなし");
    return nullptr;
}

std::shared_ptr<Sprite> AtlasAccessor::SearchAtlas(std::string_view name) const
{
    // An accessor without sprites is reported as an error with its place in the scene, to tell it
    // from a single name that is missing.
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
    // A new name is entered as null first and then searched. A miss stays in the map as null, so
    // it is neither searched nor logged again. The sprites must therefore be in place before the
    // first request.
    const auto [entry, isNew] = searched.try_emplace(name);
    if (isNew)
        entry->second = SearchAtlas(name);
    return entry->second;
}

} // namespace game
