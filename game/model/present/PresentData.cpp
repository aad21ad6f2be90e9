#include "game/model/present/PresentData.h"

namespace game::Present {

std::string Enum::PresentObject::GetName(Type type)
{
    static constexpr std::array NAMES{"無", "ユニット", "神獣", "武器", "装飾品", "素材", "アイテム", "ゴールド",
        "ダイヤ", "スタンプ", "アイテム", "魔石"};
    const auto index = static_cast<size_t>(type);
    return NAMES[index < NAMES.size() ? index : 0];
}

} // namespace game::Present
