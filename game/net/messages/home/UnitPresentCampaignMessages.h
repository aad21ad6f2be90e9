// The campaign that gives away one of the characters the player picks, and diamonds for sharing the result.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveUnitPresentCampaignIsLotteryPulled : ReceiveServerClass {
    bool isLottery = false; // the player has drawn already
    std::vector<int> listId; // the characters that draw gave

    DESCRIBE(ReceiveUnitPresentCampaignIsLotteryPulled, (), isLottery, listId)
};

struct SendUnitPresentCampaignIsLotteryPulled
    : Request<ConnectID::UNIT_PRESENT_CAMPAIGN_IS_LOTTERY_PULLED, ReceiveUnitPresentCampaignIsLotteryPulled> {
    int eventId = 0;

    DESCRIBE(SendUnitPresentCampaignIsLotteryPulled, (), eventId)
};

struct ReceiveUnitPresentCampaignPullLottery : ReceiveServerClass {
    bool sucsess = false;
    std::vector<int> listId; // the characters won

    void Read(const PackValue& body);
};

struct SendUnitPresentCampaignPullLottery
    : Trade<ConnectID::UNIT_PRESENT_CAMPAIGN_PULL_LOTTERY, ReceiveUnitPresentCampaignPullLottery> {
    int eventId = 0;
    std::vector<int> listId; // the characters picked

    DESCRIBE(SendUnitPresentCampaignPullLottery, (), eventId, listId)
};

struct ReceiveUnitPresentCampaignReceiveShareDia : ReceiveServerClass {
    bool sucsess = false;

    DESCRIBE(ReceiveUnitPresentCampaignReceiveShareDia, (), sucsess)
};

struct SendUnitPresentCampaignReceiveShareDia
    : Trade<ConnectID::UNIT_PRESENT_CAMPAIGN_RECEIVE_SHARE_DIA, ReceiveUnitPresentCampaignReceiveShareDia> {
    int eventId = 0;

    DESCRIBE(SendUnitPresentCampaignReceiveShareDia, (), eventId)
};

} // namespace game
