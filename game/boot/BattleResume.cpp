/*
 * Decides at the start of the game what becomes of the battle in the save record. CoBattleResume
 * offers to go on with it, or gives it up and clears the record. After a yes, PrepareResumedBattle
 * tells whether it is still to be fought or has only its result page left. All of them read the
 * shared record through Battle(), so it must not be reset before they are done with it.
 */
#include "game/boot/BattleResume.h"

#include "engine/base/Clock.h"
#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/events/RaidData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/Date.h"
#include "game/help/TipsView.h"
#include "game/labyrinth/LabyrinthQuestEnd.h"
#include "game/net/api/Network.h"
#include "game/net/messages/coop/RaidBattleMessages.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game::Utils {
namespace {

constexpr const char* QUEST_OFFER = "中断されたクエストがあります\n続きからはじめますか？";
constexpr const char* UNION_HOST_OFFER = "中断された討伐バトルがあります\n復帰しますか？\n"
                                         "※キャンセルを選んだ場合、現在進行中のバトルは敗北となり、\n"
                                         "バトルが終了してしまいます\n※APのみ消費され、挑戦アイテムは返却されます";
constexpr const char* UNION_GUEST_OFFER =
    "中断された討伐バトルがあります\n復帰しますか？\n"
    "※キャンセルを選んだ場合、リタイアとなりアイテムやゴールド、経験値は得られません";
constexpr const char* UNION_EXPIRED = "討伐終了から一定時間を超過したため\n報酬を受け取ることができませんでした";
constexpr int UNION_EXPIRED_FONT_SIZE = 28;
constexpr int UNION_REJOIN_SECONDS = 60;
constexpr int UNION_RUNNING = 1, UNION_RESULT_WAITS = 2;

SaveQuestBattle& Battle()
{
    return Share::Get().saveQB;
}

bool IsUnion()
{
    return Battle().questType == QuestType::Union;
}

// The session must match too: the server may be telling of a later Union battle than the saved
// one.
bool ServerStillKnowsUnion()
{
    const Param& param = Share::Get().param;
    return (param.unionStatus == UNION_RUNNING || param.unionStatus == UNION_RESULT_WAITS)
        && param.unionSessionId == Battle().unionSessionId;
}

// Its result is all that is left of it.
bool IsOver()
{
    return IsUnion() ? Share::Get().param.unionStatus == UNION_RESULT_WAITS : Battle().resultReq;
}

template <class Row>
bool IsKnown(int id)
{
    // An id of 0 or less stands for nothing there, such as a fighter without an accessory, and
    // must not make the battle count as lost.
    return id <= 0 || Tables().GetTable<Row>().Contains(id);
}

// An update may have taken the quest since the battle was saved, a fighter, or what one fights with.
bool CanStillBeFought()
{
    const auto isUnitKnown = [](const Chara& unit) {
        return IsKnown<UnitListData>(unit.masterId) && IsKnown<WeaponListData>(unit.weaponMasterId)
            && IsKnown<AccessoryListData>(unit.accessoryMasterId);
    };
    const auto isMonsterKnown = [](const Chara& monster) { return IsKnown<MonsterData>(monster.masterId); };
    // The raid boss is checked for other quest types too; an id of 0 passes there.
    return IsKnown<QuestListData>(Battle().questId) && IsKnown<QuestBattleData>(Battle().battleId)
        && IsKnown<RaidBossData>(Battle().raid.bossDataId)
        && std::ranges::all_of(Battle().unitCharaArray.chara, isUnitKnown)
        && std::ranges::all_of(Battle().monsterCharaArray.chara, isMonsterKnown)
        && std::ranges::all_of(Battle().summon.masterIdArray, IsKnown<SummonListData>);
}

// The countdown only informs: both answers go on working after it has run out. The result of a battle that the others
// have won meanwhile waits for longer.
std::string Offer()
{
    if (!IsUnion())
        return QUEST_OFFER;
    const std::string offer = Battle().host ? UNION_HOST_OFFER : UNION_GUEST_OFFER;
    if (IsOver())
        return offer;
    // Saved at second 1000 and looked at at 1045, the battle has 1000 + 60 - 1045 = 15 seconds
    // left. From 1060 on the text says that there is no way back.
    int64_t remaining = Battle().lastSaveTime + UNION_REJOIN_SECONDS - Clock::UnixTime();
    return Format("{0}\n\n{1}\n{2}", offer, remaining > 0 ? Format("残り {0} 秒", remaining) : "復帰出来ません",
        Kro::Date::GetDateTime(Battle().lastSaveTime));
}

// Keeps the dialog open until a button is pressed and rewrites its message in each frame
// meanwhile, which is what makes the countdown run. True stands for the second button, the one
// that goes on with the battle.
TaskOf<bool> CoAsk()
{
    auto answer = CommonDialog().PresetOpenCancelOk(Common::COMMON_TITLE, Offer(), {.useTopClose = false}).AtPress();
    for (Text& message = CommonDialog().At<Text>("MessageText"); !answer.HasCome(); co_await NextFrame()) {
        if (answer.IsOnShow())
            message.text = Offer();
    }
    co_return answer.Result() == ButtonResultID::BUTTON_2;
}

Task CoTellExpiry()
{
    co_await CommonDialog()
        .PresetOpenOk(
            {.fontsize = UNION_EXPIRED_FONT_SIZE}, Common::COMMON_TITLE, UNION_EXPIRED, {.useTopClose = false})
        .AtPress();
}

// Picks the request that fits the quest type, as raids and labyrinths are ended by messages of
// their own. For a Union battle nothing is sent from here.
Task CoGiveUp()
{
    if (Battle().questType == QuestType::Raid) {
        SendRaidBattlePullout request;
        request.raidBossUniqueId = Battle().raid.sessionId;
        co_await Api().Connect(request, Network::CheckNoneFlags);
    } else if (Battle().questType == QuestType::Labyrinth) {
        co_await CoLabyrinthQuestEnd(SendLabyrinthQuestEnd::State::Retire);
    } else if (!IsUnion()) {
        co_await CoGiveUpQuest();
    }
}

SubPage ResultPage()
{
    switch (Battle().questType) {
    case QuestType::Union: return SubPage::UnionResult;
    case QuestType::Raid: return SubPage::RaidResult;
    case QuestType::Labyrinth: return SubPage::LabyrinthResult;
    default: return SubPage::QuestResult;
    }
}

} // namespace

