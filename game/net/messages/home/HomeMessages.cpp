/*
 * Registers the home page's requests and decodes its two replies by position. Both start with the
 * same nested block of action points, experience and currencies, which fills the fields inherited
 * from FrameInfoReply; the rest is laid out differently in each. The home page reply also reduces
 * two id lists to single ids and makes its event pop-up optional.
 */
#include "game/net/messages/home/HomeMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendMainGetFrameInfo>("/main/getFrameInfo"),
    Endpoint::Repeatable<SendMainMypage>("/main/mypage"),
    Endpoint::Repeatable<SendHideEventPopup>("/main/hideEventPopup"),
    Endpoint::Of<SendReviewHistory>("/sns/review"),
};

int FirstOrZero(const PackValue& ids)
{
    return ids.Size() == 0 ? 0 : ids[0].Int();
}

// Keeps the last id of the list: [4, 9] gives 9, and an empty list gives 0.
int LastOrZero(const PackValue& ids)
{
    int last = 0;
    for (const PackValue& id : ids)
        last = id.Int();
    return last;
}

} // namespace

void ReceiveMainGetFrameInfo::Read(const PackValue& body)
{
    Wire::Read(body,
        {{{apTime, maxAp, nowAp}, userExp, gold, payDiamond, freeDiamond}, friendCount, isShopSale, guerrillaUnionFlag,
            isNewGacha, campaignList});
}

void ReceiveMainMypage::Read(const PackValue& body)
{
    // Read into a local first, because eventParam starts out filled and must become empty when the
    // reply has no pop-up.
    EventParam popup;
    bool hasPopup = false;
    // The skip pack comes before the AP pack here, the reverse of the header. Their fields have
    // the same types, so swapping them would mix up the packs without any type error.
    Wire::Read(body,
        {
            {{apTime, maxAp, nowAp}, userExp, gold, payDiamond, freeDiamond},
            bonusParamList,
            Wire::Each(campaignBonusList, Wire::FromId<CampaignParam>),
            Wire::By(eventId, FirstOrZero),
            Wire::Each(infoBanner, Wire::FromId<BannerParam>),
            {explore.status, explore.id, explore.endTime},
            {infoCount, presentCount, achievementCount, tutorialMisson, friendCount},
            {isShopSale, openInfoFlag, guerrillaUnionFlag, startDushPopupFlag, isNewGacha},
            {questStatus, unionStatus, reviewStatus},
            listSubEventId,
            {openLabyFlag, holdingLabyFlag},
            {
                {buyDiaPackId, buyDiaPackDay, buyDiaPackExpired},
                {buySkipPackId, buySkipPackDay, buySkipPackExpired},
                {buyApPackId, buyApPackDay, buyApPackExpired},
                {buyTechGemPackId, buyTechGemPackDay, buyTechGemPackExpired},
            },
            Wire::Each(infoList, Wire::FromId<InfoParam>),
            Wire::By(chatRoomId, LastOrZero),
            Wire::IfAny(hasPopup, {popup.isNew, popup.point}),
            campaignList,
        });
    eventParam = hasPopup ? std::optional(popup) : std::nullopt;
}

} // namespace game
