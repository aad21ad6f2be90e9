// The page UnionResult, after a won union battle, and at the start of the game while that result is still owed. It gets
// the rewards, books them at once, plays them, and leads to the union's home.
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace game {

class ResultBase;
struct ReceiveCoopResult;

class UnionResult : public BasePageStagind {
public:
    void Init(PageParam param) override;

private:
    Task CoInit(PageParam param);
    void ShowBattlePoints(const ReceiveCoopResult& reply);
    void FinishResult();

    Ref<ResultBase> baseResult;

    DESCRIBE(UnionResult, (BasePageStagind), baseResult)
};

} // namespace game