// There are three ways to give up: the Union session has expired, the battle can no longer be
// fought, or the player declines. The first is explained in a dialog, and the second happens
// without a question.
TaskOf<bool> CoBattleResume()
{
    // A battle to be fought on and one whose result is still to be fetched both count as
    // unfinished.
    if (!Battle().resumeReq && !Battle().resultReq)
        co_return false;

    Api().Indicator(false);
    if (IsUnion() && !ServerStillKnowsUnion())
        co_await CoTellExpiry();
    else if ((IsOver() || CanStillBeFought()) && co_await CoAsk())
        co_return true;
    // Has to come before the reset, because the requests take the quest type, the raid session and
    // the missions from the record.
    co_await CoGiveUp();
    Share::Get().BattleReset();
    co_return false;
}

// Works on the record that CoBattleResume left untouched, and so belongs after its true.
bool PrepareResumedBattle()
{
    if (!IsOver()) {
        if (IsUnion())
            GlobalUI::Get().tipsView->isUnion = true;
        return true;
    }
    Param& param = Share::Get().param;
    param.gameToMain.subpage = ResultPage();
    // For a Union battle it was the server's status that said it is over, while the record may
    // still ask for a fight. It is turned into a waiting result and written, so that a further
    // restart finds it that way.
    if (IsUnion()) {
        param.mainToGame.unionSessionId = Battle().unionSessionId;
        Battle().resumeReq = false;
        Battle().resultReq = true;
        Share::Get().FileSaveQB();
    }
    return false;
}

Task CoGiveUpQuest()
{
    SendQuestEnd request;
    request.result = SendQuestEnd::Result::GivenUp;
    // One entry for each mission of the battle, all left at their default.
    request.newMissions.resize(Battle().mission.isMissionSuccess.size());
    co_await Api().Connect(request, Network::CheckNoneFlags);
}

} // namespace game::Utils
