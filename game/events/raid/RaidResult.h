// The page RaidResult: who struck the boss how hard, and the booty. It follows a won raid, and is how the reward of a
// boss is collected that was beaten after the player had left. The raid is the one in the battle's record.
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace game {

class ResultBase;
struct RaidResultReply;

class RaidResult : public BasePageStagind {
public:
    void Init(PageParam param) override;

private:
    Task CoInit(PageParam param);
    void ShowResult(const RaidResultReply& reply);
    void OnClickSkipResult();
    void EndResultRaid();

    Ref<ResultBase> baseResult;

    DESCRIBE(RaidResult, (BasePageStagind), baseResult, OnClickSkipResult)
};

} // namespace game
