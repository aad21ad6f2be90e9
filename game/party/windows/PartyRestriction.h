// Whether the current party may join a battle that admits only certain units. Restrictions by element, rarity or job
// are the quest's own business, and pass here. With a message, a refusal is explained in the common dialog.
#pragma once

#include <string>

namespace game {

struct QuestRestrictionData;

namespace PartyRestriction {

constexpr auto CONST_MESSAGE_UNION_CREATE = "ユニットが討伐の参加条件に合わないため\nルームを作成する事が出来ません";
constexpr auto CONST_MESSAGE_UNION_JOIN = "ユニットが討伐の参加条件に合わないため\nルームに参加する事が出来ません";

bool CheckUnion(int unionId, const std::string& message);
bool Check(int restId, const std::string& message); // an id without a row restricts nothing
bool CheckPurelyOnly(const QuestRestrictionData& restriction);

} // namespace PartyRestriction

} // namespace game
