// What a quest and a union battle both give, and the contents of a result that show it.
#pragma once

#include "game/model/result/ResultNet.h"
#include "game/model/social/UserParams.h"
#include "game/result/BootyExtraction.h"

namespace game {

class ResultBase;

struct BattleRewards {
    // Books a successful reply into the model.
    template <class Reply>
    static BattleRewards Receive(const Reply& reply)
    {
        BattleRewards rewards{.playerRiseExp = reply.addExp,
            .partyExp = ExtractPartyExp(reply.partyExp),
            .addGold = reply.addGold,
            .pointEvent = {reply.nowPoint1, reply.nowPoint2, reply.addPoint1, reply.addPoint2, reply.eventId}};
        rewards.Book(reply.nowExp, reply.nowGold, reply.bootyNet, reply.support);
        return rewards;
    }

    void ShowIn(ResultBase& result) const;
    void Book(int64_t nowExp, int nowGold, const BootyNet& drops, const ResultSupportNet& lender);

    int64_t playerRiseExp = 0, playerBeforeExp = 0;
    std::vector<PartyExpParam> partyExp;
    int beforeGold = 0, addGold = 0;
    BootyParam booty;
    PointEventParam pointEvent;
    ResultSupportNet lendUser;
};

// Empty if the tables lack the quest.
std::string BackgroundOf(int questId);
std::string BackgroundOfLastBattle(); // by its save record

} // namespace game
