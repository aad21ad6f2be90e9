// What the labyrinth's pages say, and their way out when the season is over.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"

namespace game {
class MainManager;
}

namespace game::Labyrinth::Utils {

constexpr auto TITLE = "確認";
constexpr auto MESSAGE_END_EVENT = "イベント期間が終了したため\n古代迷宮から撤退します";
constexpr auto MESSAGE_ICON_NO_OPEN = "<size=26px>現在このポイントは選択できません\n順番にクリアしてください</size>";
constexpr auto MESSAGE_CONFIRM_NO_UNIT =
    "<size=26px>出撃できるユニットが設定されていません\n編成からユニットを選出してください</size>";
constexpr auto MESSAGE_CONFIRM_NO_UNIT_2 = "<size=26px>出撃できないユニットが含まれています</size>";
constexpr auto MESSAGE_CONFIRM_NO_EQUIP =
    "<size=24px>全てのユニットが装備品を装備していません\nクエストを開始してもよろしいですか？</size>";
constexpr auto MESSAGE_CONFIRM_NO_ITEM = "<size=24px>アイテムが足りません</size>";
constexpr auto MESSAGE_CONFRIM_NO_RESTRICTION =
    "<size=24px>ユニットの出撃条件が合わないため\n出撃することができません</size>";
constexpr auto MESSAGE_UNIT_ZERO = "ユニットが1体も編成されていません\nページを離れてよろしいですか？";
constexpr auto MESSAGE_UNIT_ZERO_2 = "ユニットが1体も編成されていません";
constexpr auto MESSAGE_AUTO_EDIT_FAILED = "おまかせ編成を行いましたが\n変更はありませんでした";
constexpr auto MESSAGE_AUTO_EQUIP_FAILED = "おまかせ装備を行いましたが\n変更はありませんでした";

// Says that the season is over, and then leads to the labyrinth's home page.
Task CoRetreat(Ref<MainManager> manager);

} // namespace game::Labyrinth::Utils
