/*
 * Keeps the fixed words, letters and colours of the battle's kinds as lists in the order of their
 * enumerators. The lookups go through WordOf, where the position in the list is the enumerator's
 * number. PathId asks PathPart first, so an element has a number exactly when it has a letter.
 */
#include "game/data/kinds/KindNames.h"

#include <initializer_list>

namespace game {
namespace {

std::string_view WordOf(auto kind, std::initializer_list<std::string_view> words)
{
    // A negative kind turns into a huge size_t, so the one comparison below rejects numbers beyond
    // either end.
    const auto position = static_cast<size_t>(kind);
    return position < words.size() ? words.begin()[position] : "";
}

} // namespace

std::string_view SkillParamExt::TargetTypeName(SkillParam::TargetType target)
{
    return WordOf(target,
        {"単体", "全体", "全体(前列)", "全体(後列)", "左列", "中央列", "右列", "左右列", "V字列1", "V字列2", "火", "水",
            "地", "風", "光", "闇", "男", "女", "単体(HP最小)", "隣接", "自身含む隣接"});
}

std::string_view SkillParamExt::SkillTypeName(SkillParam::SkillType type)
{
    return WordOf(type, {"-", "物理攻撃", "魔法攻撃", "補助", "補助(自分)"});
}

std::string_view ElementParamExt::PathPart(ElementParam::Element element)
{
    return WordOf(element, {"a", "b", "c", "d", "e", "f", "g"});
}

int ElementParamExt::PathId(ElementParam::Element element)
{
    // FIRE gives 1 and NONE, number 6, gives 7; MAX has no letter and gives -1.
    return PathPart(element).empty() ? -1 : static_cast<int>(element) + 1;
}

std::string_view ElementParamExt::RimColor(ElementParam::Element element)
{
    return WordOf(element, {"#FF000028", "#40D0FF28", "#FF806928", "#98FFAE3B", "#FFD80028", "#BF09FF28", "#FFFFFFFF"});
}

std::string_view ElementParamExt::Element2Name(ElementParam::Element2 element)
{
    // Two entries longer than the lists for Element: UNKWON, number 7, and EMPTY, number 8, have
    // signs of their own.
    return WordOf(element, {"火", "水", "地", "風", "光", "闇", "無", "？", "-"});
}

std::string_view MonsterParamExt::AttackTypeName(MonsterParam::AttackType type)
{
    return WordOf(type, {"物理攻撃", "魔法攻撃"});
}

std::string_view MonsterBBParamExt::StatusTypeName(MonsterBBParam::StatusType type)
{
    return WordOf(
        type, {"-", "デバフ状態異常解除", "HP回復", "攻撃アップ", "スキル", "全スキル", "防御ダウン", "スキル禁止"});
}

} // namespace game
