// The labyrinth's items that a battle has brought, with the new totals. Those beyond its lines are left out.
#pragma once

#include "game/result/contents/ResultWindowContent.h"

namespace game {

struct LabyrinthDropNet;

class ResultLabyrinthDropWindow : public ResultWindowContent {
public:
    // Without a drop it is left out.
    void SetParam(const LabyrinthDropNet& drop);

private:
    std::vector<Ref<Object>> lines;

    DESCRIBE(ResultLabyrinthDropWindow, (ResultWindowContent), lines)
};

} // namespace game
