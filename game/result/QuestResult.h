// The page QuestResult, after a won battle or a skip, and at the start of the game while a result is still owed. It
// gets the rewards, books them at once, plays them, and leads to the quests, to the epilogue or into another run.
// A reply without rewards books nothing, and ends in the error box and the title.
#pragma once

#include "game/result/QuestResultParam.h"
#include "game/ui/framework/BasePageStagind.h"

namespace game {

class ResultBase;

class QuestResult : public BasePageStagind {
public:
    void Init(PageParam param) override;
    Task CoCheckExit(PageParam param) override;

private:
    Task CoInit(PageParam param);
    TaskOf<std::shared_ptr<QuestRewardReply>> CoResultNet();

    void OnClickSkipResult();
    void FinishResult();
    Task CoClickRetry();
    SubPage PrepareWayOn() const;
    void Leave(SubPage page, FadeType fade);

    Ref<ResultBase> baseResult;
    std::string epilogueId; // empty if none is due

    DESCRIBE(QuestResult, (BasePageStagind), baseResult, OnClickSkipResult, CoClickRetry)
};

} // namespace game
