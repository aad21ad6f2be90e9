#include "game/spending/CostManager.h"
#include "game/ui/page_inputs/ExchangePageParam.h"
#include "tests/game/spending/Spending.h"

namespace game {
namespace {

using enum SubPage;

class Midnight : public Spending {
protected:
    Midnight() { isGrown = true; }
};

TEST_F(Midnight, WhatIsPaidForOrReceivedIsShownBeforeTheNewDayIsTold)
{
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
    const auto isToldOfTheDay = [this] { return Sees("日付が変わりました"); };
    for (const auto& [prepare, lastTap, result] : cases) {
        SCOPED_TRACE(result);
        prepare();
        server.StartNewDay();
        TapText(lastTap);
        StepUntil([&] { return Sees(result) || isToldOfTheDay(); });
        EXPECT_TRUE(Sees(result));
        if (Sees("OK"))
            Press("OK");
        Pages().SetPage(Achievement); // whose request is the next, if none has been sent yet
        EXPECT_TRUE(StepUntil(isToldOfTheDay));
        Restart();
    }
}

} // namespace
} // namespace game
