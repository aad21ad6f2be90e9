/*
 * Loads the quests and works out which parts each one plays. Loading turns the placeholders for a
 * missing story into empty strings, and GetTransition relies on this: it tells a story from none
 * by emptiness alone. Quest types pass through an enum of the same numbering, whose names the
 * table uses.
 */
#include "game/data/records/quests/QuestListData.h"

#include "game/data/kinds/Slots.h"
#include "game/data/master/Columns.h"

namespace game {
namespace {

// Clears the key only when the whole text is a dash or the long vowel mark "ー"; a key that merely
// contains one, such as "a-1", stays.
void DeclareStory(Columns& columns, Column column, std::string& key)
{
    columns.Text(column, key);
    if (key == "-" || key == "ー")
        key.clear();
}

} // namespace

void QuestListData::Declare(Columns& columns)
{
    columns.Strict("quest_id", quest_id);
    // Type carries the names that the cells use, QuestType is what the record keeps. The casts
    // carry the number over unchanged, so the two enums must stay in step.
    auto writtenType = static_cast<QuestListParam::Type>(quest_type);
    columns.Named("quest_type", writtenType);
    quest_type = static_cast<QuestType>(writtenType);
    columns.Lenient("battle_id", battle_id);
    columns.Optional("restriction_normal_id", restriction_normal_id);
    columns.Optional("restriction_hard_id", restriction_hard_id);
    DeclareStory(columns, "scenario_id", scenario_id);
    DeclareStory(columns, "epilogue_id", epilogue_id);
    columns.Text("title", title);
    columns.Text("quest_name", quest_name);
    columns.Lenient("battle_hard_id", battle_hard_id);
    columns.Lenient("stage_id", stage_id);
    columns.Lenient("chapter", chapter);
    columns.Lenient("chara_lv", chara_lv);
    columns.Lenient("chara_id", chara_id);
    columns.Lenient("event_id", event_id);
    columns.Lenient("try_day_count", try_day_count);
    columns.Optional("try_day_count_hard", try_day_count_hard);
    columns.Lenient("union_id", union_id);
    columns.Optional("use_item_cnt", use_item_cnt);
    columns.Optional("use_item_cnt2", use_item_cnt2);
    columns.Lenient("need_rank", need_rank);
    columns.Optional("coop_diff", coop_diff);
    columns.Lenient("is_hidden", is_hidden);
    columns.Lenient("join_limit", join_limit);
}

QuestListData::TransitionID QuestListData::GetTransition() const
{
    // Decided first: without a battle the answer is ScenarioOnly, whichever story keys are set.
    // battle_hard_id has no say.
    if (battle_id == 0)
        return TransitionID::ScenarioOnly;
    // From here on there is a battle. With no scenario_id and an epilogue_id of "e1", the answer
    // is BattleEpilogue.
    if (scenario_id.empty())
        return epilogue_id.empty() ? TransitionID::BattleOnly : TransitionID::BattleEpilogue;
    return epilogue_id.empty() ? TransitionID::BattleScenario : TransitionID::BattleScenarioEpilogue;
}

std::string_view QuestListExt::ToName(QuestListParam::Type type)
{
    // Indexed by Type, so the order must follow the enum: UNION is 3 and gives "討伐". Being static,
    // the table outlives the call.
    static constexpr std::array<std::string_view, 5> NAMES{"メイン", "キャラ", "イベント", "討伐", "レイド"};
    return Slot(NAMES, type);
}

} // namespace game
