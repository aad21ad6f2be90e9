/*
 * Reads the answer to the login, which carries the player's whole stock and state, and packs the
 * request for it. Fields have no names on the wire: both directions go by position, so the order
 * in the code is the format. Read wraps ReadPositions only to log which position failed, and Log
 * writes out much of what was read.
 */
#include "game/net/messages/account/LoginMessages.h"

#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/base/StockParsers.h"

namespace game {
namespace {

// Marked as repeatable, which lets CoOnError send the login again even after an attempt whose
// answer was lost.
const EndpointRows rows{
    Endpoint::Repeatable<SendMainLogin>("/main/login"),
};

template <class Record>
void LogList(std::string_view name, const SharedList<Record>& list)
{
    Log::Message("{}:{}", name, list.size());
    for (const auto& record : list)
        Log::Message("{}", record->ToString());
}

} // namespace

void ReceiveMainLogin::Read(const PackValue& body)
{
    try {
        ReadPositions(body);
    } catch (const Wire::Unreadable& failure) {
        Log::Error("ログインデータエラー:array[{}]の取得に失敗しました", failure.position);
        // Raised again after logging, so that the caller still sees the login fail.
        throw;
    }
}

void ReceiveMainLogin::ReadPositions(const PackValue& body)
{
    // One element of the body holds both the parties and their names, so it is read into a pair
    // and split at the end. The pair starts with the present values, which therefore remain if
    // reading stops at a refusal. The plus sign turns the lambda into a plain function pointer.
    std::pair parties{edit, partyName};
    const auto parseParties = +[](const PackValue& list) { return std::pair{ParseParty(list), ParsePartyName(list)}; };
    // Each entry takes its place in the body, beginning with subResult. Adding, removing or
    // swapping one shifts what the later members receive, and it may go unnoticed where neighbours
    // share a type, as payDiamond and freeDiamond would if exchanged.
    Wire::Read(body,
        {
            Wire::StopAtRefusal(subResult),
            Wire::Each(unitList, ParseStockUnit),
            Wire::Each(summonList, ParseStockSummon),
            Wire::Each(itemList, ParseStockItem),
            Wire::Each(materialList, ParseStockMaterial),
            Wire::Each(weaponList, ParseStockWeapon),
            Wire::Each(accessoryList, ParseStockAccessory),
            Wire::By(parties, parseParties),
            supportSummons,
            publicId,
            partnerUid,
            userName,
            userExp,
            userComment,
            gold,
            payDiamond,
            freeDiamond,
            maxEquip,
            {apTime, maxAp, nowAp},
            stampIds,
            agreementFlag,
            tutorialId,
            popTutorialFlags,
            {unionSessionId, unionStatus},
            Wire::IfAny(isQuest, {nowQuestId, nowQuestTerminal}),
            Wire::IfAny(isRaid, {nowRaidBossUniqueId, nowRaidTerminal}),
            Wire::IfAny(isLabyrinth, {nowLabyrinthIconId, nowLabyrinthTerminal}),
        });
    std::tie(edit, partyName) = parties;
}

void ReceiveMainLogin::Log() const
{
    // Inside a method that is itself called Log this still finds the logger, since a name before a
    // double colon is not looked up among functions.
    Log::Message("ログイン通信 結果表示");
    LogList("unitList", unitList);
    LogList("summonList", summonList);
    LogList("weaponList", weaponList);
    LogList("accessoryList", accessoryList);
    LogList("materialList", materialList);
    LogList("itemList", itemList);
    for (const Party::Slots& party : edit)
        Log::Message("{},", fmt::join(party, ","));
    Log::Message("supportSummons:{}", fmt::join(supportSummons, ","));
    Log::Message("partnerUid:{} userName:{} userExp:{} userComment:{}", partnerUid, userName, userExp, userComment);
    Log::Message("gold:{} payDiamond:{} freeDiamond:{}", gold, payDiamond, freeDiamond);
    Log::Message("nowAp:{} maxAp:{} apTime:{}", nowAp, maxAp, apTime);
    Log::Message("*********************************************ログイン通信 結果ここまで");
}

Bytes SendMainLogin::Pack() const
{
    // The order of the arguments is the order in the request, so it may change only together with
    // the server.
    return Wire::Body().Add(userId, loginKey, GetDevice(), GetPlatform(), notificationToken).Pack();
}

} // namespace game
