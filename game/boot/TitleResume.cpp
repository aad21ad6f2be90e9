// The server may hold a quest, a raid or a labyrinth battle that was never ended, and the device a record of one. A
// battle can go on only if both speak of the same; whatever is left on one side alone is ended there.
#include "game/boot/Title.h"

#include "game/boot/BattleResume.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/help/TipsView.h"
#include "game/labyrinth/LabyrinthQuestEnd.h"
#include "game/net/api/Network.h"
#include "game/net/messages/account/LoginMessages.h"
#include "game/net/messages/coop/RaidBattleMessages.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

constexpr char OTHER_DEVICE_TEXT[] =
    "別端末で進行中の{0}があります\n"
    "この端末でゲームを開始すると別端末で進行中の{0}情報は消えてしまいますがよろしいでしょうか。";

SaveQuestBattle& SavedBattle()
{
    return Share::Get().saveQB;
}

bool IsPlainQuest(QuestType type)
{
    return type != QuestType::Union && type != QuestType::Raid && type != QuestType::Labyrinth;
}

TaskOf<bool> CoAskToTakeOver(std::string noun)
{
    Api().Indicator(false);
    co_return co_await CommonDialog().PresetOpenCancelOk(Common::COMMON_TITLE, fmt::format(OTHER_DEVICE_TEXT, noun))
        == ButtonResultID::BUTTON_2;
}

} // namespace

// One kind of battle, as server and device see it.
struct Title::UnfinishedRun {
    std::string noun;
    bool isOnServer = false;
    std::string terminal; // the device that began the server's
    bool isSavedKind = false;
    bool isSavedOne = false; // the record has the id of the server's
};

Task Title::CoEnterGame()
{
    if (!co_await CoSettleQuest() || !co_await CoSettleRaid() || !co_await CoSettleLabyrinth()) {
        Leave("Title", false);
        co_return;
    }
    const bool resumes = Share::Get().param.tutorialId >= TutorialStep::FINISHED && co_await Utils::CoBattleResume();

    Api().Indicator(false);
    Signal<> isDark;
    GlobalUI::Get().fade->Out(isDark);
    co_await isDark;
    GlobalUI::Get().tipsView->isUnion = false;
    Leave(resumes && Utils::PrepareResumedBattle() ? "Battle" : "Main", true);
}

void Title::Leave(std::string sceneName, bool isViewTips)
{
    isLeaving = true;
    ChangeScene(std::move(sceneName), isViewTips);
}

TaskOf<bool> Title::CoSettleQuest()
{
    const auto login = Api().RecvLogin();
    return CoSettle({.noun = "クエスト",
                        .isOnServer = login->isQuest,
                        .terminal = login->nowQuestTerminal,
                        .isSavedKind = IsPlainQuest(SavedBattle().questType),
                        .isSavedOne = SavedBattle().questId == login->nowQuestId},
        CoEndQuest());
}

TaskOf<bool> Title::CoSettleRaid()
{
    const auto login = Api().RecvLogin();
    return CoSettle({.noun = "レイドバトル",
                        .isOnServer = login->isRaid,
                        .terminal = login->nowRaidTerminal,
                        .isSavedKind = SavedBattle().questType == QuestType::Raid,
                        .isSavedOne = SavedBattle().raid.sessionId == login->nowRaidBossUniqueId},
        CoEndRaid(login->nowRaidBossUniqueId));
}

TaskOf<bool> Title::CoSettleLabyrinth()
{
    const auto login = Api().RecvLogin();
    return CoSettle({.noun = "クエスト",
                        .isOnServer = login->isLabyrinth,
                        .terminal = login->nowLabyrinthTerminal,
                        .isSavedKind = SavedBattle().questType == QuestType::Labyrinth,
                        .isSavedOne = SavedBattle().labyrinth.iconId == login->nowLabyrinthIconId},
        CoEndLabyrinth(login->nowLabyrinthIconId));
}

// False if the player would rather leave another device's battle alone.
TaskOf<bool> Title::CoSettle(UnfinishedRun run, Task endOnServer)
{
    const bool isSaved = run.isSavedKind && (SavedBattle().resumeReq || SavedBattle().resultReq);
    const bool isElsewhere = run.isOnServer && run.terminal != Share::Get().GetVendorIdentifier();
    if (run.isOnServer && !isElsewhere && isSaved && run.isSavedOne)
        co_return true;

    const bool goesOn = !isElsewhere || co_await CoAskToTakeOver(run.noun);
    if (run.isOnServer && goesOn)
        co_await std::move(endOnServer);
    if (isSaved) {
        SavedBattle().Clear();
        Share::Get().FileSaveQB();
    }
    co_return goesOn;
}

Task Title::CoEndQuest()
{
    co_await Utils::CoGiveUpQuest();
    Api().Indicator(false);
}

Task Title::CoEndRaid(int64_t raidBossUniqueId)
{
    SendRaidBattlePullout request;
    request.raidBossUniqueId = raidBossUniqueId;
    co_await Api().Connect(request, Network::CheckNoneFlags);
    Api().Indicator(false);
}

// The request is made from the record, which may be that of another battle and has to come through unchanged.
Task Title::CoEndLabyrinth(int iconId)
{
    SaveQuestBattle& battle = SavedBattle();
    const int savedIconId = std::exchange(battle.labyrinth.iconId, iconId);
    const int savedPartyNo = std::exchange(battle.partyNo, 1);
    const TaskHandle retirement = Run(CoLabyrinthQuestEnd(SendLabyrinthQuestEnd::State::Retire));
    battle.labyrinth.iconId = savedIconId;
    battle.partyNo = savedPartyNo;
    co_await retirement;
}

} // namespace game
