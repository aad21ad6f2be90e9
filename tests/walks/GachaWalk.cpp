/*
 * Draws from the gachas in many ways and checks the price asked, the reveal, the result and what
 * the player owns afterwards. Draw starts a draw and stops as the reveal begins; Hurry or Skip
 * must follow to reach the result, and LeaveTheResult goes back to the choice of gachas. The first
 * test spends one purse across its steps, so their order and the starting sum belong together. The
 * second ends the game during a reveal and looks for the units after a restart.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/device/Sharing.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/gacha/page/MainGachaHome.h"
#include "game/gacha/select/MainGachaPhaseSelect.h"
#include "game/net/messages/gacha/LotteryExecuteMessages.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"
#include "tests/support/Road.h"

#include <gmock/gmock.h>

namespace game {

namespace {

using testing::HasSubstr;
using testing::SizeIs;

class LuckyWalk : public Road {
protected:
    // The edit falls between registering and starting, so the game already meets the changed
    // player when it loads.
    void EnterWith(const std::function<void(server::Player&)>& edit)
    {
        RegisterGrownPlayer();
        server.EditPlayer(edit);
        StartAndGoHome();
        TapNamed("GachaButton");
        AwaitPage(SubPage::GachaHome);
    }

    static MainGachaHome& Page() { return MainScene::Page<MainGachaHome>(); }
    // Needs a reveal on the page, so ask IsRevealing first, as Hurry does. The name is copied into
    // a string of its own and can be kept in the set of seen states.
    static std::string State() { return std::string(Page().At<Animator>("body").StateName()); }
    static bool IsRevealing() { return Page().Find("body") != nullptr; }

    void Turn(std::string_view button)
    {
        TapNamed(button);
        Settle();
    }

    // Returns with the reveal running and its skip button on show, not with a result. With a shot
    // name, both the question and the waiting screen are pictured.
    void Draw(std::string_view button, std::string_view question, const std::string& shot = "")
    {
        TapNamed(button);
        Answer(question, "ガチャを引く", shot);
        const double begin = Clock::Time();
        // The waiting text must still be there half a second after the answer; a draw that hid it
        // sooner would never meet this condition.
        StepUntil([&] { return Sees("ガチャを引いています") && Clock::Time() > begin + 0.5; });
        if (!shot.empty())
            Shot(shot + "-waiting");
        StepUntil([&] { return IsRevealing() && Sees("スキップ"); });
        // Measured from the answered question to the start of the reveal, the half second above
        // included.
        EXPECT_LT(Clock::Time() - begin, 3);
    }

    // Taps through the show, with a picture of each kind of reveal as it stands.
    void Hurry()
    {
        float fastest = 1;
        StepUntil(
            [&] {
                if (!IsRevealing())
                    return true;
                // States whose names start with Connector are pictured at 0.6 of their length, the
                // others at their end.
                const float pose = State().starts_with("Connector") ? 0.6f : 1;
                // The insertion comes last in the condition, so a state counts as seen only once
                // it has reached its pose. It succeeds once per name, which gives one picture of
                // each state over the whole test.
                if (Page().At<Animator>("body").NormalizedTime() >= pose && seen.insert(State()).second)
                    Shot(State());
                TapAt({320, 500});
                // The highest speed is kept because the clock must be back at 1 when the reveal is
                // over. Tapping through has to pass a scale of 5 on the way.
                fastest = std::max(fastest, Clock::Scale());
                return false;
            },
            120);
        EXPECT_GT(fastest, 5);
        EXPECT_EQ(Clock::Scale(), 1);
        AwaitResult();
    }

    void Skip()
    {
        TapText("スキップ");
        AwaitResult();
    }

    // Past the greetings and the announcements.
    void AwaitResult()
    {
        StepUntil([&] {
            // Which popups come, and in what order, depends on the draw, so each step looks for
            // the three of them. The greeting is tapped on its own words, the other two on their
            // OK button.
            for (const auto& [words, name] : {std::pair("タップして次へ", "greeting"), {"クローバーを獲得", "clover"},
                     {"手に入れました", "diamonds"}}) {
                // The name is a plain character pointer here; making a string of one side compares
                // the letters and not the addresses.
                const bool isGreeting = name == std::string("greeting");
                const Text* button = FindText(isGreeting ? words : "OK");
                if (!Sees(words) || !button)
                    continue;
                if (seen.insert(name).second)
                    Shot(name);
                Tap(button->Host());
            }
            // The title of the result alone is not enough: the back button must also be tappable,
            // which it is not while something covers it.
            return Sees("ガチャ結果") && CanTap(Page().At("ResultPhase/BackButton"));
        });
        Settle();
    }

    void LeaveTheResult()
    {
        TapNamed("BackButton");
        AwaitText("提供割合");
    }

    // Uses up two free draws, one from the gacha's page and one from the result, and then the
    // result must offer no further one.
    void DrawForFree()
    {
        Turn("NextButton");
        Shot("limited");
        Draw("SingleButton", "無料", "free");
        Hurry();
        Shot("result-of-one");
        Draw("GachaButton", "無料");
        Skip();
        EXPECT_FALSE(Sees("もう一度引く")) << "today's free draws are used up";
        LeaveTheResult();
    }

    void DrawWithTicketAndDiamonds()
    {
        Draw("SingleButton", "ガチャチケット", "ticket");
        Skip();
        // The ticket paid for the draw before; the same gacha now asks for 50 diamonds instead.
        Draw("GachaButton", "ダイヤを<color=red>50</color>個");
        Skip();
        LeaveTheResult();
        Draw("OneDayButton", "有償ダイヤ");
        Skip();
        EXPECT_FALSE(Sees("もう一度引く"));
        LeaveTheResult();
        Draw("MultiButton", "【星灯10連ガチャ】", "diamonds-asked");
        Hurry();
        Shot("result-of-ten");
        LeaveTheResult();
    }

    void ClimbTheSteps()
    {
        Turn("TabAfter");
        Turn("TabAfter");
        Shot("step-up");
        Draw("MultiButton", "250");
        // Each round finishes the draw begun before it, waits for the next step's label and starts
        // that step's draw. After the 250 of the first step come 400 and 500, and the reveal of
        // the last one is left for the Hurry below the loop.
        for (const auto& [step, price] : {std::pair("ステップ2", "400"), {"ステップ3", "500"}}) {
            Hurry();
            AwaitText(step);
            Shot("next-step");
            Draw("GachaButton", price);
        }
        Hurry();
        EXPECT_FALSE(Sees("もう一度引く"));
        LeaveTheResult();
    }

    void DrawFromAGroup()
    {
        Turn("TabBefore");
        Shot("tickets");
        Turn("PrevButton");
        Turn("Member1");
        Shot("group");
        Draw("SingleButton", "【水の灯ガチャ】");
        Skip();
        // Drawing again from the result must stay with the member chosen from the group, so the
        // same gacha is named in the question.
        Draw("GachaButton", "【水の灯ガチャ】");
        Skip();
        LeaveTheResult();
    }

    void UseTheCloverTicket()
    {
        Turn("PrevButton");
        // The path starts at the text found, goes up to its parent and down to the button there,
        // so the button belongs to this very ticket.
        Tap(AwaitText("クローバーチケット").At("../UseButton"));
        AwaitText("お好きなガチャを");
        Shot("choice");
        TapNamed("Rates");
        Answer("100%", "閉じる");
        Settle();
        Draw("GachaButton", "クローバーチケットを<");
        // Thirteen seconds of the reveal are left to play without a tap, one picture a second,
        // before the rest is skipped.
        for (int second = 0; second < 13; ++second) {
            StepSeconds(1);
            Shot("certain");
        }
        Skip();
        // The rates promised 100%, so the outcome can be tested although it is a draw.
        EXPECT_EQ(Page().localGacha.unitList.at(0).rarity, RarityParam::Rarity::SSR);
        LeaveTheResult();
    }

    void WinAPrizeAndRunShort()
    {
        for (int turn = 0; turn < 3; ++turn)
            Turn("NextButton");
        Draw("MultiButton", "300");
        Skip();
        Shot("bonuses");
        // The purse no longer covers a second draw. Cancelling the dialog leaves the result open,
        // which LeaveTheResult relies on.
        TapNamed("GachaButton");
        Answer("所持ダイヤが不足しています", "キャンセル", "short");
        LeaveTheResult();
    }

    void ReadTheHistory()
    {
        TapNamed("MenuButton");
        TapText("ヘルプ");
        TapText("ガチャ履歴");
        AwaitText("はじめましてガチャ");
        Shot("history");
    }

    void DrawInTheCampaign()
    {
        MainScene::Pages().SetPage(SubPage::MypageHome);
        TapNamed("SubEvent1");
        Answer("抽選で3体をプレゼント", "OK");
        Settle();
        int picked = 0;
        for (Object* cell : MainScene::Page().Host().AllContaining("Cell")) {
            // The counter moves only for cells that are shown and tappable, because the conditions
            // before it are tested first. Hidden cells thus do not use up any of the 15 choices.
            if (cell->IsShown() && CanTap(*cell) && picked++ < 15)
                Tap(*cell);
        }
        AwaitText("15/15");
        Shot("campaign");
        TapText("抽選する");
        Answer("この15体で", "OK", "campaign-asked");
        TapText("シェアする");
        // The post has to exist before its text is read, as at(0) throws on an empty list.
        StepUntil([] { return !Service<Sharing>().posts.empty(); });
        Shot("campaign-result");
        EXPECT_THAT(Service<Sharing>().posts.at(0).text, HasSubstr("#ソルタン"));
        // Three units, as many as the campaign's dialog promised.
        EXPECT_THAT(server.GetPlayer().purchases.presentedUnits.at(8), SizeIs(3));
    }

    // Names of the reveal states and popups met so far, shared by Hurry and AwaitResult. It
    // decides which pictures are taken and is checked at the end of the first test.
    std::set<std::string> seen;
};

TEST_F(LuckyWalk, Gacha)
{
    EnterWith([](server::Player& player) {
        std::erase_if(player.units, [&](const auto& unit) { // so that there are many to meet
            // The partner and the members of the first party stay, since the player still refers
            // to them.
            return unit.first != player.partner && !std::ranges::count(player.parties[0].units, unit.first);
        });
        player.items[20] = 1;
        // Paid diamonds are kept apart from free ones because the one-day draw asks for paid ones.
        player.paidDiamonds = 20;
        // Tied to the prices below: the 1150, for instance, are the three steps of 250, 400 and
        // 500. A changed price or an added draw needs a new sum.
        player.freeDiamonds = 50 + 500 + 1150 + 100 + 300;
    });
    Shot("regular");
    TapText("提供割合");
    Answer("0.500%", "閉じる", "rates");
    Settle();
    DrawForFree();
    DrawWithTicketAndDiamonds();
    ClimbTheSteps();
    DrawFromAGroup();
    UseTheCloverTicket();
    WinAPrizeAndRunShort();
    // What is left is less than the 300 of the last draw, which is why drawing again was refused.
    EXPECT_EQ(Share::Get().param.userInfo.TotalDiamond(), 50);
    // Reveal states count only from draws passed with Hurry; a skipped reveal adds none. Changing
    // a Hurry to a Skip can therefore fail this check.
    for (const auto state : {"R_New", "SR_New", "SSR_New", "R_LimitBreak", "SR_LimitBreak", "greeting", "diamonds"})
        EXPECT_TRUE(seen.contains(state)) << state;
    ReadTheHistory();
    DrawInTheCampaign();
}

TEST_F(LuckyWalk, AGameThatEndsInTheMiddleOfARevealHasItsUnits)
{
    EnterWith([](server::Player&) {});
    Draw("MultiButton", "500");
    // Copied, because the page that holds the list does not outlive the restart.
    const std::vector<GachaUnitParam> drawn = Page().localGacha.unitList;
    StepSeconds(1);
    TapAt({320, 500});
    Restart();
    StartAndGoHome();
    // The new session must know the units although the reveal was never finished, so owning them
    // cannot depend on watching it to the end.
    for (const GachaUnitParam& unit : drawn)
        EXPECT_TRUE(Share::Get().param.FindUnitByMasterId(unit.id));
}

} // namespace

} // namespace game
