// The page LabyrinthResult, after a won battle and at the start of the game while its result is still owed. It books
// the rewards at once, plays them, and leads back to the map or into the epilogue. A refusal books nothing.
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace game {

class ResultBase;
struct ReceiveLabyrinthQuestEnd;

class LabyrinthResult : public BasePageStagind {
public:
    void Init(PageParam param) override;

private:
    Task CoInit(PageParam param);
    void ReceiveNet(const ReceiveLabyrinthQuestEnd& reply);
    void OnClickSkipResult();
    void FinishResult();

    Ref<ResultBase> baseResult;
    std::string epilogueId; // empty if none is due

    DESCRIBE(LabyrinthResult, (BasePageStagind), baseResult, OnClickSkipResult)
};

} // namespace game
