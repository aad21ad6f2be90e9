// A quest's missions: a star lights for each that is newly cleared, and a stamp falls when all are for the first time.
// A mission that the tables lack, or that has no line here, is left out.
#pragma once

#include "game/result/BaseResultContent.h"
#include "game/result/contents/ResultMissionParam.h"

namespace engine {
class Text;
}

namespace game {

class ResultMission : public BaseResultContent {
public:
    void SetParam(std::span<const ResultMissionParam> mission);

private:
    Task CoStaging() override;
    Task CoStamp();

    std::vector<Ref<Text>> textMissions;
    std::vector<Ref<AnimatorWrapper>> animMission; // the lit stars
    Ref<AnimatorWrapper> animComp;

    std::vector<ResultMissionParam> missions;

    DESCRIBE(ResultMission, (BaseResultContent), textMissions, animMission, animComp)
};

} // namespace game
