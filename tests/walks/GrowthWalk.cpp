/*
 * Raises one unit as far as the training pages allow, then completes two maps of its evoltree, the
 * second with diamonds in place of materials. The steps go through the pages by taps and check the
 * client's model in between. Training ends on the unit home page, where FirstMap begins, and the
 * second map continues on the page the first one leaves open. At the end the attack on show is
 * compared with one worked out by the battle rules.
 */
#include "engine/controls/Control.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/growth/evoltree/MainUnitSelect.h"
#include "game/growth/training/MainEnhanceConfirm.h"
#include "game/growth/training/TrainingPlan.h"
#include "game/model/Chara.h"
#include "server/rules/Call.h"
#include "tests/support/Grids.h"
#include "tests/support/Road.h"

#include <fmt/format.h>

namespace game {
namespace {

using enum SubPage;

// One key for the unit on both sides: in the server's player and in the client's stock.
constexpr int ALEX = 2;

class TrainerWalk : public Road {
protected:
    static Param& Model() { return Share::Get().param; }
    // Looked up anew at each call, so that a check after training reads the present entry. The
    // unit must be in stock, as the pointer is followed without a test.
    static StockUnitInfo& Alex() { return *Model().GetStockUnitInfo(ALEX); }

    void Look(const std::string& shot)
    {
        Settle();
        Shot(shot);
    }

    void Go(std::string_view words, SubPage page)
    {
        TapText(words);
        AwaitPage(page);
    }

    void Back(SubPage page)
    {
        TapNamed("Back");
        AwaitPage(page);
    }

    // Takes whatever stands in the first cell. For the units this is Alex, thanks to the later
    // arrival set in the test and the sorting by arrival.
    void Pick(SubPage page, const std::string& shot)
    {
        TapCell(*this, 0);
        AwaitPage(page);
        Look(shot);
    }

    // Rows that cannot be raised are passed over. If none of the three can be, nothing is tapped
    // and the step after it has to notice.
    void TapFirstPlus()
    {
        for (const char* row : {"Row0", "Row1", "Row2"}) {
            auto& plus = MainScene::Page().Host().FindBelow(row)->At<Control>("PlusButton");
            if (plus.IsInteractable())
                return Tap(plus.Host());
        }
    }

    // Waits for the effect to begin and then for its touch prompt; the last tap closes it. With
    // skips set, the effect is also tapped at each step while it plays.
    void Train(const std::string& shot, bool skips = false)
    {
        TapText("強化する");
        // Held by reference through the whole effect, so the page must stay open until this method
        // is done.
        const Object& staging = *MainScene::Page().Host().FindBelow("EnhanceEffect")->FindChild("Screen");
        StepUntil([&] { return staging.IsActive(); });
        StepUntil([&] {
            if (skips)
                Tap(staging);
            return staging.FindBelow("ObjTouch", Hidden::Skipped) != nullptr;
        });
        StepSeconds(0.3);
        Shot(shot);
        Tap(staging);
        Settle();
    }

    void TapStar(int slot)
    {
        Settle();
        // Stars are counted from 1 and children from 0: star 11 is the child at 10.
        Tap(MainScene::Page().Host().FindBelow("Slots")->ChildAt(slot - 1));
        Settle();
    }

    void Training()
    {
        Go("強化", EnhanceSelect);
        Look("pick-to-train");
        Pick(EnhanceConfirm, "training");
        // Noted before feeding, since the check needs only that the value grew, whatever the eggs
        // are worth.
        const int64_t exp = Alex().exp;
        TapFirstPlus();
        TapFirstPlus();
        Look("two-eggs");
        Train("two-eggs-eaten");
        EXPECT_GT(Alex().exp, exp);

        TapText("MAX");
        Look("eggs-to-the-cap");
        Train("at-the-cap", true);
        AwaitText("最大Lvに達しています");
        EXPECT_TRUE(UnitNode::Of(Alex()).IsAtCap());

        // Follows the training to the cap, so that breaking the limit is tried on a unit that has
        // reached it.
        TapText("限界突破");
        TapFirstPlus();
        Look("limit");
        Train("limit-broken");
        EXPECT_EQ(Alex().limit, 1);
        TapText("技量");
        TapFirstPlus();
        Train("technic-raised");
        EXPECT_EQ(Alex().technic, 1);

        Back(EnhanceSelect);
        // The same confirm page serves this second list as well, whose first cell is no longer
        // Alex.
        TapText("神獣");
        Pick(EnhanceConfirm, "summon");
        TapText("MAX");
        Train("summon-wakened");
        AwaitText("最大値に達しています");
        Back(EnhanceSelect);
        Back(UnitHome);
    }

