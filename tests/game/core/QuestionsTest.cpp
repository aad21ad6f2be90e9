/*
 * Checks the questions put to the player and the heavy start of Share, with a server whose answers
 * can be spoiled. Callbacks write into trace, so one string shows which answers came and in what
 * order; an entry still missing means that a dialog is waiting. Settle, TapText and StepUntil
 * carry the game on until a dialog or a result is there.
 */
#include "tests/support/Online.h"

#include "engine/scene/Resources.h"
#include "engine/scene/Scenes.h"
#include "game/core/state/Param.h"
#include "game/core/state/Stock.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/SimpleStretchWindow.h"

namespace game {
namespace {

class Questions : public OnlineGame {
protected:
    SubResultJudge::OnJudged Verdict()
    {
        return
            [this](SubResult code, bool success) { trace += fmt::format("{}{} ", ToInt(code), success ? "+" : "-"); };
    }

    Callback<bool> YesOrNo()
    {
        return [this](bool yes) { trace += yes ? "yes " : "no "; };
    }
};

TEST_F(Questions, GoldAtTheLimitIsAskedAboutEvenWhenTheSumOverflows)
{
    Model().userInfo.SetGold(999'999'997);
    // 999,999,997 + 1 stays under the limit and passes unasked; + 2 is exactly 999,999,999 and
    // already asks.
    Utils::CheckGold(1, YesOrNo());
    Utils::CheckGold(2, YesOrNo());
    Settle();
    EXPECT_TRUE(Sees("999,999,999"));
    TapText("OK");
    Settle();
    // The sum is over 3.1 billion, past the range of int, and must still count as over the limit.
    Utils::CheckGold(INT_MAX, YesOrNo());
    TapText("キャンセル");
    EXPECT_EQ(trace, "yes yes no ");
}

TEST_F(Questions, OnlyWellKnownRefusalsAreShown)
{
    SubResultJudge::Run(SubResult::SUCCESS, Verdict());
    SubResultJudge::Run(SubResult::NO_PAY_DIAMOND, Verdict());
    SubResultJudge::Run(SubResult::NO_OPEN, Verdict(), false);
    EXPECT_FALSE(CommonDialog().IsNowOpen());

    // NO_DIAMOND has two entries here; the words of the first are expected, and the verdict waits
    // for the tap on OK.
    SubResultJudge::Run(
        SubResult::NO_DIAMOND, Verdict(), true, {{SubResult::NO_DIAMOND, "購入"}, {SubResult::NO_DIAMOND, "", "後"}});
    Settle();
    EXPECT_TRUE(Sees("購入") && Sees("ダイヤが不足しています"));
    EXPECT_EQ(trace, "0+ 8- 9- ");
    TapText("OK");
    Settle();
    EXPECT_EQ(trace, "0+ 8- 9- 7- ");
}

TEST_F(Questions, FullStorageFetchesTheEquipmentAnewButForWhatTheTablesLack)
{
    int owned = Model().StockEquipListCount();
    ASSERT_GT(owned, 0);
    // With both lists emptied, the count can only come back through the fetch. The extra weapon,
    // whose id 7777 has no table row, must not be counted.
    Model().stockWeaponInfoList.Clear();
    Model().stockAccessoryInfoList.Clear();
    const auto addUnknown = [](server::Value& body) {
        server::Value& weapons = body.Items()[0];
        weapons.Items().push_back(weapons[0]);
        weapons.Items().back().Items()[1] = 7777;
    };
    server.Fail({.path = "/equipment/getList", .edit = addUnknown});
    SubResultJudge::Run(SubResult::EQUIPMENT_MAX, Verdict());
    StepUntil([&] { return !trace.empty(); });
    EXPECT_EQ(trace, "11- ");
    EXPECT_EQ(Model().StockEquipListCount(), owned);
}

TEST_F(Questions, TheHeavyStartLoadsTablesAndFileVersions)
{
    Tables() = {};
    Share::Get().InitHeavy(YesOrNo());
    StepUntil([] { return Share::Get().IsEndInitHeavy(); });
    EXPECT_EQ(trace, "yes ");
    EXPECT_EQ(server.Requests("version.txt").size(), 1u);
}

TEST_F(Questions, BadMasterDataIsShownAndFailsTheStartThoughTheVersionsLoad)
{
    server.Fail({.damage = server::Damage::Corrupt});
    Share::Get().InitHeavy(YesOrNo());
    StepUntil([&] { return Sees("(エラー番号:1001)"); });
    TapText("OK");
    StepUntil([] { return Share::Get().IsEndInitHeavy(); });
    EXPECT_EQ(trace, "no ");
    EXPECT_EQ(server.Requests("version.txt").size(), 1u);
}

TEST_F(Questions, TheVersionListIsRetriedUntilThePlayerGoesToTheTitle)
{
    Resources::AddFile("Scene/Title.xml", "<Object name='Title'/>");
    server.Fail({.path = "version.txt", .times = server::Fault::Always, .status = 500});
    Share::Get().InitHeavy(YesOrNo());
    TapText("リトライ");
    TapText("リトライ");
    TapText("タイトルへ");
    StepUntil([] { return Scenes::ActiveName() == "Title"; });
    EXPECT_EQ(trace, "no ");
    // The first request and two retries; the third failure is answered with the way to the title.
    EXPECT_EQ(server.Requests("version.txt").size(), 3u);
}

} // namespace
} // namespace game
