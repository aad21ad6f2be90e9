/*
 * Lets the server's day change between opening a page and the request that pays or collects
 * something there. The result of that request has to be shown first, and the notice of the new day
 * must come with a later request. One test covers purchases and rewards, the other stories that
 * pay diamonds on their first reading. Both run through a table of cases and restart the game
 * after each, so that the notice does not carry over.
 */
#include "game/quest/list/MainQuestList.h"
#include "game/spending/CostManager.h"
#include "game/ui/page_inputs/ExchangePageParam.h"
#include "tests/game/spending/Spending.h"
#include "tests/support/SampleSeason.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using enum SubPage;

class Midnight : public Spending {
protected:
    Midnight() { isGrown = true; }

    bool IsToldOfTheDay() { return Sees("日付が変わりました"); }

    void ExpectTheNewDayToBeTold()
    {
        // Restarting afterwards gives the next case a game that has not yet been told of a change.
        Pages().SetPage(Achievement); // whose request is the next, if none has been sent yet
        EXPECT_TRUE(StepUntil([&] { return IsToldOfTheDay(); }));
        Restart();
    }
};

TEST_F(Midnight, WhatIsPaidForOrReceivedIsShownBeforeTheNewDayIsTold)
{
    // A case prepares everything up to its last tap, because the day must change after the page
    // has loaded and before that tap sends its request.
    const struct {
        std::function<void()> prepare;
        const char *lastTap, *result;
    } cases[] = {
        {[&] {
             Become([](server::Player& player) { player.ap = 1; });
             Hub().costManager->RecoveryAPDiamond(false, {});
         },
            "回復する", "APが回復しました"},
        {[&] {
             Become([](server::Player& player) { player.items[211] = 9999; });
             Open(ExchangePage, std::make_shared<ExchangePageParam>(3));
             Press("交換");
         },
            "交換する", "プレゼントボックスへ送りました"},
        {[&] {
             server.EditPlayer([](server::Player& player) {
                 player.presents = {{1, {.goods = {server::Kind::Gold, 0, 500}, .sent = startTime}}};
             });
             Open(Present);
         },
            "受け取る", "プレゼントを開封しました"},
        {[&] {
             Open(ExpeditionHome);
             Press("羊の丘");
         },
            "探索に出発", "出発しました"},
        {[&] {
             Open(GachaHome);
             PressNamed("MultiButton");
         },
            "ガチャを引く", "スキップ"},
    };
    for (const auto& [prepare, lastTap, result] : cases) {
        SCOPED_TRACE(result);
        prepare();
        server.StartNewDay();
        TapText(lastTap);
        // Waiting for either text ends the wait even if the notice wrongly comes first; the next
        // check then tells which it was.
        StepUntil([&] { return Sees(result) || IsToldOfTheDay(); });
        EXPECT_TRUE(Sees(result));
        // Not each result is a window with this button: the gacha shows its skip button instead.
        if (Sees("OK"))
            Press("OK");
        ExpectTheNewDayToBeTold();
    }
}

TEST_F(Midnight, WhatAStoryHasPaidIsToldBeforeTheNewDayIs)
{
    const auto openChapter = [&](int chapter, int questId) {
        server.EditPlayer([&](server::Player& player) {
            // Forgets this quest and those with higher ids, so that the story counts as unread and
            // pays again. From 701 on, the progress of earlier chapters is kept.
            std::erase_if(player.progress.quests, [&](const auto& quest) { return quest.first >= questId; });
        });
        MainQuestList::SetParam({.chapter = chapter}, false, true);
        Open(QuestList);
    };
    const struct {
        std::function<void()> open;
        const char* story;
        SubPage next;
    } cases[] = {
        {[&] { openChapter(1, 1); }, "1-1 はじまりの星灯", QuestList},
        {[&] { openChapter(7, 701); }, "7-1 星降る港", QuestChapter},
        {[&] {
             BeginSampleSeason(server);
             // Removing place 7 makes its story new again, like the erased quests above.
             server.EditPlayer([](server::Player& player) { player.labyrinth.places.erase(7); });
             Open(LabyrinthMap);
             PressNamed("0007");
         },
            "すすむ", LabyrinthMap},
    };
    for (const auto& [open, story, next] : cases) {
        SCOPED_TRACE(story);
        open();
        TapText(story);
        AwaitStory(*this);
        // The day changes while the story is running, so the request at its end is the first to
        // meet the new day.
        server.StartNewDay();
        SkipStory(*this);
        StepUntil([&] { return Sees("ダイヤを10個獲得しました") || IsToldOfTheDay(); });
        ASSERT_TRUE(Sees("ダイヤを10個獲得しました"));
        Press("OK");
        // The reward leads on to the page that normally follows, and the notice comes after that.
        EXPECT_EQ(Pages().GetCurrentPageId(), next);
        ExpectTheNewDayToBeTold();
    }
}

} // namespace
} // namespace game