    void FirstMap()
    {
        Go("エヴォルツリー", UnitSelect);
        Pick(EvolTree, "tree");
        TapStar(2);
        Look("first-star");
        TapText("習得");
        Answer("エヴォルツリー I を開放しました", "OK");

        TapNamed("SwitchButton");
        TapStar(11);
        Look("route");
        TapText("習得");
        StepSeconds(1.3);
        Shot("route-lights-up");
        Answer("習得しました", "閉じる", "route-acquired");
        // Two stars were tapped but five count as acquired: choosing a far star takes those on the
        // route along with it.
        EXPECT_EQ(std::ranges::count(Alex().evoltree->acquires, true), 5);
        TapNamed("SwitchButton");
        Look("half-a-constellation");

        TapText("一括習得");
        Look("the-rest");
        TapText("習得");
        Answer("習得しました", "閉じる", "map-acquired");
        // Gives the next map time to appear before the picture is taken.
        StepSeconds(2.4);
        Shot("next-map-appears");
        AwaitText("エヴォルツリー II");
        TapText("習得一覧");
        Answer("パラメータUP", "閉じる", "all-acquired-so-far");
    }

    void SecondMapWithEmptyPockets()
    {
        TapStar(2);
        TapText("習得");
        Answer("エヴォルツリー II を開放しました", "OK");
        // Empties the server's side only; the client keeps a stock of its own, which the loop
        // below clears to match.
        server.Act([](server::Call& call) { call.player.materials.clear(); });
        // Always works on the first entry, so it relies on an amount of 0 removing that entry from
        // the list. Otherwise the loop would not end.
        while (Model().StockMaterialListCount() > 0)
            Model().SetStockMaterial(Model().stockMaterialInfoList[0]->masterId, 0);
        TapText("一括習得");
        AwaitText("素材不足");
        Shot("what-is-missing");
        TapText("ダイヤで習得");
        Look("diamonds-instead");
        TapNamed("OkButton");
        Answer("習得しました", "閉じる");
        TapNamed("TouchBlock");
        AwaitText("エヴォルツリー III");
        // After the second map the page has moved on to the third, so the complete one is a step
        // back.
        TapNamed("ButtonPrev");
        Look("a-complete-map");
    }
};

TEST_F(TrainerWalk, Growth)
{
    RegisterGrownPlayer();
    server.Act([](server::Call& call) {
        server::Unit& alex = call.player.units.at(ALEX);
        // Sets the unit back to its defaults and keeps only its arrival, moved 100 later. Training
        // thus starts from nothing, and sorting by arrival brings the unit to the first cell.
        alex = {.obtained = alex.obtained + 100};
    });
    StartAndGoHome();
    SortByArrival();
    Go("ユニット", UnitHome);
    Training();
    FirstMap();
    SecondMapWithEmptyPockets();

    Chara fighter;
    // The expected attack is computed from the unit as it now stands, so a change in the growth
    // numbers does not need a new figure here.
    Utils::SetParamCharaBattle(fighter, ALEX, Alex().exp, Alex().limit, Alex().technic, nullptr);
    EXPECT_EQ(Alex().evoltree->lv, 3);
    EXPECT_TRUE(Sees(std::to_string(fighter.attack))) << TextsOnShow();
}

} // namespace
} // namespace game
