// What the present box and the achievements share: the windows around a reward, and the way from a reply to the model
// and onto the screen. After every reply, a refusal too, the page fetches its list anew.
#pragma once

#include "game/data/kinds/RarityParam.h"
#include "game/model/present/ReceiveObject.h"
#include "game/present/RewardDetail.h"
#include "game/ui/framework/BasePageStagind.h"

namespace game {

struct GrantReply;

class RewardPage : public BasePageStagind {
public:
    void Exit(PageParam param) override;

    // For a reward that the player doesn't own yet. Money has no window.
    Task CoOpenDetailWindow(KindParam::Category category, int id)
    {
        return CoOpenRewardDetail(mainManager, category, id);
    }

protected:
    // Receive-all leaves these for the player to take one by one.
    static bool ExecuteBulkCategory(KindParam::Category category);
    // Whether to go on, which is asked if that much gold would reach the limit.
    static TaskOf<bool> CoCheckGold(int64_t gold);
    // Applies and shows a reply. Ends when the player has closed all that it opened.
    Task CoShowReply(std::shared_ptr<GrantReply> reply, bool isTutorial = false);

    // One receipt at a time. It ends when the page is left.
    void Begin(Task receipt);

private:
    Task CoStageUnit(Present::Object::ReceiveObject::Unit unit);
    Task CoStageSummon(Present::Object::ReceiveObject::Summon summon);
    Task CoRevealIfRare(KindParam::Category category, int id, RarityParam::Rarity rarity);

    TaskHandle receiving;

    DESCRIBE(RewardPage, (BasePageStagind))
};

} // namespace game
