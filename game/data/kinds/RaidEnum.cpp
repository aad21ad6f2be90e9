/*
 * Supplies the words and colours for a raid boss's difficulty and state. Difficulties are looked
 * up in an array, states go through switches whose defaults cover the rest.
 */
#include "game/data/kinds/RaidEnum.h"

#include "game/data/kinds/Slots.h"
#include "game/data/master/Common.h"

namespace game::RaidEnumExt {

using RaidEnum::NodeState;

std::string_view NotationName(RaidEnum::Difficulty difficulty)
{
    // Nightmare is shown as Master, and the name of Rare carries its colour as markup.
    static constexpr std::array<std::string_view, 5> NAMES{
        "Normal", "Hard", "Expert", "Master", "<color=yellow>Rare</color>"};
    return Slot(NAMES, difficulty);
}

std::string InfoDesc(NodeState state)
{
    switch (state) {
    case NodeState::JOING: return "交戦中";
    case NodeState::ACCEPTANCE: return "受け取り可能";
    // The seconds are asked for on each call, so this text is put together anew while the others
    // are fixed.
    case NodeState::GENERATING: return fmt::format("{}秒以内にボスは再出現します", Common::RAID_BOSS_REBORN_SEC());
    default: return "";
    }
}

engine::Color InfoColor(NodeState state)
{
    switch (state) {
    case NodeState::JOING: return {0.7843f, 0, 0, 1};
    case NodeState::ACCEPTANCE: return {0, 0.3215f, 0.7647f, 1};
    default: return {0, 0, 0, 1};
    }
}

} // namespace game::RaidEnumExt
