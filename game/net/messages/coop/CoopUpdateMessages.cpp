/*
 * Registers the poll of a union battle and unpacks its reply by position. The boss needs a parser
 * of its own because its damage effects arrive in another order than the one their record
 * describes.
 */
#include "game/net/messages/coop/CoopUpdateMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendCoopUpdate>("/coop/update"), // it tells totals
};

std::shared_ptr<CoopDamageOverTime> ParseDamageOverTime(const PackValue& element)
{
    auto effect = std::make_shared<CoopDamageOverTime>();
    // Both swapped fields are floats, so exchanging them here would raise nothing and silently mix
    // up their values.
    Wire::Read(element, {effect->type, effect->skillId, effect->damagePercent, effect->time, effect->intervalTime});
    return effect;
}

ReceiveCoopUpdate::Boss ParseBoss(const PackValue& element)
{
    ReceiveCoopUpdate::Boss boss;
    Wire::Read(element,
        {boss.Hp, boss.breakCount, boss.breakEndTime, boss.breakPoint, boss.berserkCount, boss.berserkEndTime,
            boss.specialAction, boss.statusList, Wire::Each(boss.damageOverTimeList, ParseDamageOverTime)});
    return boss;
}

} // namespace

// The start reply reads its nested state through this too, so a change of order affects both.
void ReceiveCoopUpdate::Read(const PackValue& body)
{
    Wire::Read(body,
        {unionState, intervalTime, gameTime, Wire::By(boss, ParseBoss), burstTandemInfo, burstTandemRun, selfUserInfo,
            otherUserList, logList, dropCount, continueInfo});
}

} // namespace game
