// What a page knows of the battle that it starts, and how that becomes the model's `mainToGame`.
#pragma once

#include "game/data/kinds/QuestType.h"
#include "game/model/Party.h"

namespace game {

struct QuestStartData {
    Party::Slots partyIds{}; // in the labyrinth the units' master ids
    int supportSummonMasterId = 0; // 0 for none
    int supportSummonArousal = 0;
    int questId = 0;
    int battleId = 0;
    int partyNo = 0;
    std::array<bool, 3> mission{};
    QuestType questType = QuestType::MainNormal;
    bool isHard = false;
    int serverQuestType = 0;
};

// A unit, summon or piece of equipment that the player no longer has leaves its place empty.
void SetBattleData(const QuestStartData& startData);
void SetLabyrinthBattleData(const QuestStartData& startData);

} // namespace game
